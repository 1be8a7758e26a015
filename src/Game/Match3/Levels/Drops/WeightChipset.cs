/*
 * Holds two weighted lists, filled through the Add methods, and draws an id by sampling the
 * weights for an index into the same list. Subclasses override the draws but share the lists.
 */
using Brisvale.Game;

namespace Match3Engine;

/// <summary>Colours and extra kinds compete in one draw, each by its weight.</summary>
public class WeightChipset : IChipset
{
    protected readonly List<Item> _chips = [];
    protected readonly List<Item> _extras = [];

    public virtual void AddChip(int num, int weight) => Set(_chips, num, weight);

    public void AddExtraChip(int num, int weight) => Set(_extras, num, weight);

    public void RemoveChip(int num)
    {
        // An id in both lists loses only its colour entry; a second call removes the extra.
        if (_chips.RemoveAll(x => x.Num == num) == 0) _extras.RemoveAll(x => x.Num == num);
    }

    public bool HasChip(int num) => _chips.Exists(x => x.Num == num) || _extras.Exists(x => x.Num == num);

    /// <summary>
    /// With colours at 100 and 100 and an extra at 50, the extra has 50 of 250, one draw in five.
    /// </summary>
    public virtual int GetRandomChipId() => Draw([.. _chips, .. _extras]);

    public virtual int GetRandomSimpleChipId() => Draw(_chips);

    /// <summary>0 when there is nothing to draw.</summary>
    protected static int Draw(List<Item> items) => items.Count == 0 ? 0 : items[RandFuncs.Sample(items.ConvertAll(x => x.Weight))].Num;

    static void Set(List<Item> items, int num, int weight)
    {
        // Keeps one entry per id, so adding again replaces the weight instead of raising the odds.
        var known = items.FindIndex(x => x.Num == num);
        if (known >= 0) items[known] = new Item(num, weight);
        else items.Add(new Item(num, weight));
    }

    /// <summary>
    /// Weight is a float because CountWeightChipset draws from copies with fractional weights.
    /// </summary>
    protected readonly record struct Item(int Num, float Weight);
}
