using Match3Level;

namespace Match3Engine;

/// <summary>Pieces of a map lie under the grass. Each is found when no grass is left over it.</summary>
public sealed class TreasureMapMiniLogic : LevelMiniLogic
{
    List<Behaviour> maps = [];
    List<Behaviour> grass = [];
    int _prevGrassCount;
    int _debrisID;
    int _needCount;

    public override bool IsComplete => maps.Count == 0;

    public override void Initialize(FieldData data)
    {
        _debrisID = data.hiddenFragments[0].debrisID;
        maps = FieldAssistant.main.ForceCachedItemsList(typeof(TreasureMap));
        grass = FieldAssistant.main.ForceCachedItemsList(typeof(Grass));
        _needCount = maps.Count;
    }

    public override CollectingTask? MakeTask() =>
        _needCount > 0 ? new TreasureMapPanelCollectingTask(_debrisID, _needCount) : null;

    protected override void OnTick()
    {
        if (!SessionAssistant.IsPlaying || grass.Count == _prevGrassCount) return;
        _prevGrassCount = grass.Count;
        for (var i = maps.Count - 1; i >= 0; i--)
            if (maps[i] is TreasureMap map && map.GetGrass().Count == 0)
                Collect(map);
    }

    void Collect(TreasureMap map)
    {
        map.Crush();
        // From now on it counts as found.
        FieldAssistant.main.RemoveCachedItem(map);
        var scale = map.size switch { 0 or 1 => 0.5f, 2 => 0.25f, 3 => 0.15f, _ => 1 };
        if (!Tell.Goal(map, _debrisID, upScale: scale)) Destroy(map.Host);
    }
}
