/*
 * Checks the shop's products and special offers, both as they are parsed for the game and, for
 * segments and promised discounts, as raw JSON. Check joins the ordinary products with those that
 * the offers bring, since prices, keys and store ids are compared across both. The helpers yield
 * the end of a sentence about one product or offer, and At adds the file and the line of its id. A
 * FormatException on the way ends the check with a single error for the file being read.
 */
using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>The game's own products and offers can be read and bought, and each has what it takes to be shown at its place.</summary>
sealed class StoreRule : Rule
{
    const string ProductsFile = "resources/QuenmoorStoreProductsData.json";
    const string OffersFile = "resources/SpecialOffers.json";

    public override IEnumerable<ContentError> Check()
    {
        // If either asset is missing, nothing is checked and no error comes from here.
        if (Assets.Load<TextAsset>("QuenmoorStoreProductsData") is not { } bank || Assets.Load<TextAsset>("SpecialOffers") is not { } list) return [];
        // Tells the catch below which file to blame, so it has to change before the offers are
        // parsed.
        var file = ProductsFile;
        try
        {
            List<IAPMobileProduct> products = [.. JsonTree.Parse(bank.Text)?["ProductsData"]?.Items.Select(x => new IAPMobileProduct(x)) ?? []];
            // An empty list is thrown as a fault of format, so that it takes the same way out as
            // unreadable JSON.
            if (products.Count == 0) throw new FormatException("there are no \"ProductsData\"");
            file = OffersFile;
            var offers = new SpecialOffersController();
            offers.AddOffersByJson(list.Text);
            List<IAPMobileProduct> all = [.. products, .. offers.GetSpecialOffersProducts().Select(x => new IAPMobileProduct(x))];
            // Products that an offer sells in place of an ordinary one; FaultyGoods demands the
            // same goods of them. The shelf below holds what is sold side by side, and FaultyPrice
            // compares only within it.
            var replacing = all.FindAll(x => offers.All.OfType<StoreSpecialOffer>().Any(offer =>
                offer.ProductKey == x.Key && offer.LocationFlags is SpecialOfferLocation.Bank or SpecialOfferLocation.Discount));
            // Always on sale, side by side.
            var shelf = all.FindAll(x => !x.IsOfferProduct || offers.All.OfType<StoreSpecialOffer>().Any(offer =>
                offer.ProductKey == x.Key && offer.LocationFlags == SpecialOfferLocation.BankBoosters));
            // The spreads run the lazy helpers right here, inside the try. Returned as a query,
            // they would throw their FormatException at the caller, past the catch.
            return
            [
                .. all.SelectMany(x => Faults(x, all).Concat(FaultyGoods(x, all.Find(old => old.Key == x.PreviousKey), replacing.Contains(x))).Concat(FaultyPrice(x, shelf))
                    .Select(text => At(x.IsOfferProduct ? OffersFile : ProductsFile, x.Key, $"product \"{x.Key}\" {text}"))),
                .. offers.All.SelectMany(x => Faults(x).Select(text => At(OffersFile, x.Id, $"offer \"{x.Id}\" {text}"))),
                .. JsonTree.Parse(list.Text)!["data"]!["segments"]?.Items.SelectMany(CheckSegment) ?? [],
                .. JsonTree.Parse(list.Text)!["data"]!["list"]!.Items.SelectMany(offer => FaultyPromises(offer, offers, all)
                    .Select(text => At(OffersFile, offer["id"]!.Text, $"offer \"{offer["id"]!.Text}\" {text}"))),
            ];
        }
        catch (FormatException e)
        {
            return [new(file, 0, e.Message)];
        }
    }

    /// <summary>Days and dollars between which a player belongs to it: turned round, nobody ever gets its offers.</summary>
    static IEnumerable<ContentError> CheckSegment(JsonTree segment) =>
        from bounds in new[] { "reg", "ldt", "ldv", "mdv" }
        where (segment[bounds + "min"]?.Double ?? 0) > (segment[bounds + "max"]?.Double ?? 0)
        select At(OffersFile, segment["id"]!.Text, $"segment \"{segment["id"]!.Text}\" has a {bounds}min above its {bounds}max");

    /// <summary>It reaches those for whom it is, and is as much cheaper as it says.</summary>
    static IEnumerable<string> FaultyPromises(JsonTree offer, SpecialOffersController offers, List<IAPMobileProduct> all)
    {
        // An offer without "lvl" gives null, and a comparison with null is false, so it passes.
        if (offer["lvl"]?.Double > ResourceManager.GetGeneralSettings().MaxLevelLimit) yield return $"comes with level {offer["lvl"]!.Text}, and there is none";
        foreach (var segment in offer["segments"]?.Items ?? [])
            if (offers.GetSegmentById(segment.Text) is null)
                yield return $"is for the segment \"{segment.Text}\", and there is none";
        // A combined offer keeps its parts in "group"; any other is its own single part. From 10
        // to 7 dollars is 30 % cheaper, so a percent of 30 passes and 32 is reported, as more than
        // one point is too far off. A part without a percent, or with a price that can't be found,
        // is skipped.
        foreach (var part in offer["group"]?.Items ?? [offer])
            if (part["percent"] is { } percent && Price(part["previousPrice"], part["previousProductKey"]) is { } old && Price(part["price"], part["productKey"]) is { } now
                && 100 * (1 - now / old) is var cheaper
                && Math.Abs(percent.Double - cheaper) > 1)
                yield return $"says {percent.Text} %, and is {cheaper:0} % cheaper";

        // A price written in the offer goes before that of the product named by key. The result is
        // null when there is neither.
        double? Price(JsonTree? coins, JsonTree? product) => coins?.Double ?? (double?)all.Find(x => x.Key == product?["key"]?.Text)?.PriceUSD;
    }

    /// <summary>
    /// LineOf finds the first place where the id stands in quotes, or gives 0.
    /// </summary>
    static ContentError At(string file, string id, string text) => new(file, LineOf(file, id), text);

    static IEnumerable<string> Faults(IAPMobileProduct product, List<IAPMobileProduct> all)
    {
        if (product.GPKey == "" || product.IOSKey == "") yield return "lacks a store id";
        // One shared id is enough, in either store. Entries with the same key are left out here;
        // the check for two prices below looks at those.
        if (all.Find(x => x.Key != product.Key && (x.GPKey == product.GPKey || x.IOSKey == product.IOSKey)) is { } twin) yield return $"has the store id of \"{twin.Key}\"";
        if (product.GetTotalCoinsValue() <= 0) yield return "has no coins";
        if (product.PriceUSD <= 0) yield return "costs nothing";
        // Unlimited lives and boosters have limits at both ends, which are themselves allowed. For
        // other rewards only a negative amount is a fault, and 0 passes.
        foreach (var reward in product.RewardsList.Rewards)
            if (reward switch
            {
                UnlimitedLivesReward => reward.GetAmount() is < UnlimitedLivesReward.Least or > UnlimitedLivesReward.Most,
                BoosterReward => reward.GetAmount() is < BoosterReward.Least or > BoosterReward.Most,
                _ => reward.GetAmount() < 0,
            })
                yield return $"gives {reward.GetUIBlueprintName()} with the amount {reward.GetAmount()}";
        if (!product.IsOfferProduct && StorePictures.Of(product.Key) == null) yield return "has no picture";
        // Find gives the first entry with this key, so the difference is reported at the later
        // one. The product is itself in the list, so there is always a match.
        if (all.Find(x => x.Key == product.Key)!.PriceUSD != product.PriceUSD) yield return "has two prices";
        // The crossed-out product has to exist and cost strictly more; an equal price is reported
        // as well.
        if (product.PreviousKey is { } old && !all.Exists(x => x.Key == old && x.PriceUSD > product.PriceUSD)) yield return "crosses out no higher price";
    }

    /// <summary>The same goods never have two prices: an offer of them has to take the place of the ordinary product.</summary>
    static IEnumerable<string> FaultyGoods(IAPProduct product, IAPProduct? old, bool takesItsPlace)
    {
        // Two of four cases are fine: the same goods in its place, or other goods beside it. The
        // other two are named below. Without an old product there is nothing to compare.
        if (old is null || Goods(product).SetEquals(Goods(old)) == takesItsPlace) yield break;
        yield return takesItsPlace
            ? $"takes the place of \"{old.Key}\", and has other goods"
            : $"has the goods of \"{old.Key}\", which the shops go on selling at the old price";
    }

    /// <summary>
    /// A set, so the order of the rewards doesn't matter to SetEquals, nor does a reward listed
    /// twice with the same amount.
    /// </summary>
    static HashSet<(string? Kind, int Amount)> Goods(IAPProduct product) => [.. product.RewardsList.Rewards.Select(static x => (x.GetUIBlueprintName(), x.GetAmount()))];

    /// <summary>Who pays more gets more of something.</summary>
    static IEnumerable<string> FaultyPrice(IAPMobileProduct product, List<IAPMobileProduct> shelf)
    {
        // At 4.99 with 100 coins, a product is reported if another on the shelf costs 3.99 and has
        // 100 coins or more. One kind of which it alone has more, or has at all, is enough to
        // pass. Two with equal price and goods are both reported.
        if (shelf.Contains(product) && shelf.Find(other => other != product && other.PriceUSD <= product.PriceUSD && HoldsAll(other)) is { } better)
            yield return $"costs no less than \"{better.Key}\", and gives nothing more";

        bool HoldsAll(IAPMobileProduct other) => Goods(product).All(wanted => Goods(other).Any(goods => goods.Kind == wanted.Kind && goods.Amount >= wanted.Amount));
    }

    static IEnumerable<string> Faults(SpecialOffer offer)
    {
        if ((offer.OneTimePurchase || offer is CombinedSpecialOffer) && offer.OfferVersion < 1)
            yield return "needs a \"reset\", else any purchase counts as its own";
        // The place where an offer is shown decides what it needs. For the Bank nothing more is
        // checked here.
        switch (offer.LocationFlags)
        {
            case SpecialOfferLocation.StrongBox:
                // An offer without a coins reward gives null, which differs from the capacity too,
                // so it is reported.
                if (offer.RewardsList.GetCoinsReward()?.GetAmount() != Strongbox.Capacity) yield return "has other coins than the full strongbox";
                break;
            case SpecialOfferLocation.BankBoosters or SpecialOfferLocation.Discount:
                if (offer is StoreSpecialOffer pack && StorePictures.Of(pack.ProductKey) == null) yield return "has no picture";
                break;
            case not SpecialOfferLocation.Bank:
                // The order matters: window and title are named by the asset, so each step runs
                // only when the one before found what it needs.
                if (Assets.Load<SpecialOfferSO>("UI/SpecialOffer/" + offer.AssetName) is not { } look) yield return "has no asset";
                else if (Templates.Get(look.popupName)?.Get<UIBaseSpecialOfferPopup>() == null) yield return "has no window";
                else if (!Language.Has(look.titleTextKey, Constants.LOCALIZATION_SHEET_SPECIAL_OFFERS)) yield return "has no title";
                break;
        }
    }
}
