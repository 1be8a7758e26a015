using Match3Engine;

namespace Brisvale.Game;

/// <summary>The boxes along the main series: a small one every few levels, now and then a big one.</summary>
public sealed class MapBoxController : TallowSingleton<MapBoxController>
{
    /// <summary>By level.</summary>
    public List<MapBox> listMapBox { get; } = [];

    public void MapBoxInit()
    {
        listMapBox.Clear();
        var general = ResourceManager.GetGeneralSettings();
        var (small, big) = (general.MapBoxIntervalLevel, general.BigBoxMapBoxIntervalLevel);
        if (small <= 0) return;
        for (var level = small; level < general.MaxLevelLimit; level += small)
            listMapBox.Add(new MapBox { level = level, mapBoxType = big > 0 && level % big == 0 ? MapBoxType.Box : MapBoxType.Gift });
    }

    /// <summary>Whether a box can be opened.</summary>
    /// <param name="match3Type">With the key, the series.</param>
    /// <param name="key">Empty for the main series.</param>
    /// <param name="level">The highest that is won.</param>
    /// <param name="nextLevel">Of the nearest box beyond; −1 without one.</param>
    /// <param name="mapBoxType">Of the box that can be opened, else of that one.</param>
    public bool CheckHasUnlockBox(Match3Type match3Type, string key, int level, out int nextLevel, out MapBoxType mapBoxType)
    {
        var ready = FindReady(match3Type, key, level);
        var next = listMapBox.Find(x => x.level > level);
        nextLevel = next?.level ?? -1;
        mapBoxType = (ready ?? next)?.mapBoxType ?? MapBoxType.Gift;
        return ready is not null;
    }

    /// <summary>Opens the farthest box that is reached. Calls back after its popup, or at once without one.</summary>
    public void TryUnlockBox(Match3Type match3Type, string key, int level, Action? callback)
    {
        if (FindReady(match3Type, key, level) is not { } box)
        {
            callback?.Invoke();
            return;
        }
        box.UnlockStateInit(ResourceManager.GetMapBoxAwardSettings());
        box.ApplayAward(callback);
    }

    MapBox? FindReady(Match3Type match3Type, string key, int level) =>
        listMapBox.FindLast(x => x.match3Type == match3Type && x.key == key && x.level <= level && x.CurrentBoxState == MapBoxState.Locked);
}
