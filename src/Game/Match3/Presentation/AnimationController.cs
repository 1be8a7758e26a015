/*
 * Finds the ClipPlayer on its host at creation, and hands it clips by name.
 */
namespace Match3Engine;

/// <summary>Plays clips on the player beside it.</summary>
public class AnimationController : Behaviour
{
    protected ClipPlayer? animation;

    /// <summary>
    /// False when the clip or the player is missing, and nothing plays.
    /// </summary>
    public virtual bool Play(Clip? clip, bool queued)
    {
        if (clip == null || animation == null) return false;
        if (queued) animation.Queue(clip.Name);
        else animation.Play(clip.Name);
        return true;
    }

    protected override void OnCreate() => animation = Host.Get<ClipPlayer>();
}
