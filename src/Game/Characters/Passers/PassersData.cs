using Brisvale.Game;

namespace Passers;

/// <summary>One kind of passer-by or bird: when it comes, where, and what it does.</summary>
public sealed class PassersData : DataAsset, IWeightObject
{
    public List<ConditionNode> conditions = [];

    /// <summary>Also its template.</summary>
    public string characterName = "";

    public WeightedCollection<IdleActionData> logicCollection = new();
    public WeightedCollection<SpawnData> spawnCollection = new();

    public float Weight { get; set; } = 1;

    public bool IsAvailable() => conditions.TrueForAll(x => x.Holds());

    public bool CanGetRandomAction() => logicCollection.Collection.Count > 0;

    public IdleActionData GetRandomAction() => logicCollection.GetRandomWeightedItem();

    public SpawnData GetRandomSpawnPosition() => spawnCollection.GetRandomWeightedItem();

    /// <summary>A spawn point in an open area, drawn by weight; none when a few draws find none that is free.</summary>
    public WaypointData? DrawSpawnPoint(MovementController walker)
    {
        for (var i = 0; i < 4 * spawnCollection.Collection.Count; i++)
        {
            if (walker.pathfinder.OrNull()?.Named(GetRandomSpawnPosition().name) is { } point && point.area <= PathfinderManager.LastOpenArea &&
                Crowd.IsFree(point.position, walker))
                return point;
        }

        return null;
    }

    /// <summary>The name of an idle asset.</summary>
    public sealed class IdleActionData : IWeightObject
    {
        public string name = "";

        public float Weight { get; set; } = 1;
    }

    /// <summary>The name of a waypoint.</summary>
    public sealed class SpawnData : IWeightObject
    {
        public string name = "";

        public float Weight { get; set; } = 1;
    }
}
