/*
 * Runs the shaking beside the blast, waits for the blast to end and only then shows the crush
 * effect for the radius.
 */
namespace Match3Engine.Explosions;

/// <summary>The blast at the end of a rocket's flight.</summary>
public sealed class MapExplosionInstruction(int radius) : IExplosionInstruction
{
    readonly BlastWaves waves = new(radius);

    public Steps Do(Slot center)
    {
        center.Run(waves.Shake(center, center.Transform.Position));
        yield return center.Run(waves.Explode(center));
        SessionAssistant.main.Pool.Show(Constants.BombCrushEffects[radius], center.Transform.Position);
    }
}
