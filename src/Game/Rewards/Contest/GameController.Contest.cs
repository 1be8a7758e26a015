using System.Linq;

namespace Brisvale.Game;

/// <summary>The player's row in the ranking of the firework contest.</summary>
public sealed partial class GameController
{
    /// <summary>Where the row stood before the last score, from 0; less when there is no move to show.</summary>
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
        listGuyFawkesNightRankUserInfo[index].score = score;
        listGuyFawkesNightRankUserInfo = [.. listGuyFawkesNightRankUserInfo.Order()];
        Instance!.oriIndex = index;
    }

    /// <summary>After a won level: the ranking opens when the player has reached a better prize in it.</summary>
    public void ShowContestRankChange()
    {
        var (before, now) = (oriIndex, GetMyGuyFakesNightRank(reverse: false) - 1);
        oriIndex = -1;
        var contest = ResourceManager.GetFireworkSettings();
        if (before < 0 || now < 0 || now >= before || !contest.IsJoined) return;
        if (!contest.IsBetterPrize(GetMyGuyFakesNightDivision(), now + 1, before + 1)) return;
        UIMainController.Instance.GetWindowSearchBundle<UIGuyFawkesNightPopup>(UIGuyFawkesNightPopup.WindowName)?.SetSliderBeforeValue(before);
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
        var isWanted = WhileRecordStands();
        var windows = UIMainController.Instance;
        if (windows.GetWindowSearchBundle<UIGuyFawkesNightPopup>(UIGuyFawkesNightPopup.WindowName) is { } popup)
        {
            popup.OpenFinal(ranking);
            yield return UntilClosed(popup);
        }

        prize.Show();
        yield return Wait.While(() => windows.IsWindowVisible(UIShowGetAwardPopup.WindowName));
        if (rise is not { } division) yield break;
        if (!isWanted() || windows.GetWindowSearchBundle<UIShowGuyFawkesNightNextSignPopup>(UIShowGuyFawkesNightNextSignPopup.WindowName) is not { } news) yield break;
        news.OpenPopup(division, upSign: true);
        yield return UntilClosed(news);
    }
}
