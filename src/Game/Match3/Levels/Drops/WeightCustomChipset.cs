namespace Match3Engine;

/// <summary>Extra kinds come by their chance in percent; else a colour comes by its weight.</summary>
public sealed class WeightCustomChipset : WeightChipset
{
    /// <summary>A weight below 1 counts as 100.</summary>
    public override void AddChip(int num, int weight) => base.AddChip(num, weight < 1 ? 100 : weight);

    public override int GetRandomChipId()
    {
        _extras.Sort((a, b) => a.Weight.CompareTo(b.Weight));
        var left = Rand.Unit() * 100;
        foreach (var extra in _extras)
            if ((left -= extra.Weight) <= 0)
                return extra.Num;
        return GetRandomSimpleChipId();
    }
}
