/*
 * Holds the robots and finds one by its id; an unknown or non-numeric id gives null.
 */
namespace Brisvale.Game;

public sealed class RobotSettings : DataAsset
{
    public List<Robot> listRobot = [];

    public Robot? GetRobotByID(int id) => listRobot.Find(x => x.robotID == id);

    public Robot? GetRobotByID(string id) => int.TryParse(id, out var number) ? GetRobotByID(number) : null;
}
