namespace Brisvale.Game;

/// <summary>A row of the firework contest. Sorting puts the best first.</summary>
public sealed class GuyFawkesNightRankUserInfo : IComparable<GuyFawkesNightRankUserInfo>
{
    public const long RobotUserId = -1;

    public FacebookActions.FriendInfo friendInfo = new();
    public int score;
    public string division = "";
    public string country = "";

    /// <summary>The player's own row. It is marked on arrival, so it stays theirs when they log in again.</summary>
    public bool IsMine { get; set; }

    /// <summary>Its picture address is the robot's id.</summary>
    public bool IsRobot => friendInfo.UserId == RobotUserId;

    public int CompareTo(GuyFawkesNightRankUserInfo? other) => other is null ? -1 : other.score.CompareTo(score);
}
