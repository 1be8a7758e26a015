namespace Brisvale.Game;

/// <summary>A click on its locked object shakes the lock, so that the player sees why nothing else happens.</summary>
public sealed class LockShake : Behaviour
{
    // Set by the template.
    public SceneObject padlock;

    Motion? shake;

    protected override void OnPointerClick(PointerEvent e)
    {
        if (padlock.Active && shake is not { Playing: true }) shake = Tween.ShakeAngle(padlock.Transform, seconds: 0.4f, strength: 18, vibrato: 5, randomness: 0);
    }
}
