namespace Match3Engine;

/// <summary>Keeps the weights that a level starts with, for whoever changes them later. It draws nothing itself.</summary>
public sealed class LevelDefaultChipset : Behaviour
{
    static LevelDefaultChipset? instance;

    readonly OrderedDictionary<int, int> _chips = [];
    readonly OrderedDictionary<int, int> _extras = [];

    /// <summary>Made when there is none.</summary>
    public static LevelDefaultChipset Instance =>
        instance != null ? instance : instance = new SceneObject(nameof(LevelDefaultChipset)).Add<LevelDefaultChipset>();

    /// <summary>The next one that is asked for is empty.</summary>
    public static void Clear()
    {
        if (instance != null) Destroy(instance.Host);
        instance = null;
    }

    public void AddChip(int num, int weight) => _chips[num] = weight;

    public void AddExtraChip(int num, int weight) => _extras[num] = weight;

    public void RemoveChip(int num)
    {
        if (!_chips.Remove(num)) _extras.Remove(num);
    }

    public bool HasChip(int num) => _chips.ContainsKey(num) || _extras.ContainsKey(num);

    public List<ChipsetListItem> GetChipsets() => Copy(_chips);

    public List<ChipsetListItem> GetExtraChipsets() => Copy(_extras);

    static List<ChipsetListItem> Copy(OrderedDictionary<int, int> weights)
    {
        var copy = new List<ChipsetListItem>(weights.Count);
        foreach (var (num, weight) in weights) copy.Add(new ChipsetListItem(num, weight));
        return copy;
    }

    public readonly record struct ChipsetListItem(int colorid, int weight);
}
