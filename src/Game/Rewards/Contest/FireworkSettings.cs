using System.Linq;

namespace Brisvale.Game;

public enum EM_FireChangeSign
{
    up = 0,
    keep = 1,
    down = 2,
}

/// <summary>The firework contest: large matches in new levels earn fireworks, and at the end the rank earns an award.</summary>
public sealed class FireworkSettings : TimedAct
{
    /// <summary>In the preferences: the player's division where no server keeps it.</summary>
    public const string LocalDivisionKey = "contestDivision";

    const float FinalRankingSeconds = 2.5f;

    // So many of the first go up, so many of the last go down.
    public int upSignCRank;
    public int upSignBRank;
    public int downSignBRank;
    public int downSignARank;

    /// <summary>All that fit the rank are paid.</summary>
    public FireworkAward[] awardSettings = [];

    bool fetchingFinalRanking;

    /// <summary>The player has been told of this run, and the score belongs to it.</summary>
    public bool IsJoined => ActIsOpen() && Holds(Progress.LastShowGuyFawkesNightPopTime);

    /// <summary>Matches earn fireworks now.</summary>
    public bool IsScoring => IsJoined && Progress.Match3Level >= Progress.MaxMatch3Level;

    protected override int OpenLevel => ResourceManager.GetGeneralSettings().FireworkOpenLevel;

    /// <summary>A run whose end the player has seen stays over, also when the clock is set back.</summary>
    public override bool ActIsOpen() => base.ActIsOpen() && Progress.LastShowGuyFawkesNightPopTime < GetEndUnixTime();

    /// <summary>In the town: pays the last run, then lets the player join the present one and fetches its ranking.</summary>
    public void Check()
    {
        // Seen while the clock was ahead: the next run is the player's again.
        Progress.LastShowGuyFawkesNightPopTime = Math.Min(Progress.LastShowGuyFawkesNightPopTime, GetEndUnixTime());
        if (CheckAward() || !ActIsOpen()) return;
        if (!IsJoined)
        {
            Progress.LastShowGuyFawkesNightPopTime = UtilityTools.GetTrustedTime();
            Progress.FireBoostersScore = 0;
            GameController.listGuyFawkesNightRankUserInfo = [];
            StorageController.Instance!.SaveAll(fromMatch3: false);
            CalmTown.Open(UIShowGuyFawkesNightActPopup.WindowName);
        }
        GameServer.Instance.GuyFawkesNightRank(_ => RememberRank());
    }

    /// <summary>Starts the award of a run that has ended; true while one is due.</summary>
    public bool CheckAward()
    {
        // Before the moment of joining, the clock was set back: that run hasn't ended.
        if (Progress.RankAwardIndex <= 0 || IsJoined || UtilityTools.GetTrustedTime() < Progress.LastShowGuyFawkesNightPopTime) return false;
        ReceiveAward(Progress.RankAwardIndex);
        return true;
    }

    /// <summary>The fireworks of a won level; the caller saves.</summary>
    public void AddScore(int fireworks)
    {
        Progress.FireBoostersScore += fireworks;
        GameController.SetMyGuyFawkesNightScore(Progress.FireBoostersScore);
        RememberRank();
    }

    /// <summary>Marks that an award will be due. Who has no fireworks hasn't taken part.</summary>
    public void RememberRank()
    {
        if (!IsJoined || Progress.FireBoostersScore <= 0) return;
        var rank = GameController.GetMyGuyFakesNightRank(reverse: false);
        if (rank > 0) Progress.RankAwardIndex = rank;
        else if (Progress.RankAwardIndex <= 0) Progress.RankAwardIndex = Math.Max(1, ResourceManager.GetGeneralSettings().FireworkShowMinRankItem);
    }

    /// <summary>Fetches the final ranking and pays by it. Without one nothing changes, and the next check tries again.</summary>
    /// <param name="rank">Counts when the ranking no longer has the player.</param>
    public void ReceiveAward(int rank)
    {
        if (fetchingFinalRanking) return;
        fetchingFinalRanking = true;
        GameController.listGuyFawkesNightRankUserInfo = [];
        GameServer.Instance.GuyFawkesNightRank(rows => CalmTown.Do(() =>
        {
            fetchingFinalRanking = false;
            if (rows.Count == 0 || Progress.RankAwardIndex <= 0) return;
            GameController.listGuyFawkesNightRankUserInfo = rows;
            CallReward(rank);
        }));
    }

    /// <param name="division">Where the player stood.</param>
    /// <param name="top">The rank, from 1; less without one.</param>
    /// <param name="bottom">The same, counted from the last.</param>
    public EM_FireChangeSign GetSign(EM_Division division, int top, int bottom) => division switch
    {
        _ when top < 1 => EM_FireChangeSign.keep,
        EM_Division.C when top <= upSignCRank => EM_FireChangeSign.up,
        EM_Division.B when top <= upSignBRank => EM_FireChangeSign.up,
        EM_Division.B when bottom <= downSignBRank => EM_FireChangeSign.down,
        EM_Division.A when bottom <= downSignARank => EM_FireChangeSign.down,
        _ => EM_FireChangeSign.keep,
    };

    public static EM_Division GetNextDivision(EM_Division division, EM_FireChangeSign sign) => sign switch
    {
        EM_FireChangeSign.up => division + 1,
        EM_FireChangeSign.down => division - 1,
        _ => division,
    };

    public List<BaseReward> GetAwards(EM_Division division, int rank) =>
        UtilityTools.GiftNodeToReward(awardSettings.Where(x => x.Condition(division, rank)).SelectMany(x => x.listAward), 1);

    void CallReward(int rememberedRank)
    {
        var top = GameController.GetMyGuyFakesNightRank(reverse: false);
        var division = GameController.GetMyGuyFakesNightDivision();
        var sign = GetSign(division, top, GameController.GetMyGuyFakesNightRank(reverse: true));
        var nextDivision = GetNextDivision(division, sign);
        var award = new Award(GetAwards(division, top > 0 ? top : rememberedRank))
        {
            Skin = top switch { 1 => Award.BoxC, 2 => Award.BoxB, 3 => Award.BoxA, _ => Award.Giftbox },
            OnClosed = () => GetAwardCallback(sign, nextDivision),
        };
        Progress.RankAwardIndex = 0;
        // The end of the run that is paid, or the start of a later one.
        Progress.LastShowGuyFawkesNightPopTime = ActInEvent() ? GetStartUnixTime() : GetEndUnixTime();
        award.Grant();
        if (!GameServer.HasAddress)
        {
            Prefs.Set(LocalDivisionKey, $"{nextDivision}1");
            Prefs.Save();
        }

        if (UIMainController.Instance.GetWindowSearchBundle<UIGuyFawkesNightPopup>(UIGuyFawkesNightPopup.WindowName) is not { } ranking)
        {
            award.Show();
            return;
        }
        ranking.SetData(award.Show, FinalRankingSeconds);
        if (ranking.IsWindowVisible()) ranking.OpenWindow();
        else ranking.OpenWindowInQueue();
    }

    static void GetAwardCallback(EM_FireChangeSign sign, EM_Division nextDivision)
    {
        if (sign != EM_FireChangeSign.up) return;
        UIMainController.Instance.GetWindowSearchBundle<UIShowGuyFawkesNightNextSignPopup>(UIShowGuyFawkesNightNextSignPopup.WindowName)
            ?.OpenPopup(nextDivision, upSign: true);
    }
}
