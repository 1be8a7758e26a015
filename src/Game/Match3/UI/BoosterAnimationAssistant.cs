using Brisvale.Game;

namespace Match3Engine;

/// <summary>Moves the hammer on its button.</summary>
public sealed class BoosterAnimationAssistant : Behaviour
{
    const string Bought = "After_buying";
    const string Selected = "Using";
    const string WouldWin = "animation";

    public static BoosterAnimationAssistant? main;

    // Set by the template.
    public UiPuppet HammerSkeleton;

    /// <summary>The hammer at rest.</summary>
    public SceneObject HammerImage;

    string? current;

    public void HammerBoughtCelebrate() => Play(Bought, loop: false, delay: 1, StopHammerAni);

    public void loopingHammerActivited() => Play(Selected, loop: true, delay: 0);

    /// <summary>One strike would win the level.</summary>
    public void loopingUseHammerToWinAni() => Play(WouldWin, loop: true, delay: 0);

    public void StopHammerAni()
    {
        current = null;
        HammerSkeleton.Host.SetActive(false);
        HammerImage.SetActive(true);
    }

    protected override void OnCreate() => main = this;

    void Play(string anim, bool loop, float delay, Action? then = null)
    {
        if (current == anim) return;
        current = anim;
        HammerImage.SetActive(false);
        HammerSkeleton.Host.SetActive(true);
        UtilityTools.ShowSkeletonAnimationWithIndex(HammerSkeleton, [new() { animName = anim, loop = loop, timeDelta = delay, callback = then }]);
    }
}
