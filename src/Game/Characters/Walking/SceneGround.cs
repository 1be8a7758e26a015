namespace Brisvale.Game;

/// <summary>The ground of a cutscene, from its first picture to its end: where its people will stand, and their ways. Nobody else has business there.</summary>
public sealed class SceneGround
{
    /// <summary>To each side of its people.</summary>
    public const float Room = 2.5f;

    readonly List<Vector3> points = [];
    readonly List<IWaypoint> way = [];

    /// <summary>By their names: where they are when it opens, and where they were last.</summary>
    readonly Dictionary<string, (Vector3? First, Vector3 Last)> places = [];

    bool isOpening;

    static WaypointPathfinder? Ways => PathfinderManager.ZonePathfinder(PathfinderManager.WaypointsZone.Quests);

    /// <summary>Takes what the scenes in this queue are going to need.</summary>
    public void Take(List<ActionStage> queue)
    {
        Release();
        isOpening = true;
        foreach (var stage in queue)
        {
            foreach (var action in stage.ActionQueue)
            {
                action.Claim(this);
                isOpening &= action.DoNotWaitForFinish || action is ActionShowCutScene;
            }
        }
    }

    public void Release()
    {
        points.Clear();
        places.Clear();
    }

    /// <summary>Somebody appears at that waypoint, or else at that spot.</summary>
    public void Add(string name, string place, Vector3 spot) => Add(name, Ways?.Named(place)?.position ?? spot);

    /// <summary>Somebody walks there from where he was last.</summary>
    public void AddWay(string name, Vector3 goal)
    {
        if (places.TryGetValue(name, out var known) && Ways?.TryFindPath(known.Last, goal, way, ignoreLock: true) == true)
            foreach (var point in way)
                points.Add(point.position);
        Add(name, goal);
    }

    public bool Holds(Vector3 point) => DistanceTo(point) < Room;

    /// <summary>Half as far for a point nearer to the player: one who stands before somebody hides him from further off.</summary>
    public float DistanceTo(Vector3 point)
    {
        var least = float.MaxValue;
        foreach (var spot in points)
        {
            var gap = spot - point;
            if (gap.Z > 0) gap.Z /= 2;
            least = Math.Min(least, gap.Length());
        }

        return least;
    }

    /// <summary>Whether he stands where the scene opens with him, or out of its way if it has no part for him.</summary>
    public bool Fits(MovementController walker) => places.TryGetValue(walker.baseCharacter?.characterName ?? "", out var known)
        ? known.First is { } first && Vector3.Distance(first, walker.Spot) < Crowd.Elbowroom
        : !Holds(walker.Transform.Position);

    void Add(string name, Vector3 spot)
    {
        places[name] = (places.TryGetValue(name, out var known) ? known.First : isOpening ? spot : null, spot);
        points.Add(spot);
    }
}
