using System.Linq;

namespace Brisvale.Game;

/// <summary>The player's row in the ranking of the firework contest.</summary>
public sealed partial class GameController
{
    const string Climb = "climb in the contest";

    /// <summary>Where the row stood when the ranking was seen last, from 0; less when it hasn't moved since. Forgotten with the end of the game.</summary>
    int oriIndex = -1;

    /// <summary>Fireworks of the level just won, to be seen arriving on the HUD.</summary>
    public int FireworkFlyCount { get; set; }

    /// <summary>From 1; −1 without a row.</summary>
    /// <param name="reverse">Counted from the last.</param>
    public static int GetMyGuyFakesNightRank(bool reverse)
    {
        var index = listGuyFawkesNightRankUserInfo.FindIndex(static x => x.IsMine);
        return index < 0 ? -1 : reverse ? listGuyFawkesNightRankUserInfo.Count - index : index + 1;
    }

    public static EM_Division GetMyGuyFakesNightDivision() =>
        UtilityTools.GetFireworkDivision(listGuyFawkesNightRankUserInfo.Find(static x => x.IsMine)?.division ?? "");

    public static void SetMyGuyFawkesNightScore(int score)
    {
        var index = GetMyGuyFakesNightRank(reverse: false) - 1;
        if (index < 0) return;
        var mine = listGuyFawkesNightRankUserInfo[index];
        // The first fireworks of a contest: what was seen last was another one.
        if (Instance!.oriIndex < 0 || mine.score == 0) Instance.oriIndex = index;
        mine.score = score;
        listGuyFawkesNightRankUserInfo = [.. listGuyFawkesNightRankUserInfo.Order()];
    }

    /// <summary>
    /// After a won level: the ranking opens when the player has reached a better prize in it, and once a day for any climb, after a win
    /// that brings nothing else.
    /// </summary>
    public void ShowContestRankChange()
    {
        if (!HasClimbed) return;
        if (ResourceManager.GetFireworkSettings().IsBetterPrize(GetMyGuyFakesNightDivision(), GetMyGuyFakesNightRank(reverse: false), oriIndex + 1)) ShowClimb();
        else CalmTown.Follow(ShowFirstClimb);
    }

    /// <summary>The player knows where the own row stands.</summary>
    public void NoteRankingSeen() => oriIndex = -1;

    /// <summary>Since the ranking was seen last. A contest that is still to be announced has none to show.</summary>
    bool HasClimbed => GetMyGuyFakesNightRank(reverse: false) is > 0 and var rank && rank <= oriIndex && ResourceManager.GetFireworkSettings().IsJoined && !Progress.ContestIsNews;

    void ShowFirstClimb()
    {
        if (isLevelWon == true && HasClimbed && OnceADay.IsDue(Climb) && UIMainController.Instance.Opened == openedBefore) OpenUnasked(ShowClimb);
    }

    void ShowClimb()
    {
        OnceADay.Note(Climb);
        UIMainController.Instance.GetWindowSearchBundle<UIGuyFawkesNightPopup>(UIGuyFawkesNightPopup.WindowName)?.SetSliderBeforeValue(oriIndex);
        CalmTown.Open(UIGuyFawkesNightPopup.WindowName);
    }

    /// <summary>The final ranking, the prize, and the new division. All of it is booked.</summary>
    /// <param name="ranking">By which the prize was paid.</param>
    /// <param name="prize">It has been granted.</param>
    /// <param name="rise">The new division, if it is a higher one.</param>
    public void ShowContestEnd(List<GuyFawkesNightRankUserInfo> ranking, Award prize, EM_Division? rise) =>
        OpenOwed(() => ShowTogether(ContestEnd(ranking, prize, rise)));

    static Steps ContestEnd(List<GuyFawkesNightRankUserInfo> ranking, Award prize, EM_Division? rise)
    {
        var windows = UIMainController.Instance;
        if (windows.GetWindowSearchBundle<UIGuyFawkesNightPopup>(UIGuyFawkesNightPopup.WindowName) is { } popup)
        {
            popup.OpenFinal(ranking);
            yield return UntilClosed(popup);
        }

        prize.Show();
        yield return Wait.While(() => windows.IsWindowVisible(UIShowGetAwardPopup.WindowName));
        if (rise is not { } division || windows.GetWindowSearchBundle<UIShowGuyFawkesNightNextSignPopup>(UIShowGuyFawkesNightNextSignPopup.WindowName) is not { } news) yield break;
        news.OpenPopup(division, upSign: true);
        yield return UntilClosed(news);
    }
}
