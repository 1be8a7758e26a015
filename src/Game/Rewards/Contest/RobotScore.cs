namespace Brisvale.Game;

/// <summary>A robot's fixed score, in the contest or in a level.</summary>
public sealed class RobotScore
{
    [Unique, Names(typeof(Robot))] public int robotID;
    [Within(0, 10_000_000)] public int score;

    /// <summary>None for an id that no robot has.</summary>
    public Robot? robot => ResourceManager.GetRobotSettings().GetRobotByID(robotID);
}
