namespace Match3Engine.Explosions;

/// <summary>The blast of one bomb, which then counts as collected.</summary>
public sealed class MapExplosion : IExplosion
{
    readonly BlastWaves waves;

    public MapExplosion(int radius) => waves = new BlastWaves(radius)
    {
        Fuse = 0.01f,
        EarlyHit = 0.1f,
        Light = (0.1f, 1),
        // A rainbow sets those off itself, one after the other.
        Spares = chip => Constants.GetBombRadius(chip.id) == SessionAssistant.main._mixRainbowAndBombRadius,
    };

    public Steps Do(Bomb context)
    {
        if (context.Slot is { } center) yield return center.Run(waves.Explode(center));
        context.Report();
    }

    public Steps Impulse(Bomb bomb)
    {
        if (bomb.Slot is { } center) yield return bomb.Run(waves.Shake(center, bomb.Transform.Position));
    }
}
