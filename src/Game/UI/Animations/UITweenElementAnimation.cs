namespace Brisvale.Game;

/// <summary>Starts tweens of its targets by name, for controls and events of templates.</summary>
public sealed class UITweenElementAnimation : Behaviour
{
    public SceneObject[] goTargets = [];

    readonly List<TweenPlayer> _tweenAnimations = [];

    public void PlayAnimation(string name)
    {
        foreach (var target in goTargets) TweenPlayer.Restart(target, name);
    }

    public bool IsAnimationPlaying(string name) => _tweenAnimations.Exists(x => x != null && x.id == name && x.Motion.Playing);

    protected override void OnCreate()
    {
        foreach (var target in goTargets) target.GetAll(_tweenAnimations);
    }
}
