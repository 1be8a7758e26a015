// Nothing in the game has it: an aid for scenes that are put together by hand.
namespace Brisvale.Game;

/// <summary>Puts a waypoint below itself wherever a click meets a hit area.</summary>
public sealed class WaypointCreator : Behaviour
{
    const string Blueprint = "Waypoint";

    protected override void OnTick()
    {
        if (!Pointer.Down || Camera.Main is not { } camera || Hits.Along(camera, Pointer.Position) is not { } area) return;
        var ray = camera.RayAt(Pointer.Position);
        var way = area.Transform.Position - ray.Origin;
        // A camera that looks down sees the area as a piece of ground; one that looks straight ahead, as a wall.
        var distance = ray.Direction.Y < -0.01f ? way.Y / ray.Direction.Y : Vector3.Dot(way, ray.Direction);
        Templates.Make(Blueprint, Transform).Transform.Position = ray.At(distance);
    }
}
