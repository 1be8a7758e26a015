/*
 * Works out anew, each time it is enabled, what leaving the level would cost, and shows it as
 * icons, counts and one text. Loss settles on a single kind by rank, so no more than one of
 * rewards, fireworks and bombs is there to show. HasLoss asks the same without the view.
 */
using Match3Engine;

namespace Brisvale.Game;

/// <summary>Tells what giving up costs: a life, and the row of wins, else the level's fireworks, else its count for the daily task.</summary>
public sealed class UILossWarning : Behaviour
{
    // Set by the template.
    public Label loseDescribe;
    public SceneObject life;

    /// <summary>Holds the three below.</summary>
    public SceneObject lost;

    public Transform LoseWinningStreakAwardRoot;
    public UIBoosterInFail loseFirework;
    public UIBoosterInFail loseBombObj;

    /// <summary>Whether there is anything to warn of.</summary>
    public static bool HasLoss => CostsLife || Loss() is var (rewards, fireworks, bombs) && rewards.Count + fireworks + bombs > 0;

    /// <summary>
    /// Also true without a GameController, since null doesn't match the pattern.
    /// </summary>
    static bool CostsLife => GameController.Instance is not { IsInfiniteLives: true };

    protected override void OnEnable()
    {
        var (rewards, fireworks, bombs) = Loss();
        RewardViews.Fill(LoseWinningStreakAwardRoot, rewards, light: false);
        Show(loseFirework, fireworks);
        Show(loseBombObj, bombs);
        lost.SetActive(rewards.Count + fireworks + bombs > 0);
        life.SetActive(CostsLife);
        // With a streak and limited lives the key is "LoseWithStreak"; with infinite lives and
        // three fireworks it is "LoseOnlyWithFirework".
        Describe((CostsLife ? "Lose" : "LoseOnly") + (rewards.Count > 0 ? "WithStreak" : fireworks > 0 ? "WithFirework" : bombs > 0 ? "WithActivity" : "WithoutActivity"));
    }

    static (List<BaseReward> Streak, int Fireworks, int Bombs) Loss()
    {
        // Outside a level there is no streak, firework or bomb to lose, which leaves the life.
        if (!GameController.HasInstance || LevelTry.Current is not { } attempt) return ([], 0, 0);
        var act = ResourceManager.GetWinningStreakAwardSettings();
        var rewards = act.GetAwards(act.ActiveStreak);
        // The first kind found hides the others: with a streak at stake, fireworks earned in this
        // level go unmentioned.
        if (rewards.Count > 0) return (rewards, 0, 0);
        if (attempt.fireworkCount > 0) return (rewards, attempt.fireworkCount, 0);
        return (rewards, 0, ResourceManager.GetDailySettings().IsRunning() ? SessionAssistant.main.dailyTarget : 0);
    }

    void Describe(string key) => loseDescribe.Text = Language.Get("LevelQuitWindow." + key, Constants.LOCALIZATION_SHEET_MATCH3);

    static void Show(UIBoosterInFail item, int count)
    {
        item.Host.SetActive(count > 0);
        item.Label.Text = TextUtils.Times(count);
    }
}
