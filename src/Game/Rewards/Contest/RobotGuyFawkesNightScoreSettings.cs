namespace Brisvale.Game;

/// <summary>The robots of the firework contest with their fixed scores, in the order in which they fill up a ranking.</summary>
public sealed class RobotGuyFawkesNightScoreSettings : DataAsset
{
    public List<RobotScore> listRobotGuyFawkesNightScore = [];

    /// <summary>Up to the least number of rows, in the division of the first row, for a player who joined at that moment.</summary>
    public void Pad(List<GuyFawkesNightRankUserInfo> rows, int joined)
    {
        var division = rows.Count > 0 ? rows[0].division : "C1";
        var entries = listRobotGuyFawkesNightScore.FindAll(static x => x.robot is not null);
        var names = Shuffled(entries, joined);
        for (var i = 0; i < entries.Count && rows.Count < ResourceManager.GetGeneralSettings().FireworkShowMinRankItem; i++)
        {
            var (entry, robot) = (entries[i], names[i]);
            var who = new FacebookActions.FriendInfo
            {
                Name = robot.name,
                FirstName = robot.name,
                GameName = robot.name,
                UserId = GuyFawkesNightRankUserInfo.RobotUserId,
                PictureUrl = robot.robotID.ToString(),
            };
            rows.Add(new GuyFawkesNightRankUserInfo { friendInfo = who, score = entry.score, division = division, country = robot.country.ToString() });
        }
    }

    /// <summary>Each contest has the same scores, and other neighbours behind them.</summary>
    static Robot[] Shuffled(List<RobotScore> entries, int contest)
    {
        var robots = entries.ConvertAll(static x => x.robot!).ToArray();
        new RandSource(contest).Shuffle(robots);
        return robots;
    }
}
