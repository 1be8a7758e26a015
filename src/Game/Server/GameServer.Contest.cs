using System.Linq;

namespace Brisvale.Game;

public sealed partial class GameServer
{
    /// <summary>The ranking that was fetched last, best first; empty before.</summary>
    public List<GuyFawkesNightRankUserInfo> Ranking { get; set; } = [];

    /// <summary>
    /// The ranking of the firework contest, filled up with robots; an empty list when the server fails. Without a server the
    /// player is alone with the robots.
    /// </summary>
    public void GuyFawkesNightRank(Action<List<GuyFawkesNightRankUserInfo>>? callback)
    {
        // The save tells the server which contest the player is in.
        if (IsSaveOnItsWay) InvokeHelper.Invoke(() => AskForRanking(callback), Wait.While(() => IsSaveOnItsWay));
        else AskForRanking(callback);
    }

    static GuyFawkesNightRankUserInfo OwnRow() => new()
    {
        friendInfo = new() { GameName = PlayerName },
        score = LocalStorage.GetLocalSaves().progressData.FireBoostersScore,
        division = LocalStorage.GetLocalSaves().progressData.ContestDivision,
        IsMine = true,
    };

    void AskForRanking(Action<List<GuyFawkesNightRankUserInfo>>? callback)
    {
        var session = _currentAccount.Session;
        Post<GuyFawkesNightRankResponse>("guyfawkesnight.rank", null, reply =>
        {
            if (HasAddress && !reply.IsOk)
            {
                callback?.Invoke([]);
                return;
            }

            var rows = HasAddress ? reply.data?.listRankInfo ?? [] : [OwnRow()];
            foreach (var row in rows) row.IsMine |= row.friendInfo.UserId.ToString() == session;
            // The last upload may still be on its way.
            if (rows.Find(row => row.IsMine) is { } mine)
            {
                // The session has done its work there, and rows are shown.
                long.TryParse(_currentAccount.InviteCode, out mine.friendInfo.UserId);
                var progress = LocalStorage.GetLocalSaves().progressData;
                mine.score = progress.FireBoostersScore;
                progress.ContestDivision = mine.division;
            }

            ResourceManager.GetRobotGuyFawkesNightScoreSettings().Pad(rows, LocalStorage.GetLocalSaves().progressData.LastShowGuyFawkesNightPopTime);
            Ranking = [.. rows.Order()];
            callback?.Invoke(Ranking);
        });
    }
}
