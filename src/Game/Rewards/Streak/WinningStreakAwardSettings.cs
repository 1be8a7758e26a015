using Gifts;
using Match3Engine;

namespace Brisvale.Game;

/// <summary>While this act runs, wins in a row put boosters and moves into the next level.</summary>
public sealed class WinningStreakAwardSettings : TimedAct
{
    /// <summary>What a move is worth in a level that time limits, as in the offers there.</summary>
    const float SecondsForMove = 3;

    /// <summary>For one win, two wins, and so on; the last serves for all longer rows.</summary>
    public List<WinningStreakAward> ListWinningStreakAward = [];

    /// <summary>The row that counts for the coming level: none outside the act and in a level that is played again.</summary>
    public int ActiveStreak => ActIsOpen() && Progress.Match3Level >= Progress.MaxMatch3Level ? Progress.WinningStreak : 0;

    /// <summary>From 1; 0 without a row.</summary>
    int Step => Math.Min(Progress.WinningStreak, ListWinningStreakAward.Count);

    protected override int OpenLevel => ResourceManager.GetGeneralSettings().WinningStreakOpenLevel;

    /// <summary>The row begins anew with each run of the act, whether the player is told or not.</summary>
    public void Begin()
    {
        if (!ActIsOpen() || Holds(Progress.LastShowWinningPopTime)) return;
        var now = UtilityTools.GetTrustedTime();
        // A run that began with the clock ahead is this one, and no reason to begin the row once more.
        if (Progress.LastShowWinningPopTime <= now) (Progress.WinningStreak, Progress.StreakIsNews) = (0, true);
        Progress.LastShowWinningPopTime = now;
    }

    /// <summary>Once in each run of the act, before the first win in it or after any. False when there is nothing to tell.</summary>
    public bool TryAnnounce(bool isAfterWin = false)
    {
        Begin();
        if (!Progress.StreakIsNews || !ActIsOpen() || Progress.WinningStreak > 0 && !isAfterWin) return false;
        (Progress.StreakIsNews, Progress.StreakStepTold) = (false, Step);
        StorageController.Instance!.SaveAll(fromMatch3: false);
        GameController.Instance!.OpenTogether(UIShowWinningStreakActPopup.WindowName, UIWinningStreakPopup.WindowName);
        return true;
    }

    /// <summary>True once for each step of the help that a row of wins has reached, whichever levels it was won in.</summary>
    public bool TryTellStep()
    {
        if (!ActIsOpen() || Progress.StreakIsNews || Step <= Progress.StreakStepTold) return false;
        Progress.StreakStepTold = Step;
        StorageController.Instance!.SaveAll(fromMatch3: false);
        return true;
    }

    public List<BaseReward> GetAwards(int winningStreakCount)
    {
        var step = Math.Min(winningStreakCount, ListWinningStreakAward.Count);
        return step < 1 ? [] : UtilityTools.GiftNodeToReward(ListWinningStreakAward[step - 1].listAward, 1);
    }

    public ExtraBundle GetExtraBundle(int winningStreakCount)
    {
        var bundle = new ExtraBundle();
        foreach (var reward in GetAwards(winningStreakCount))
        {
            var amount = reward.GetAmount();
            var type = (reward as BoosterReward)?.GetBoosterType();
            if (reward is MoveCountReward)
            {
                bundle.MovesCount += amount;
                bundle.TimeAdd += SecondsForMove * amount;
            }

            if (type is BoosterType.Hammer) bundle.HammerCount += amount;
            if (type is BoosterType.Bomb) bundle.BombsCount += amount;
            if (type is BoosterType.Warhead) bundle.WarheadsCount += amount;
            if (type is BoosterType.Dynamite or BoosterType.DynamiteAndLightning) bundle.DynamiteCount += amount;
            if (type is BoosterType.Lightning or BoosterType.DynamiteAndLightning) bundle.LightningCount += amount;
        }
        return bundle;
    }

    /// <summary>What the help is worth in moves: three for each booster.</summary>
    public int GetExtraBundleMoveCount(int winningStreakCount)
    {
        var x = GetExtraBundle(winningStreakCount);
        return 3 * (x.BombsCount + x.LightningCount + x.HammerCount + x.DynamiteCount + x.WarheadsCount) + x.MovesCount;
    }

    public sealed class WinningStreakAward
    {
        public List<GiftNode> listAward = [];
    }
}
