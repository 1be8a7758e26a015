namespace Brisvale.Game;

/// <summary>A waypoint as an object of a scene, to be baked by an <see cref="EditorWaypointPathfinder"/> above it.</summary>
public sealed class WaypointNode : Behaviour, IWaypoint
{
    public string nodeName = "";
    public string inAnimation = "";
    public WaypointData.AnimationType animationPlayType = WaypointData.AnimationType.Trigger;
    public int playTime = 1;
    public List<WaypointNode> neighbors = [];

    public WaypointType waypointType => WaypointType.Node;

    public Vector3 position
    {
        get => Transform.Position;
        set => Transform.Position = value;
    }
}
