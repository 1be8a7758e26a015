/*
 * Answers a tap by squeezing animRoot in height and letting it back up; taps during that time are
 * dropped.
 */
namespace Brisvale.Game;

/// <summary>The building ducks for a moment.</summary>
public sealed class DefaultBuildingTweenAnimation : BuildingAnimation
{
    public Transform animRoot;

    /// <summary>Seconds down, and as many up.</summary>
    public float animDuration = 0.15f;

    public float minScale = 0.94f;

    double _endAnimTime = -1;

    public override void AnimateClick()
    {
        if (_endAnimTime >= Clock.Now) return;
        // Down and up take animDuration each, so at 0.15 further taps do nothing for 0.3 seconds.
        _endAnimTime = Clock.Now + 2 * animDuration;
        var scale = Transform.LocalScale;
        new Sequence().Then(Tween.Scale(animRoot, scale with { Y = scale.Y * minScale }, animDuration)).Then(Tween.Scale(animRoot, scale, animDuration));
    }
}
