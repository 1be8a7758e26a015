using Brisvale.Game;
using Match3Level;

namespace Match3Engine;

public enum LevelOutcome
{
    /// <summary>The last goal is reached.</summary>
    Won,

    /// <summary>The player refused an offer to go on.</summary>
    Lost,

    /// <summary>The player went away; after the first move it costs what a loss does.</summary>
    Left,
}

/// <summary>The one place where the end of a level goes into the player's record. Windows and flights only show it.</summary>
public sealed partial class LevelTry
{
    /// <summary>None while the level is undecided.</summary>
    public LevelOutcome? Outcome { get; private set; }

    /// <summary>What the win has paid so far, bonus coins included.</summary>
    public List<LevelReward> Rewards { get; } = [];

    public int Coins => Rewards.Find(x => x.type == SoftCurrencyType.Coins)?.count ?? 0;

    /// <summary>Books the end and stores it. The first call decides; later ones do nothing.</summary>
    public void End(LevelOutcome outcome)
    {
        if (Outcome is not null) return;
        Outcome = outcome;
        DropLeaving();
        SessionAssistant.DropFUE();
        if (outcome == LevelOutcome.Left && endsGame) Device.Quit();
        if (outcome == LevelOutcome.Won) Rewards.AddRange(SessionAssistant.logic!.CountRewards());
        else SessionAssistant.main.EndSession();
        if (GameController.Instance is not { } game) return;
        Report(outcome);
        if (outcome == LevelOutcome.Won) BookWin(game);
        else BookLoss(game);
        StorageController.Instance!.SaveAll(fromMatch3: true);
    }

    /// <summary>The bonus phase is over: what it brought beyond the coins that were paid is added and stored.</summary>
    internal void RaiseCoins(int total)
    {
        var bonus = total - Coins;
        if (Outcome != LevelOutcome.Won || bonus <= 0) return;
        Rewards.Find(x => x.type == SoftCurrencyType.Coins)!.count = total;
        if (GameController.Instance is not { } game) return;
        game.AddCurrency(bonus, SoftCurrencyType.Coins, ignoreSave: true);
        GameController.ReportWonCoins(bonus, PlayerLevel);
        DropIntoStrongbox(bonus);
        StorageController.Instance!.SaveAll(fromMatch3: true);
    }

    void BookWin(GameController game)
    {
        game.Match3LevelStarted(false);
        if (IsFirstWin && Type == Match3Type.Default) game.GetProgress().WinDebris(PlayerLevel);
        if (Type == Match3Type.Default) Achievements.Instance?.LevelComleted(PlayerLevel);
        BookBonuses(game);
        game.CompleteMatch3Level(Rewards);
    }

    static void BookLoss(GameController game) => game.ChargeForLevelLeft();

    void Report(LevelOutcome outcome)
    {
        if (Match3AnalyiticsController.Current is not { } reports) return;
        reports.OnGetCurrency(Rewards);
        reports.EndMatch3(completed: outcome == LevelOutcome.Won, exit: outcome == LevelOutcome.Left);
    }
}
