/*
 * Passes each call on to the asset in animations, together with the inherited player. The asset
 * looks up the clip for that moment and queues or plays it by name, and its answer comes back
 * unchanged: false when the player or the clip is missing. No method checks animations, so it must
 * be set before the first call. As the methods are virtual, a subclass can replace a single moment
 * and keep the others.
 */
namespace Match3Engine;

/// <summary>Plays the clips of a chip's moments on its own player; for scenes and clip events.</summary>
public class ChipAnimationController : AnimationController
{
    // Set by the template.
    public ChipAnimations animations;

    public virtual bool PlayAppearAnimation(bool queued) => animations.PlayAppearAnimation(animation, queued);

    public virtual bool PlayDestroyAnimation(bool queued) => animations.PlayDestroyAnimation(animation, queued);

    public virtual bool PlayIdleAnimation(bool queued) => animations.PlayIdleAnimation(animation, queued);

    public virtual bool PlayFallAnimation(bool queued) => animations.PlayFallAnimation(animation, queued);

    public virtual bool PlayFadeInAnimation(bool queued) => animations.PlayFadeInAnimation(animation, queued);

    public virtual bool PlayFadeOutAnimation(bool queued) => animations.PlayFadeOutAnimation(animation, queued);

    public virtual bool PlayBumpDownAnimation(bool queued) => animations.PlayBumpDownAnimation(animation, queued);

    public virtual bool PlayLandingAnimation(bool queued) => animations.PlayLandingAnimation(animation, queued);

    public virtual bool PlayHintAnimation(bool queued) => animations.PlayHintAnimation(animation, queued);

    public virtual bool PlayLockedAnimation(bool queued) => animations.PlayLockedAnimation(animation, queued);

    public virtual bool PlayDefeatAnimation(bool queued) => animations.PlayDefeatAnimation(animation, queued);

    /// <summary>
    /// Answers for this controller's own player, whichever one is passed in; the same holds for the
    /// idle and hint checks.
    /// </summary>
    public virtual bool IsPlayBumpDownAnimation(ClipPlayer? anim) => animations.IsPlayBumpDownAnimation(animation);

    public virtual bool IsPlayIdleAnimation(ClipPlayer? anim) => animations.IsPlayIdleAnimation(animation);

    public virtual bool IsPlayHintAnimation(ClipPlayer? anim) => animations.IsPlayHintAnimation(animation);
}
