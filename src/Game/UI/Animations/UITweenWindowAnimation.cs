namespace Brisvale.Game;

/// <summary>
/// Plays the tweens "open" and "close" of its targets. Every tween there counts as part of the animation, so an endless one
/// would keep the window from ever being open.
/// </summary>
public sealed class UITweenWindowAnimation : UIBaseWindowAnimation
{
    const string OPEN_ANIMATION_NAME = "open";
    const string CLOSE_ANIMATION_NAME = "close";

    static readonly List<TweenPlayer> Found = [];

    public SceneObject[] goTargets = [];

    readonly List<TweenPlayer> _tweenAnimations = [];

    public override void PlayOpenAnimation()
    {
        foreach (var target in goTargets) TweenPlayer.Restart(target, OPEN_ANIMATION_NAME);
        PlayOpenAudio();
    }

    public override void PlayCloseAnimation()
    {
        foreach (var target in goTargets) TweenPlayer.Restart(target, CLOSE_ANIMATION_NAME);
        PlayCloseAudio();
    }

    public override void UpdateAnimation() { }

    public override bool IsAnimationPlaying()
    {
        foreach (var tween in _tweenAnimations)
            if (tween != null && tween.Motion.Playing)
                return true;
        return false;
    }

    public override void HideImmediately() => Complete(CLOSE_ANIMATION_NAME);

    public override void ShowImmediately() => Complete(OPEN_ANIMATION_NAME);

    public override void StopAnimation()
    {
        foreach (var tween in _tweenAnimations)
            if (tween != null && tween.Motion.Playing)
                tween.Motion.Complete(calls: false);
    }

    protected override void OnCreate()
    {
        foreach (var target in goTargets) target.GetAll(_tweenAnimations);
    }

    // Windows that start closed come here before their first OnCreate, so this looks at the targets themselves.
    void Complete(string id)
    {
        foreach (var target in goTargets) target.GetAll(Found);
        foreach (var tween in Found)
            if (tween.id == id)
                tween.Motion.Complete(calls: true);
        Found.Clear();
    }
}
