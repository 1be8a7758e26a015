using Brisvale.Game;

namespace Match3Engine;

/// <summary>What a level brings for the contest, the daily task and the strongbox.</summary>
public sealed partial class LevelTry
{
    /// <summary>What the strongbox held before this level; none when the level drops nothing.</summary>
    int? strongboxBefore;

    /// <summary>Earned so far; they count when the level is won.</summary>
    public int fireworkCount { get; private set; }

    /// <summary>A match of so many chips, more than three.</summary>
    internal void CountFireworks(int chips, Vector3 position)
    {
        if (Outcome is not null || !GameController.HasInstance || !ResourceManager.GetFireworkSettings().IsScoring) return;
        fireworkCount += chips - 3;
        HUDController.SetFirework(position, chips - 3);
    }

    /// <summary>Ends when the strongbox has gone again.</summary>
    internal Steps TryPlayStrongBoxSkeleton()
    {
        if (strongboxBefore is not { } before) yield break;
        if (LevelWindows.Get<UIStrongBoxGetAwardPopup>(UIStrongBoxGetAwardPopup.WindowName) is not { } popup || !popup.TryShowDrop(before)) yield break;
        yield return Wait.Until(popup.IsWindowCompletelyClosed);
    }

    /// <summary>Before the series goes on.</summary>
    void BookBonuses(GameController game)
    {
        var contest = ResourceManager.GetFireworkSettings();
        game.FireworkFlyCount = contest.IsJoined ? fireworkCount : 0;
        if (game.FireworkFlyCount > 0) contest.AddScore(fireworkCount);
        if (ResourceManager.GetDailySettings().IsRunning()) DailyTaegetItem.Collect(SessionAssistant.main.dailyTarget);
        if (IsFirstWin && Strongbox.IsOpen) strongboxBefore = Strongbox.Coins;
        DropIntoStrongbox(Coins);
    }

    void DropIntoStrongbox(int coins)
    {
        if (strongboxBefore is not null) Strongbox.Add(coins * Strongbox.DropFactor);
    }
}
