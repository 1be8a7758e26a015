namespace Brisvale.Game;

/// <summary>Keeps all walkers off each other's spots. Zones overlap, so their reservations alone can't.</summary>
public static class Crowd
{
    /// <summary>Two don't stand nearer than this.</summary>
    public const float Elbowroom = 0.6f;

    /// <summary>Who has to be elsewhere when a scene begins is at least this far from it, out of the picture, if the open town is large enough.</summary>
    const float OutOfSight = 9;

    /// <summary>From this far a walker begins to give way to one who stands.</summary>
    const float Approach = 1.2f;

    /// <summary>Of two who stand nearer than this, aside and one before the other, one hides the other in the picture.</summary>
    const float Width = 0.6f, Depth = 2;

    /// <summary>As far as somebody steps aside.</summary>
    const float FewSteps = 9;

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
        if (!acts && ActionManager.Ground?.Holds(spot) == true) return false;
        foreach (var other in walkers)
        {
            if (other == walker || other.IsLeaving || acts && !Acts(other)) continue;
            if (Vector3.Distance(other.Spot, spot) < Elbowroom) return false;
        }

        return true;
    }

    /// <summary>Whether the way to that point leads into a scene. Who has no part in it stops and looks on, behind those who came first.</summary>
    public static bool MustWait(MovementController walker, Vector3 next)
    {
        if (ActionManager.Ground is not { } ground || Acts(walker)) return false;
        var here = walker.Transform.Position;
        var (room, ahead) = (ground.DistanceTo(here), ground.DistanceTo(here + Elbowroom * Vector3.Normalize(next - here)));
        // One whom the scene has let go gets away.
        if (room < SceneGround.Room - Elbowroom) return false;
        if (ahead < Math.Min(room, SceneGround.Room)) return true;
        foreach (var other in walkers)
        {
            var there = other.Transform.Position;
            if (other != walker && other.IsLookingOn && Vector3.Distance(here, there) < 2 * Elbowroom && Vector3.Dot(next - here, there - here) > 0) return true;
        }

        return false;
    }

    /// <summary>Where one who stops to look on neither hides anybody nor is hidden; none if he may stay, or has to.</summary>
    public static Vector3? FindOutlook(MovementController walker) => IsHidden(walker.Transform.Position, walker)
        ? FreeNear(walker.Transform.Position, walker,
            x => x.seat == 0 && Vector3.Distance(x.position, walker.Transform.Position) < FewSteps && !IsHidden(x.position, walker))?.position
        : null;

    /// <summary>Before the people of a scene appear: whoever strolls on its ground is gone, and so is who will come in from elsewhere.</summary>
    public static void Clear(SceneGround ground)
    {
        foreach (var walker in walkers)
            if (walker.IsOnFoot && !ground.Fits(walker))
                walker.Host.Get<CharacterFigure>()?.SlipAway();
    }

    /// <summary>A free waypoint of the open town where the player isn't looking.</summary>
    public static Vector3? FindElsewhere(MovementController walker)
    {
        var (best, lastArea) = ((Vector3?)null, PathfinderManager.LastOpenArea);
        var least = float.MaxValue;
        foreach (var point in walker.pathfinder.OrNull()?.Map ?? [])
        {
            if (point.inside || point.area > lastArea || point.seat > 0 || point.inAnimation.Length > 0 || !IsFree(point.position, walker)) continue;
            var room = ActionManager.Ground?.DistanceTo(point.position) ?? OutOfSight;
            var drawback = Vector3.Distance(point.position, walker.Transform.Position) + 100 * Math.Max(0, OutOfSight - room);
            if (drawback < least) (best, least) = (point.position, drawback);
        }

        return best;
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
            if (other == walker || other.IsLeaving || Acts(other) || Vector3.Distance(other.Spot, walker.Spot) >= Elbowroom) continue;
            other.baseCharacter?.CharacterAI?.BreakStage();
            if (FreeNear(other.Transform.Position, other) is { } point) other.MoveToTarget(point.position, 0, -1, deleteObj: false);
        }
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

    static bool IsHidden(Vector3 spot, MovementController walker) => walkers.Exists(other => other != walker
        && other.Stand is { } there && Vector3.Abs(there - spot) is { X: < Width, Z: < Depth });

    static bool IsBuiltOn(Vector3 point) => Assets.Load<TownMap>("Town/map")?.IsBuiltOn(TownSpace.ToCell(point)) == true;

    static bool Acts(MovementController walker) => !walker.IsLeaving && walker.baseCharacter is { IsOnStage: true };

    /// <summary>Along the ways, so that it never lies beyond a river or a fence.</summary>
    static WaypointData? FreeNear(Vector3 position, MovementController walker, Predicate<WaypointData>? willDo = null)
    {
        if (walker.pathfinder.OrNull()?.FindClosestNode(position) is not { } first) return null;
        List<WaypointData> around = [first];
        for (var i = 0; i < around.Count && around.Count < Neighbourhood; i++)
            around.AddRange(around[i].neighbors.FindAll(x => !around.Contains(x)));

        var lastArea = PathfinderManager.LastOpenArea;
        around.RemoveAll(x => x.inside || x.area > lastArea && x.area > first.area || !IsFree(x.position, walker) || willDo?.Invoke(x) == false);
        around.Sort((a, b) => Vector3.DistanceSquared(a.position, position).CompareTo(Vector3.DistanceSquared(b.position, position)));
        return around.Count > 0 ? around[0] : null;
    }
}
