namespace Brisvale.Game;

/// <summary>The graphs of all zones.</summary>
public sealed class PathfinderManager : TallowSingleton<PathfinderManager>
{
    public const string Folder = "Waypoints";

    public enum WaypointsZone { Quests, Tigers, Lions, Panthers, Outside, Zebras, Giraffes, Rhinos, Birds, PolarBears, Penguins, Seals }

    public EditorWaypointPathfinder[] editorWaypointPathfinders = [];

    /// <summary>Areas open in their order, so all before it are open too.</summary>
    public static AreaType LastOpenArea
    {
        get
        {
            var area = AreaType.Area12;
            while (area > AreaType.Area0 && AreaController.HasInstance && !AreaController.Instance!.IsOpen(area)) area--;
            return area;
        }
    }

    /// <summary>Loaded when it is first asked for.</summary>
    public static WaypointPathfinder? ZonePathfinder(WaypointsZone zone) => ResourceManager.GetResource<WaypointPathfinder>(Folder, zone.ToString());

    public void FillAllData()
    {
        foreach (var zone in editorWaypointPathfinders) zone.FillData();
    }
}
