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
    // So many of the first go up, so many of the last go down.
    [Within(1, 1000)] public int upSignCRank;
    [Within(1, 1000)] public int upSignBRank;
    [Within(0, 1000)] public int downSignBRank;
    [Within(0, 1000)] public int downSignARank;

    /// <summary>All that fit the rank are paid.</summary>
    public FireworkAward[] awardSettings = [];

    ProgressData? asksFor;

    /// <summary>Whoever is in a run stays to its end, also when all levels are won.</summary>
    public override bool IsForPlayer => base.IsForPlayer || IsInRun;

    /// <summary>The score belongs to this run.</summary>
    public bool IsJoined => ActIsOpen() && IsInRun;

    /// <summary>While the final ranking is on its way. When another record takes over, that one asks for its own.</summary>
    public bool IsLookingForPrize => asksFor == Progress;

    /// <summary>Matches earn fireworks now.</summary>
    public bool IsScoring => IsJoined && Progress.Match3Level >= Progress.MaxMatch3Level;

    protected override int OpenLevel => ResourceManager.GetGeneralSettings().FireworkOpenLevel;

    bool IsInRun => ActInEvent() && Holds(Progress.LastShowGuyFawkesNightPopTime);

    /// <summary>A run whose end the player has seen stays over, also when the clock is set back.</summary>
    public override bool ActIsOpen() => base.ActIsOpen() && Progress.LastShowGuyFawkesNightPopTime < GetEndUnixTime();

    /// <summary>In the town: pays the last run, else fetches the ranking of the present one.</summary>
    public void Check()
    {
        // Seen while the clock was ahead: the next run is the player's again.
        Progress.LastShowGuyFawkesNightPopTime = Math.Min(Progress.LastShowGuyFawkesNightPopTime, GetEndUnixTime());
        if (!CheckAward() && !Join() && IsJoined) GameServer.Instance.GuyFawkesNightRank(_ => RememberRank());
    }

    /// <summary>The player is in a new run from the moment that its button shows, once the last one is paid. False when nothing changes.</summary>
    public bool Join()
    {
        if (IsJoined || Progress.RankAwardIndex > 0 || !ActIsOpen()) return false;
        Progress.LastShowGuyFawkesNightPopTime = UtilityTools.GetTrustedTime();
        Progress.FireBoostersScore = 0;
        Progress.ContestIsNews = true;
        GameController.listGuyFawkesNightRankUserInfo = [];
        StorageController.Instance!.SaveAll(fromMatch3: false);
        GameServer.Instance.GuyFawkesNightRank(_ => RememberRank());
        return true;
    }

    /// <summary>Tells once of each contest. It invites to a level.</summary>
    public void TryAnnounce()
    {
        if (!Progress.ContestIsNews || !IsJoined || !HasLevels) return;
        Progress.ContestIsNews = false;
        StorageController.Instance!.SaveAll(fromMatch3: false);
        CalmTown.Open(UIShowGuyFawkesNightActPopup.WindowName);
    }

    /// <summary>Starts the award of a run that has ended; true while one is due.</summary>
    public bool CheckAward()
    {
        // Before the moment of joining, the clock was set back: that run hasn't ended.
        if (Progress.RankAwardIndex <= 0 || IsInRun || UtilityTools.GetTrustedTime() < Progress.LastShowGuyFawkesNightPopTime) return false;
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
        if (IsLookingForPrize) return;
        asksFor = Progress;
        GameController.listGuyFawkesNightRankUserInfo = [];
        GameServer.Instance.GuyFawkesNightRank(rows => CalmTown.Do(() =>
        {
            asksFor = null;
            if (rows.Count == 0 || Progress.RankAwardIndex <= 0) return;
            GameController.listGuyFawkesNightRankUserInfo = rows;
            CallReward(rank);
        }));
    }

    /// <summary>Only the prize moves a player, and there is none without fireworks.</summary>
    /// <param name="division">Where the player stood.</param>
    /// <param name="score">The player's fireworks.</param>
    /// <param name="top">The rank, from 1; less without one.</param>
    /// <param name="bottom">The rank, counted from the last.</param>
    public EM_FireChangeSign GetSign(EM_Division division, int score, int top, int bottom) => division switch
    {
        _ when score < 1 || top < 1 => EM_FireChangeSign.keep,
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

    /// <summary>Whether some gift is for the one rank and not for the other.</summary>
    public bool IsBetterPrize(EM_Division division, int rank, int than) =>
        awardSettings.Any(x => x.Condition(division, rank) && !x.Condition(division, than));

    public List<BaseReward> GetAwards(EM_Division division, int rank) =>
        UtilityTools.GiftNodeToReward(awardSettings.Where(x => x.Condition(division, rank)).SelectMany(x => x.listAward), 1);

    /// <summary>Books the prize, and then shows how the run has ended.</summary>
    void CallReward(int rememberedRank)
    {
        var top = GameController.GetMyGuyFakesNightRank(reverse: false);
        var division = GameController.GetMyGuyFakesNightDivision();
        var sign = GetSign(division, Progress.FireBoostersScore, top, GameController.GetMyGuyFakesNightRank(reverse: true));
        var nextDivision = GetNextDivision(division, sign);
        var place = top > 0 ? top : rememberedRank;
        var award = new Award(GetAwards(division, place))
        {
            Skin = top switch { 1 => Award.BoxC, 2 => Award.BoxB, 3 => Award.BoxA, _ => Award.Giftbox },
            Hint = RewardTexts.Get("Contest.Place", place),
        };
        Progress.RankAwardIndex = 0;
        // The end of the run that is paid, or the start of a later one.
        Progress.LastShowGuyFawkesNightPopTime = ActInEvent() ? GetStartUnixTime() : GetEndUnixTime();
        Progress.ContestDivision = $"{nextDivision}1";
        award.Grant();
        GameController.Instance!.ShowContestEnd(GameController.listGuyFawkesNightRankUserInfo, award, sign == EM_FireChangeSign.up && HasLevels ? nextDivision : null);
    }
}
