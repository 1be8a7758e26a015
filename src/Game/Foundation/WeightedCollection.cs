namespace Brisvale.Game;

public interface IWeightObject
{
    float Weight { get; }
}

/// <summary>Items drawn in proportion to their weights. Fill it before the first draw: the weights are read then.</summary>
public class WeightedCollection<T> where T : IWeightObject
{
    float[]? _weights;

    public List<T> Collection { get; set; } = [];

    public void Init()
    {
        _weights = new float[Collection.Count];
        for (var i = 0; i < _weights.Length; i++) _weights[i] = Collection[i].Weight;
    }

    /// <summary>Ask only while there are items.</summary>
    public T GetRandomWeightedItem() => GetRandomWeightedItem(out _);

    public T GetRandomWeightedItem(out int index)
    {
        if (_weights is null or []) Init();
        index = RandFuncs.Sample(_weights!);
        return Collection[index];
    }

    /// <summary>All items alike.</summary>
    public T GetRandomItem() => GetRandomItem(out _);

    public T GetRandomItem(out int index) => Collection[index = RandFuncs.RndRange(Collection.Count)];
}
