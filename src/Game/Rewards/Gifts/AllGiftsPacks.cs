/*
 * Finds a pack by name in a dictionary that the first lookup builds from the list; later changes
 * to the list aren't seen.
 */
namespace Gifts;

public sealed class AllGiftsPacks : DataAsset
{
    public List<BasePack> giftsPacks = [];

    Dictionary<string, BasePack>? gifts;

    /// <summary>Letter case counts.</summary>
    public BasePack? GetPack(string key) => (gifts ??= ByName()).GetValueOrDefault(key);

    Dictionary<string, BasePack> ByName()
    {
        var packs = new Dictionary<string, BasePack>();
        // Of two packs with the same name, the first stays.
        foreach (var pack in giftsPacks)
            if (pack != null)
                packs.TryAdd(pack.giftsName, pack);
        return packs;
    }
}
