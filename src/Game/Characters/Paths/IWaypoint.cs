namespace Brisvale.Game;

public enum WaypointType
{
    /// <summary>Made on the way, to round a corner.</summary>
    Point = 0,

    /// <summary>Part of the graph.</summary>
    Node = 1,
}

/// <summary>A point of a path.</summary>
public interface IWaypoint
{
    WaypointType waypointType { get; }

    Vector3 position { get; set; }
}

public record struct Waypoint(Vector3 position) : IWaypoint
{
    public readonly WaypointType waypointType => WaypointType.Point;
}
