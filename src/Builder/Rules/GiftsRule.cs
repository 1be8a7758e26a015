/*
 * Goes through the gifts of all packs and checks their texts, and for boosters also their names
 * and blueprints. Faults tells what is wrong with one gift, and Check adds the pack and its line.
 */
using System.Linq;
using Brisvale.Game;
using Gifts;

namespace Brisvale.Builder;

/// <summary>A gift has its name for the inbox, and shows the booster that it brings.</summary>
sealed class GiftsRule : Rule
{
    const string File = "resources/SettingsBundles/AllGiftsPacks.xml", Sheet = Constants.LOCALIZATION_SHEET_MATCH3;

    public override IEnumerable<ContentError> Check() =>
        from pack in ResourceManager.GetAllGiftsPack().giftsPacks
        from gift in GiftsOf(pack)
        from fault in Faults(gift)
        select new ContentError(File, LineOf(File, pack.giftsName), $"a gift of \"{pack.giftsName}\" {fault}");

    /// <summary>
    /// Packs of any other kind count as empty, so a new kind needs its own arm here to be checked.
    /// </summary>
    static IEnumerable<GiftNode> GiftsOf(BasePack pack) => pack switch
    {
        GiftsPack all => all.giftList,
        WeightedGiftsPack one => one.giftList,
        _ => [],
    };

    /// <summary>
    /// For a gift with the booster Hammer, giftName has to be "Hammer" and blueprintName
    /// "gifthammer", in small letters.
    /// </summary>
    static IEnumerable<string> Faults(GiftNode gift)
    {
        // Two counts, to reach the form for one and a form for several.
        foreach (var count in new[] { "1", "2" })
            if (Language.CurrentPf.GetPluralizedKey($"Gift.{gift.giftName}", count) is var key && !Language.Has(key, Sheet))
                yield return $"has no text \"{key}\" in the sheet \"{Sheet}\"";
        if (gift is not IBoosterGift { ValueType: var type }) yield break;
        if (gift.giftName != $"{type}") yield return $"brings the booster {type}, and is called \"{gift.giftName}\"";
        if (gift.blueprintName != $"gift{type}".ToLowerInvariant()) yield return $"brings the booster {type}, and shows \"{gift.blueprintName}\"";
    }
}
