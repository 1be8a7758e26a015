namespace Brisvale.Game;

/// <summary>Restarts the tweens of its own object.</summary>
public sealed class BuildingTweenTransition : BuildingTransitionAnimation
{
    /// <summary>Empty is all of them.</summary>
    public string startId = "";

    public override void PlayAnimation() => TweenPlayer.Restart(Host, startId == "" ? null : startId);
}
