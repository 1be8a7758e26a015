namespace Brisvale.Game;

/// <summary>Plays one animation of the puppet beside it, over and over.</summary>
public sealed class UILoopedPuppet : Behaviour
{
    // Set by the template.
    public string animation = "animation";

    protected override void OnEnable() => UtilityTools.ShowSkeletonAnimationWithIndex(Host.Get<UiPuppet>(), [new() { animName = animation, loop = true }]);
}
