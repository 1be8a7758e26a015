/*
 * Swaps the still hammer image for a skeleton that plays one step at a time, and back again. Play
 * remembers the current step; a loop gives way to another step or to StopHammerAni, which the
 * purchase step also carries as its callback.
 */
using Brisvale.Game;

namespace Match3Engine;

/// <summary>Moves the hammer on its button.</summary>
public sealed class BoosterAnimationAssistant : Behaviour
{
    static BoosterAnimationAssistant? instance;

    // Set by the template.
    public UiPuppet HammerSkeleton;

    /// <summary>The hammer at rest.</summary>
    public SceneObject HammerImage;

    SkeletonAnimData HammerBoughtCelebrateData;
    readonly SkeletonAnimData HammerActivitedData = new() { animName = "Using", loop = true };
    readonly SkeletonAnimData useHammerToWinHintData = new() { animName = "animation", loop = true };

    SkeletonAnimData? CurrentHammerAni;

    public static BoosterAnimationAssistant? main => instance == null ? null : instance;

    public void HammerBoughtCelebrate() => Play(HammerBoughtCelebrateData);

    public void loopingHammerActivited() => Play(HammerActivitedData);

    /// <summary>One strike would win the level.</summary>
    public void loopingUseHammerToWinAni() => Play(useHammerToWinHintData);

    public void StopHammerAni()
    {
        // Forgotten here, or Play would take the same step for one still running and ignore it.
        CurrentHammerAni = null;
        HammerSkeleton.Host.SetActive(false);
        HammerImage.SetActive(true);
    }

    protected override void OnCreate()
    {
        instance = this;
        // Built here because a field initializer can't refer to the instance method StopHammerAni.
        HammerBoughtCelebrateData = new() { animName = "After_buying", timeDelta = 1, callback = StopHammerAni };
    }

    void Play(SkeletonAnimData step)
    {
        // A repeated request leaves the running animation alone instead of restarting it.
        if (CurrentHammerAni == step) return;
        CurrentHammerAni = step;
        HammerImage.SetActive(false);
        HammerSkeleton.Host.SetActive(true);
        UtilityTools.ShowSkeletonAnimationWithIndex(HammerSkeleton, [step]);
    }
}
