namespace Brisvale.Game;

/// <summary>A row in the ranking of a level. Sorting puts the best first.</summary>
public sealed class ScoreRankData : IComparable<ScoreRankData>
{
    /// <summary>The id on the social network, or that of the robot.</summary>
    public string facebookid = "";

    public int score;
    public Robot? robot;

    public bool isRobot => robot != null;

    public int CompareTo(ScoreRankData? other) => other is null ? -1 : other.score.CompareTo(score);
}
