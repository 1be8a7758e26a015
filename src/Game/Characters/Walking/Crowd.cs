namespace Brisvale.Game;

/// <summary>Keeps all walkers off each other's spots. Zones overlap, so their reservations alone can't.</summary>
public static class Crowd
{
    /// <summary>Two don't stand nearer than this.</summary>
    public const float Elbowroom = 0.6f;

    /// <summary>Those who have nothing to do with a scene don't stop this near to its people.</summary>
    const float StageRoom = 2.5f;

    /// <summary>Nearer than this to its people, one is in the middle of a scene.</summary>
    const float Midst = StageRoom - Elbowroom;

    /// <summary>From this far a walker begins to give way to one who stands.</summary>
    const float Approach = 1.2f;

    /// <summary>Waypoints around a place that are tried for a spot.</summary>
    const int Neighbourhood = 40;

    static readonly List<MovementController> walkers = [];

    public static IReadOnlyList<MovementController> Walkers => walkers;

    public static void Join(MovementController walker) => walkers.Add(walker);

    public static void Leave(MovementController walker) => walkers.Remove(walker);

    /// <summary>Whether one of that name is about, be it on his way out.</summary>
    public static bool Has(string characterName) => walkers.Exists(x => x.baseCharacter?.characterName == characterName);

    /// <summary>Whether the walker may stop there. One who acts in a scene minds only the others of the scene.</summary>
    public static bool IsFree(Vector3 spot, MovementController walker)
    {
        var acts = Acts(walker);
        foreach (var other in walkers)
        {
            if (other == walker || other.IsLeaving || acts && !Acts(other)) continue;
            if (Vector3.Distance(other.Spot, spot) < (acts ? Elbowroom : RoomAround(other))) return false;
        }

        return true;
    }

    /// <summary>Whether the way to that point leads into a scene. Who has no part in it stops and looks on, behind those who came first.</summary>
    public static bool MustWait(MovementController walker, Vector3 next)
    {
        if (!ActionManager.IsPlaying || walker.baseCharacter is not { IsOnStage: false }) return false;
        var here = walker.Transform.Position;
        var waits = false;
        foreach (var other in walkers)
        {
            var (acts, there) = (Acts(other), other.Transform.Position);
            if (other == walker || !acts && !other.IsLookingOn) continue;
            var distance = Vector3.Distance(here, there);
            // One who is in the middle of it doesn't stay there.
            if (acts && distance < Midst) return false;
            waits |= distance < (acts ? StageRoom : 2 * Elbowroom) && Vector3.Dot(next - here, there - here) > 0;
        }

        return waits;
    }

    /// <summary>Whether a walker without a part is in the middle of a scene, and on his way further into it.</summary>
    public static bool IsIntruding(MovementController walker, Vector3 next)
    {
        if (!ActionManager.IsPlaying || walker.baseCharacter is not { IsOnStage: false }) return false;
        var here = walker.Transform.Position;
        foreach (var other in walkers)
        {
            var there = other.Transform.Position;
            if (Acts(other) && Vector3.Distance(here, there) < Midst && Vector3.Dot(next - here, there - here) > 0) return true;
        }

        return false;
    }

    /// <summary>Out of a scene to a free waypoint, as short and as far from its people as can be; empty when there is no way.</summary>
    public static List<IWaypoint> WayOut(MovementController walker)
    {
        List<IWaypoint> way = [];
        var here = walker.Transform.Position;
        if (walker.pathfinder.OrNull()?.FindClosestNode(here) is not { } first) return way;
        var lastArea = PathfinderManager.LastOpenArea;
        Dictionary<WaypointData, WaypointData?> cameFrom = [];
        PriorityQueue<(WaypointData Point, WaypointData? From), float> open = new();
        Open(first, null, 0);
        // The nearest one may lie behind an actor.
        foreach (var point in first.neighbors) Open(point, null, 0);
        while (cameFrom.Count < Neighbourhood && open.TryDequeue(out var next, out var cost))
        {
            if (!cameFrom.TryAdd(next.Point, next.From)) continue;
            if (IsFree(next.Point.position, walker) && RoomAt(next.Point.position) >= StageRoom)
            {
                for (var step = next.Point; step is not null; step = cameFrom[step]) way.Insert(0, step);
                break;
            }

            foreach (var point in next.Point.neighbors) Open(point, next.Point, cost);
        }

        return way;

        void Open(WaypointData point, WaypointData? from, float cost)
        {
            if (point.inside || point.inAnimation.Length > 0 || point.area > lastArea && point.area > first.area) return;
            var start = from?.position ?? here;
            var length = Vector3.Distance(start, point.position);
            for (var part = 0.1f; part < 1; part += 0.2f)
            {
                var room = Math.Max(RoomAt(Vector3.Lerp(start, point.position, part)), 0.1f);
                cost += length / (room * room);
            }

            open.Enqueue((point, from), cost);
        }
    }

    /// <summary>
    /// What takes a point of a walk around whoever stands nearest to it: on the side to which it is nearer anyway, unless a house is there.
    /// The walks of a scene are timed, and stay as they are.
    /// </summary>
    public static Vector3 Detour(MovementController walker, Vector3 point, Vector3 right)
    {
        if (Acts(walker) || NearestInTheWay(walker, point) is not { } there) return Vector3.Zero;
        var aside = Vector3.Dot(point - there, right);
        if (MathF.Abs(aside) >= Elbowroom) return Vector3.Zero;
        var wanted = MathF.CopySign(Elbowroom, aside);
        if (IsBuiltOn(there + right * wanted)) wanted = -wanted;
        var closeness = Math.Min(1, (Approach - Vector3.Distance(point, there)) / (Approach - Elbowroom));
        var detour = right * (wanted - aside) * closeness;
        return IsBuiltOn(point + detour) ? Vector3.Zero : detour;
    }

    /// <summary>Whoever idles on this walker's spot goes a few steps on.</summary>
    public static void MakeRoom(MovementController walker)
    {
        for (var i = 0; i < walkers.Count; i++)
        {
            var other = walkers[i];
            if (other == walker || other.IsLeaving || Acts(other) || Vector3.Distance(other.Spot, walker.Spot) >= RoomAround(walker)) continue;
            other.baseCharacter?.CharacterAI?.BreakStage();
            if (FreeNear(other.Transform.Position, other) is { } point) other.MoveToTarget(point.position, 0, -1, deleteObj: false);
        }
    }

    /// <summary>How far that is from the nearest one who acts.</summary>
    static float RoomAt(Vector3 point)
    {
        var least = float.MaxValue;
        foreach (var other in walkers)
            if (Acts(other))
                least = Math.Min(least, Vector3.Distance(other.Transform.Position, point));
        return least;
    }

    static Vector3? NearestInTheWay(MovementController walker, Vector3 point)
    {
        Vector3? nearest = null;
        var least = Approach;
        foreach (var other in walkers)
        {
            var distance = Vector3.Distance(point, other.Transform.Position);
            if (other != walker && other.IsInTheWay && distance < least) (nearest, least) = (other.Transform.Position, distance);
        }

        return nearest;
    }

    static bool IsBuiltOn(Vector3 point) => Assets.Load<TownMap>("Town/map")?.IsBuiltOn(TownSpace.ToCell(point)) == true;

    static float RoomAround(MovementController walker) => ActionManager.IsPlaying && Acts(walker) ? StageRoom : Elbowroom;

    static bool Acts(MovementController walker) => !walker.IsLeaving && walker.baseCharacter is { IsOnStage: true };

    /// <summary>Along the ways, so that it never lies beyond a river or a fence.</summary>
    static WaypointData? FreeNear(Vector3 position, MovementController walker)
    {
        if (walker.pathfinder.OrNull()?.FindClosestNode(position) is not { } first) return null;
        List<WaypointData> around = [first];
        for (var i = 0; i < around.Count && around.Count < Neighbourhood; i++)
            around.AddRange(around[i].neighbors.FindAll(x => !around.Contains(x)));

        var lastArea = PathfinderManager.LastOpenArea;
        around.RemoveAll(x => x.inside || x.area > lastArea && x.area > first.area || !IsFree(x.position, walker));
        around.Sort((a, b) => Vector3.DistanceSquared(a.position, position).CompareTo(Vector3.DistanceSquared(b.position, position)));
        return around.Count > 0 ? around[0] : null;
    }
}
