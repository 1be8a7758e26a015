using Match3Engine;

namespace Brisvale.Game;

/// <summary>Which areas of the valley are open, and which level opens the next.</summary>
public sealed class AreaController : TallowSingleton<AreaController>
{
    public readonly List<AreaItem> listAreaItem = [];

    /// <summary>The list was built from the record.</summary>
    public readonly Signal OnListed = new();

    /// <summary>An area opened just now, before the player's eyes.</summary>
    public readonly Signal<AreaType> OnOpened = new();

    bool init;

    public bool IsOpen(AreaType area)
    {
        foreach (var item in listAreaItem)
            if (item.areaType == area && item.CurrentAreaState == AreaState.Opend)
                return true;
        return false;
    }

    /// <summary>Builds the list, once.</summary>
    public void UnlockAreaInit()
    {
        if (init) return;
        init = true;
        listAreaItem.Clear();
        foreach (var point in ResourceManager.GetAreaUnlockSettings()?.AreaUnlockPoints ?? [])
        {
            listAreaItem.Add(new AreaItem(point));
            listAreaItem[^1].UnlockAreaInit();
        }

        OnListed.Raise();
    }

    public void ResetArea()
    {
        init = false;
        UnlockAreaInit();
    }

    /// <param name="currentLevel">Of the main series.</param>
    /// <param name="forward">The last level up to it that opens an area; at least 1.</param>
    /// <param name="next">The first one above it, or −1.</param>
    public void GetUnLockLevel(int currentLevel, out int forward, out int next)
    {
        UnlockAreaInit();
        (forward, next) = (1, -1);
        foreach (var item in listAreaItem)
        {
            if (item.Level <= currentLevel) forward = Math.Max(forward, item.Level);
            else if (next < 0 || item.Level < next) next = item.Level;
        }
    }

    /// <summary>The closed area that opens at exactly this level, if there is one.</summary>
    public AreaItem? ChekcUnlockArea(Match3Type match3Type, string key, int level)
    {
        UnlockAreaInit();
        return listAreaItem.Find(x => x.WaitsFor(match3Type, key, level));
    }

    public void TryUnlockArea(Match3Type match3Type, string key, int level)
    {
        while (ChekcUnlockArea(match3Type, key, level) is { } area)
        {
            area.UnlockArea();
            OnOpened.Raise(area.areaType);
        }
    }
}
