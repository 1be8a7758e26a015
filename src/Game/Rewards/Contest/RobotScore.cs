namespace Brisvale.Game;

/// <summary>A robot's fixed score, in the contest or in a level.</summary>
public sealed class RobotScore
{
    public int robotID;
    public int score;

    /// <summary>None for an id that no robot has.</summary>
    public Robot? robot => ResourceManager.GetRobotSettings().GetRobotByID(robotID);
}
