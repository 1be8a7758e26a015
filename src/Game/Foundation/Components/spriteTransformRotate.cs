namespace Brisvale.Game;

/// <summary>Turns its object for ever; all that turn equally fast stand alike.</summary>
public sealed class spriteTransformRotate : Behaviour
{
    /// <summary>Degrees a second.</summary>
    public float RotationSpeed;

    protected override void OnLateTick() => Transform.Angles = new Vector3(0, 0, (float)((Clock.Now * RotationSpeed % 360 + 360) % 360));
}
