namespace Match3Engine;

/// <summary>Keeps the colours on the board in the proportion of their weights: one that is scarce there drops more often.</summary>
public sealed class CountWeightChipset : WeightChipset
{
    readonly Dictionary<int, int> counts = [];

    /// <summary>A chip of that id has come onto the board.</summary>
    public void OnCreate(int num) => counts[num] = counts.GetValueOrDefault(num) + 1;

    public void OnDestroy(int num) => counts[num] = Math.Max(0, counts.GetValueOrDefault(num) - 1);

    public override int GetRandomChipId() =>
        Rand.Int(0, _chips.Count + _extras.Count + 1) <= _chips.Count ? GetRandomSimpleChipId() : Draw(_extras);

    public override int GetRandomSimpleChipId()
    {
        float weights = 0, onBoard = 0;
        foreach (var (num, weight) in _chips) (weights, onBoard) = (weights + weight, onBoard + counts.GetValueOrDefault(num));
        if (onBoard == 0) return Draw(_chips);
        return Draw(_chips.ConvertAll(x => x with { Weight = MathF.Max(0, 2 * x.Weight / weights - counts.GetValueOrDefault(x.Num) / onBoard) }));
    }
}
