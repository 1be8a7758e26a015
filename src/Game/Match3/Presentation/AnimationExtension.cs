namespace Match3Engine.Extension;

/// <summary>Clips by name on players that may be missing.</summary>
public static class AnimationExtension
{
    /// <summary>Plays the clip, or queues it behind the one that plays; gives its length, 0 when there is none.</summary>
    public static float PlayAnimation(ClipPlayer? animation, string name, bool queue)
    {
        if (animation == null) return 0;
        return queue ? animation.Queue(name).Length : animation.Play(name).Length;
    }

    /// <summary>The name of the clip that plays; null when none does.</summary>
    public static string? GetPlayingAnimation(ClipPlayer? animation) => animation == null ? null : animation.PlayingName;
}
