/*
 * Turns a moment of a chip's life into a clip name and hands that name to the player given by the
 * caller. The fixed roles read their clip field at each call, while the further clips go through a
 * table that OnLoad fills from Animations, so keys are found only after loading. Both ways end in
 * the same Play method, which decides between queueing and playing at once. The player comes in as
 * an argument, so nothing about a single chip is kept here.
 */
namespace Match3Engine;

/// <summary>
/// Which clip a kind of chip plays for which moment of its life. Clips are played by name, so each of them must
/// also be among the clips of the chip's player. The players answer false when there is nothing to play.
/// </summary>
public sealed class ChipAnimations : DataAsset
{
    // Set by the asset's file.
    public Clip? AppearAnimation;
    public Clip? DestroyAnimation;
    public Clip? IdleAnimation;
    public Clip? FallAnimation;
    public Clip? FadeInAnimation;
    public Clip? FadeOutAnimation;
    public Clip? BumpDownAnimation;
    public Clip? LandingAnimation;
    public Clip? HintAnimation;
    public Clip? LockedAnimation;
    public Clip? DefeatAnimation;

    /// <summary>Further clips by key.</summary>
    public AnimationInfo[] Animations = [];

    /// <summary>
    /// From key to clip name, not to the clip itself: a clip exchanged in Animations after loading
    /// is not noticed.
    /// </summary>
    readonly Dictionary<string, string> _table = [];

    /// <summary>The name of the role's clip; empty when it has none.</summary>
    public string _appearAnimName => NameOf(AppearAnimation);

    public string _destroyAnimName => NameOf(DestroyAnimation);

    public string _idleAnimName => NameOf(IdleAnimation);

    public string _fallAnimName => NameOf(FallAnimation);

    public string _fadeInAnimName => NameOf(FadeInAnimation);

    public string _fadeOutAnimName => NameOf(FadeOutAnimation);

    public string _bumpDownAnimName => NameOf(BumpDownAnimation);

    public string _landingAnimName => NameOf(LandingAnimation);

    public string _hintAnimName => NameOf(HintAnimation);

    public string _lockedAnimName => NameOf(LockedAnimation);

    public string _defeatAnimName => NameOf(DefeatAnimation);

    /// <summary>
    /// Entries without a key or a clip are left out, so asking for them later just gives false. Add
    /// throws on a key that is already there, so keys must be unique and this may fill the table
    /// only once per instance.
    /// </summary>
    public override void OnLoad()
    {
        foreach (var info in Animations)
            if (info.hash.Length > 0 && info.animation != null)
                _table.Add(info.hash, info.animation.Name);
    }

    public bool PlayAppearAnimation(ClipPlayer? anim, bool queued) => Play(anim, AppearAnimation, queued);

    public bool PlayDestroyAnimation(ClipPlayer? anim, bool queued) => Play(anim, DestroyAnimation, queued);

    public bool PlayIdleAnimation(ClipPlayer? anim, bool queued) => Play(anim, IdleAnimation, queued);

    public bool PlayFallAnimation(ClipPlayer? anim, bool queued) => Play(anim, FallAnimation, queued);

    public bool PlayFadeInAnimation(ClipPlayer? anim, bool queued) => Play(anim, FadeInAnimation, queued);

    public bool PlayFadeOutAnimation(ClipPlayer? anim, bool queued) => Play(anim, FadeOutAnimation, queued);

    public bool PlayBumpDownAnimation(ClipPlayer? anim, bool queued) => Play(anim, BumpDownAnimation, queued);

    public bool PlayLandingAnimation(ClipPlayer? anim, bool queued) => Play(anim, LandingAnimation, queued);

    public bool PlayHintAnimation(ClipPlayer? anim, bool queued) => Play(anim, HintAnimation, queued);

    public bool PlayLockedAnimation(ClipPlayer? anim, bool queued) => Play(anim, LockedAnimation, queued);

    public bool PlayDefeatAnimation(ClipPlayer? anim, bool queued) => Play(anim, DefeatAnimation, queued);

    /// <summary>Plays the clip registered under the key.</summary>
    public bool PlayAnimation(ClipPlayer? anim, string hash, bool queued) =>
        _table.TryGetValue(hash, out var name) && Play(anim, name, queued);

    public bool IsPlayFallAnimation(ClipPlayer? anim) => IsPlaying(anim, FallAnimation);

    public bool IsPlayBumpDownAnimation(ClipPlayer? anim) => IsPlaying(anim, BumpDownAnimation);

    public bool IsPlayIdleAnimation(ClipPlayer? anim) => IsPlaying(anim, IdleAnimation);

    public bool IsPlayHintAnimation(ClipPlayer? anim) => IsPlaying(anim, HintAnimation);

    /// <summary>
    /// A role without a clip never counts as playing, and neither does anything on a missing
    /// player.
    /// </summary>
    static bool IsPlaying(ClipPlayer? anim, Clip? clip) => anim != null && clip != null && anim.IsPlaying(clip.Name);

    /// <summary>
    /// A missing clip becomes the empty name here, which the overload below turns down.
    /// </summary>
    static bool Play(ClipPlayer? anim, Clip? clip, bool queued) => Play(anim, NameOf(clip), queued);

    static bool Play(ClipPlayer? anim, string name, bool queued)
    {
        // Leaves before the player is touched, so whatever it is playing goes on undisturbed.
        if (anim == null || name.Length == 0) return false;
        if (queued) anim.Queue(name);
        else anim.Play(name);
        // Tells that the request was handed over, not that the clip has started; a queued one may
        // still be waiting.
        return true;
    }

    static string NameOf(Clip? clip) => clip == null ? "" : clip.Name;

    public sealed class AnimationInfo
    {
        /// <summary>
        /// Compared exactly, including upper and lower case.
        /// </summary>
        public string hash = "";
        public Clip? animation;
    }
}
