using Match3Engine;

namespace Brisvale.Game;

/// <summary>Tells what giving up costs beside a life: the row of wins, else the level's fireworks, else its count for the daily task.</summary>
public sealed class UILossWarning : Behaviour
{
    // Set by the template.
    public Label loseDescribe;

    /// <summary>Holds the three below.</summary>
    public SceneObject lost;

    public Transform LoseWinningStreakAwardRoot;
    public UIBoosterInFail loseFirework;
    public UIBoosterInFail loseBombObj;

    protected override void OnEnable()
    {
        Describe("LoseWithoutActivity");
        if (!GameController.HasInstance || LevelTry.Current is not { } attempt) return;
        var act = ResourceManager.GetWinningStreakAwardSettings();
        var rewards = act.GetAwards(act.ActiveStreak);
        var fireworks = rewards.Count > 0 ? 0 : attempt.fireworkCount;
        var bombs = rewards.Count + fireworks > 0 || !ResourceManager.GetDailySettings().IsRunning() ? 0 : SessionAssistant.main.dailyTarget;

        RewardViews.Fill(LoseWinningStreakAwardRoot, rewards, light: false);
        Show(loseFirework, fireworks);
        Show(loseBombObj, bombs);
        lost.SetActive(rewards.Count + fireworks + bombs > 0);
        if (lost.Active) Describe(rewards.Count > 0 ? "LoseWithStreak" : fireworks > 0 ? "LoseWithFirework" : "LoseWithActivity");
    }

    void Describe(string key) => loseDescribe.Text = Language.Get("LevelQuitWindow." + key, Constants.LOCALIZATION_SHEET_MATCH3);

    static void Show(UIBoosterInFail item, int count)
    {
        item.Host.SetActive(count > 0);
        item.Label.Text = $"x{count}";
    }
}
