using Match3Engine;
using Match3Level;

namespace Brisvale.Game;

public sealed partial class GameController
{
    // How much the need for help changes.
    const int P1 = 10;
    const int lifeP = 30;
    const int P2 = 60;

    /// <summary>A booster counts as so many moves.</summary>
    const int boosterToMove = 3;

    const int moveToP = 3;

    /// <summary>The main series went on: the old and the new level.</summary>
    public event GameEventDelegate<ValueChangedArgs<int>>? Mathc3LevelChanged;

    public bool HasNextLevel => HasLevelIn(Match3Type.Default, "");

    /// <summary>Where the auto-player was brought in; never saved.</summary>
    public int LevelLastPlayed { get; set; }

    bool IsOnNewestLevel => Progress.Match3Level >= Progress.MaxMatch3Level;

    /// <summary>That series goes on.</summary>
    public bool HasLevelIn(Match3Type type, string key) => GetMatch3Level(key, type) < GameSettings.GetMaxMatch3Level(type, key);

    public int GetMatch3Level() => Progress.Match3Level;

    public int GetMatch3Level(string key, Match3Type type) => type switch
    {
        Match3Type.Default when key == "" => GetMatch3Level(),
        Match3Type.Area => (AnimalAreaController.GetData(key)?.currentLevel ?? 0) + 1,
        _ => GetMatch3Data(key, type).level,
    };

    /// <summary>A series that is new begins at level 1.</summary>
    public AdditionalMatch3Data GetMatch3Data(string key, Match3Type type) => Progress.GetMatch3Data(key, type);

    /// <summary>Does nothing for a level that there isn't.</summary>
    public void SetMatch3Level(int match3Level)
    {
        if (match3Level > 0 && match3Level < GameSettings.GetMaxMatch3Level(Match3Type.Default, "")) Progress.Match3Level = match3Level;
    }

    /// <summary>Whether a level is in progress, or was when the game ended.</summary>
    public bool IsMatch3LevelWasStarted() => Progress.Match3LevelStarted;

    public void Match3LevelStarted(bool started) => Progress.Match3LevelStarted = started;

    public void AddMatch3Level()
    {
        var old = Progress.Match3Level++;
        Storage.SaveAll(fromMatch3: false);
        InvokeMathc3LevelChanged(new(old, Progress.Match3Level));
    }

    /// <summary>A level was won: its rewards, the next level of its series, the streaks. The caller saves.</summary>
    public void CompleteMatch3Level(List<LevelReward> rewards)
    {
        foreach (var reward in rewards) AddCurrency(reward.count, reward.type, ignoreSave: true);
        if (rewards.Find(static x => x.type == SoftCurrencyType.Coins) is { count: > 0 } coins) ReportWonCoins(coins.count, GetMatch3Level());
        AdvanceSeries(LevelLoadController.Match3Type, LevelLoadController.LevelKey);
        AddBoostersReward();
        if (IsOnNewestLevel)
        {
            if (Progress.WinningStreak++ == 0) Progress.StreakStepTold = 0;
            Progress.LosingStreak = 0;
        }

        Progress.UpdateCurrentP(-P2);
        LevelLoadController.Completed = true;
        isLevelWon = true;
        FUE.TryScheduleNewFUE();
    }

    /// <summary>Some follow after the win, from its bonus phase.</summary>
    /// <param name="coins">So many.</param>
    /// <param name="level">Where the player was when the level began: the win has led on.</param>
    public static void ReportWonCoins(int coins, int level) =>
        AnalyticsController.Instance?.TrackCoinsReceived(coins, new TrackCoinsData(AnalyticsConstants.COINS_SOURCE_ID_COMPLETE_LEVEL, "match3") { levelId = level });

    /// <summary>A level was won that pays stars and coins only. The caller saves.</summary>
    public void CompleteMatch3Level(int starsReward, int coinsReward) => CompleteMatch3Level(
        [new LevelReward { type = SoftCurrencyType.Stars, count = starsReward }, new LevelReward { type = SoftCurrencyType.Coins, count = coinsReward }]);

    /// <summary>Always false.</summary>
    public bool TryStopWinningSteak()
    {
        Progress.WinningStreak = 0;
        return false;
    }

    public int GetWinningStreakValue() => Progress.WinningStreak;

    public int GetLosingStreakValue() => Progress.LosingStreak;

    /// <summary>How much help the player needs in the coming level; less with boosters that are taken along. It may be negative.</summary>
    public float GetCurrentP()
    {
        var boosters = 0;
        foreach (var booster in Booster.All)
            if (IsTakenAlong(booster))
                boosters += booster.CountsAs.Length;
        var streak = ResourceManager.GetWinningStreakAwardSettings();
        return Progress.CurrentP - moveToP * (boosterToMove * boosters + streak.GetExtraBundleMoveCount(streak.ActiveStreak));
    }

    /// <summary>Of the level that was chosen; it need not be loaded yet.</summary>
    public EM_LevelHard GetCurrentLevelHard()
    {
        var chosen = LevelLoadController.CurrentLevel;
        // A won level of a side series is still on the screen, while its series has gone on, maybe past its last one.
        var isWon = LevelTry.Current is { Outcome: LevelOutcome.Won } && SceneLoader.IsInLevel;
        var level = chosen > 0 && !isWon ? LevelLoadController.GetFieldData(chosen, cached: true) : LevelLoadController.currFieldData;
        var hard = (EM_LevelHard)(level?.difficulty ?? 1);
        return Enum.IsDefined(hard) ? hard : EM_LevelHard.simple;
    }

    public bool IsAnyAreaUnlocked() => Storage.data.areaData.areas.Exists(x => x.unlocked);

    public void InvokeMathc3LevelChanged(ValueChangedArgs<int> args)
    {
        Mathc3LevelChanged.Tell(args);
        BeginRoad(args);
    }

    void AdvanceSeries(Match3Type type, string key)
    {
        switch (type)
        {
            case Match3Type.Additional or Match3Type.Event or Match3Type.Business:
                GetMatch3Data(key, type).level++;
                break;
            case Match3Type.Training:
                GetMatch3Data(key, type).level++;
                Training.TrainingController.Instance?.TryIncreaseCurrentTrainingItemProgress();
                break;
            case Match3Type.Area:
                AnimalAreaController.GetData(key)?.WinLevel();
                break;
            default:
                AddMatch3Level();
                break;
        }
    }
}
