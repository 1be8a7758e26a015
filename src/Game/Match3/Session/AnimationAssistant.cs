namespace Match3Engine;

/// <summary>Moves chips in front of the player's eyes: swaps, merging into bombs, impulses.</summary>
public sealed partial class AnimationAssistant : Behaviour
{
    public static AnimationAssistant main = null!;

    protected override void OnCreate() => main = this;
}
