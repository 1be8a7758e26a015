namespace Brisvale.Game;

public interface IWeightObject
{
    float Weight { get; }
}

/// <summary>Items drawn in proportion to their weights. Fill it before the first draw: the weights are read then.</summary>
public class WeightedCollection<T> where T : IWeightObject
{
    float[]? weights;

    public List<T> Collection { get; set; } = [];

    public void Init()
    {
        weights = new float[Collection.Count];
        for (var i = 0; i < weights.Length; i++) weights[i] = Collection[i].Weight;
    }

    /// <summary>Ask only while there are items.</summary>
    public T GetRandomWeightedItem() => GetRandomWeightedItem(out _);

    public T GetRandomWeightedItem(out int index)
    {
        if (weights is null or []) Init();
        index = RandFuncs.Sample(weights!);
        return Collection[index];
    }

    /// <summary>All items alike.</summary>
    public T GetRandomItem() => Collection[RandFuncs.RndRange(Collection.Count)];
}
