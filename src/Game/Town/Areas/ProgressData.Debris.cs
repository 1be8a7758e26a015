namespace Brisvale.Game;

/// <summary>The pieces of the current area's thing.</summary>
public sealed partial class ProgressData
{
    /// <summary>A level of the main series is won for the first time, and the next isn't open yet: it may bring a piece, or mend the thing.</summary>
    public void WinDebris(int level)
    {
        if (ResourceManager.GetDebrisDataBase() is { } pieces && pieces.IsInArea(level))
            AddDebris(pieces.GetDebrisChipId(level));

        if (ResourceManager.GetDialogueResource()?.CanICombine(level, StartOrEnd.End) != true) return;
        ClearDebris();
        PropCount++;
    }
}
