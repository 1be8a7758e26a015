namespace Brisvale.Game;

/// <summary>Before a level: the step of the winning streak that it starts with.</summary>
public sealed class UIStreakBadge : Behaviour
{
    // Set by the template.
    public SceneObject[] steps = [];

    protected override void OnEnable()
    {
        var streak = GameController.Instance is { GameStarted: true } ? ResourceManager.GetWinningStreakAwardSettings().ActiveStreak : 0;
        for (var i = 0; i < steps.Length; i++) steps[i].SetActive(i + 1 == Math.Min(streak, steps.Length));
    }
}
