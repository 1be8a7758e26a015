namespace Match3Engine;

/// <summary>Decides which chip drops next.</summary>
public static class ChipSet
{
    static IChipset chooser = new DynChipsetForRound();

    /// <summary>Registers a colour of the level.</summary>
    public static void AddChip(int num, int probability) => chooser.AddChip(num, probability);

    /// <summary>Registers another kind with its chance in percent.</summary>
    public static void AddExtraChip(int num, int probability) => chooser.AddExtraChip(num, probability);

    public static void RemoveChip(int num) => chooser.RemoveChip(num);

    public static bool HasChip(int num) => chooser.HasChip(num);

    /// <param name="other">Chooses in place of the drop rates, until the next call.</param>
    public static void Clear(IChipset? other = null) => chooser = other ?? new DynChipsetForRound();

    // For a chooser that counts the board.
    public static void OnCreate(int num) => (chooser as CountWeightChipset)?.OnCreate(num);

    public static void OnDestroy(int num) => (chooser as CountWeightChipset)?.OnDestroy(num);

    /// <summary>A colour, or one of the other kinds that may drop now.</summary>
    public static int GetRandomChipId() => chooser.GetRandomChipId();

    /// <summary>A colour.</summary>
    public static int GetRandomSimpleChipId() => chooser.GetRandomSimpleChipId();
}
