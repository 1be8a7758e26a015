namespace Match3Engine;

/// <summary>Half of the ropes that tie a chip.</summary>
public sealed class LockR : Behaviour
{
    [Authored] internal ClipPlayer _animationController;

    public void OnPlayTapAnimation() => _animationController.Play("LockTapBling");
}
