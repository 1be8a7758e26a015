namespace Brisvale.Game;

/// <summary>One waypoint of a zone's graph.</summary>
public sealed class WaypointData : IWaypoint
{
    public enum AnimationType
    {
        Bool = 0,
        Trigger = 1,
    }

    /// <summary>Somebody's destination.</summary>
    public bool locked;

    public string nodeName = "";

    /// <summary>Played by whoever has this point next on his path, in place of walking there.</summary>
    public string inAnimation = "";

    public AnimationType animationPlayType;

    /// <summary>Seconds for which a bool is held.</summary>
    public int playTime;

    /// <summary>Its index in the map.</summary>
    public int ID;

    /// <summary>Where one can go from here; the way back needs an entry of its own.</summary>
    public List<int> neighbors_id = [];

    /// <summary>Nobody walks here before this area is open.</summary>
    public AreaType area;

    /// <summary>Behind the fence of a home, or where only scenes lead: only those stand here who were sent to this very point.</summary>
    public bool inside;

    /// <summary>Above 0, who is put here sits this high above the ground.</summary>
    public float seat;

    public List<WaypointData> neighbors { get; } = [];

    public WaypointType waypointType => WaypointType.Node;

    public Vector3 position { get; set; }
}
