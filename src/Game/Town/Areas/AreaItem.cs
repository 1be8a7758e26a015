using Match3Engine;

namespace Brisvale.Game;

public enum AreaState
{
    Locked = 0,
    Opend = 1,
}

/// <summary>An area and whether it is open. The record has the truth; this follows it.</summary>
public sealed class AreaItem(AreaUnlockPoint point)
{
    public readonly AreaType areaType = point.areaType;
    public readonly Match3Type Match3Type = point.match3Type;
    public readonly string Key = point.key;
    public readonly int Level = point.Level;

    public AreaState CurrentAreaState { get; private set; }

    static ProgressData Progress => StorageController.Instance!.Progress;

    /// <summary>One whose level was reached is open, also when nobody has been told.</summary>
    public void UnlockAreaInit()
    {
        CurrentAreaState = AreaState.Locked;
        if (Progress.MaxMatch3Level >= Level || Progress.ListOpenedArea.Contains(areaType.ToString())) UnlockArea();
    }

    public void UnlockArea()
    {
        CurrentAreaState = AreaState.Opend;
        if (!Progress.ListOpenedArea.Contains(areaType.ToString())) Progress.ListOpenedArea.Add(areaType.ToString());
    }

    public bool WaitsFor(Match3Type type, string key, int level) => CurrentAreaState == AreaState.Locked && Match3Type == type && Key == key && Level == level;
}
