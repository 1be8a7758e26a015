namespace Match3Engine.Explosions;

/// <summary>The blast of a lawnmower at the end of its way, which shows its own effect.</summary>
public sealed class CrossExplosion(int radius)
{
    readonly BlastWaves waves = new(radius);

    public Steps Do(Slot center)
    {
        center.Run(waves.Shake(center, center.Transform.Position));
        return waves.Explode(center);
    }
}
