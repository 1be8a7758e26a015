/*
 * Checks that whatever a booster needs is there and fits together: table entry, price, level,
 * texts, picture, templates and lesson. Lacks gathers what one type is missing as pairs of place
 * and words, with the help of FindLooks and FindTwin, and Check turns them into errors. Two
 * further checks go over the offers after losses and the gifts for wins in a row. The booster
 * settings, loaded once with the rule, are shared by nearly all of this.
 */
using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Each booster has all that the others have. What one still lacks is named, with the place for it. And a row of wins gives what a level can take.</summary>
sealed class BoostersRule : Rule
{
    const string Table = "src/Game/Store/Booster.cs", Texts = "resources/Languages/EN_Match3.xml";
    const string Prices = "resources/SettingsBundles/BoosterSettings.xml", Streak = "resources/SettingsBundles/WinningStreakAwardSettings.xml";
    const string Cards = "templates/ui/level-windows/start.xml", Bag = "templates/ui/rewards/bag.xml", Views = "templates/ui/rewards/views.xml";
    const string Offers = "resources/SettingsBundles/LevelBoostersSettingsPack.xml";
    const string Icons = "UI/Match3/Boosters/";

    /// <summary>
    /// Without the settings an empty set stands in, so that the rule doesn't stop at null.
    /// </summary>
    readonly BoostersSettings settings = AssetBundlesLoader.GetBoosterSettings(null, "BoosterSettings") ?? new();

    /// <summary>
    /// A type behind OrangeLighting counts at once, so a new enum member without anything else
    /// already gets its list of lacks. Of the offers, the unlock level is compared only in the
    /// series with the empty key: a booster that comes with level 30 is a fault at level 20 there,
    /// but not at 30. In other series only a missing table entry counts.
    /// </summary>
    public override IEnumerable<ContentError> Check() =>
        Enum.GetValues<BoosterType>().Where(IsForPlayers)
            .SelectMany(type => Lacks(type).Select(x => new ContentError(x.Place, LineOf(x.Place, $"{type}"), $"booster {type} {x.Lack}")))
            .Concat(CheckOffers())
            .Concat(CheckStreak());

    /// <summary>The others only lie on the board or come in an offer there, and the last of them is the bottle.</summary>
    bool IsForPlayers(BoosterType type) => type > BoosterType.OrangeLighting || Booster.Of(type) is not null || settings.GetBoosterItem(type) is { autoReward: true };

    /// <summary>
    /// Goes on after each lack, so that one run names them all. Without a table entry only the
    /// questions about that entry are skipped, as the rest goes by the type.
    /// </summary>
    IEnumerable<(string Place, string Lack)> Lacks(BoosterType type)
    {
        var booster = Booster.Of(type);
        if (booster is null) yield return (Table, "has no entry in the table");
        else
        {
            if (booster.Lays.Length == 0 && type != BoosterType.Hammer) yield return (Table, "does nothing: Lays is empty");
            if (FindTwin(booster) is { } twin) yield return (Table, $"needs a ReportId and a Product of its own, not those of {twin}");
        }

        // When two boosters have the same minMatch3Level, say 12, the settings give one type for
        // that level, and the booster that isn't given is named here. That is asked only where
        // autoReward is set.
        if (settings.GetBoosterItem(type) is not { } item) yield return (Prices, "isn't listed, so it has no price and no level that brings it");
        else
        {
            // Each of these levels gives one.
            if (!item.autoReward) yield return (Prices, "comes with no level: autoReward isn't set");
            else if (settings.IsNewBoosterUnlocked(item.minMatch3Level, out var given) && given != type)
                yield return (Prices, $"has no level of its own: {given} comes with level {item.minMatch3Level}");
            // Prices and discounts have to be equal in number: three prices with two discounts are
            // a fault. An empty price list is told by itself.
            if (item.price.Count == 0) yield return (Prices, "has no price");
            else if (item.price.Count != item.discount.Count) yield return (Prices, $"has {item.price.Count} prices, and {item.discount.Count} discounts");
        }

        foreach (var key in new[] { $"Gift.{type}", $"GiftText.{type}" })
            if (!Language.Has(key, Constants.LOCALIZATION_SHEET_MATCH3))
                yield return (Texts, $"has no text \"{key}\"");
        var picture = $"icons/booster-{type}";
        // Remembered, so that a missing picture is told once and not again for each view that
        // can't show it.
        var isDrawn = Assets.Has<Sprite>(picture);
        if (!isDrawn) yield return ("pictures/icons", $"has no picture \"booster-{type}\"");
        // Exactly one find is right, and only then is found[0] looked into. One Picture with the
        // booster's sprite anywhere among its parts is enough.
        foreach (var (place, what, found) in FindLooks(type))
            if (found.Count != 1) yield return (place, $"has {(found.Count == 0 ? "no" : "more than one")} {what}");
            else if (isDrawn && !FindAll<Engine.Picture>(found[0]).Exists(x => x.Sprite?.Name == picture)) yield return (place, $"has another picture than \"{picture}\" on its {what}");
        // A missing lesson, one without the component and one for another booster all make this
        // comparison unequal, so one message covers the three.
        var lesson = FUEController.GetUnlockBoosterFUEKey(type);
        if (UIGameFUEWindow.GetFUE(lesson)?.Get<UIFUEObjectUnlockBooster>()?.boosterType != type)
            yield return ($"templates/FUEBlueprints/{lesson}.xml", "has no lesson, as a UIFUEObjectUnlockBooster with its boosterType");
    }

    /// <summary>Where players see it, once each.</summary>
    IEnumerable<(string Place, string What, List<SceneObject> Found)> FindLooks(BoosterType type)
    {
        // Without settings there is no blueprint name to look for, and Lacks has told that
        // already.
        if (settings.GetBoosterItem(type) is { } item)
            yield return (Prices, $"template \"resources/{Icons}{item.blueprintReference}\"", Assets.Load<SceneObject>(Icons + item.blueprintReference) is { } icon ? [icon] : []);
        // The reward itself gives the names of its two views, so this check follows when they are
        // changed there.
        var reward = new BoosterReward(type, 1);
        foreach (var name in new[] { reward.GetUIBlueprintName(), reward.GetUIBlueprintNameLightEffect() }.Select(name => $"{Constants.PATH_TO_UI_REWARD_BLUEPRINTS}/{name}"))
            yield return (Views, $"template \"{name}\"", Templates.Get(name) is { } view ? [view] : []);
        if (type != BoosterType.Hammer)
            yield return (Cards, "card before a level", [.. FindAll<UIBoosterElement>(Templates.Get("WindowLevelStart")).Where(x => x.boosterType == type).Select(x => x.Host)]);
        yield return (Bag, "place in the bag", [.. FindAll<UIBagItem>(Templates.Get("WindowBackPack")).Where(x => x.boosterType == type).Select(x => x.Host)]);
    }

    /// <summary>
    /// Parts that are switched off are found too. A missing template gives an empty list, which
    /// Lacks then reports as "no" card or place.
    /// </summary>
    static List<T> FindAll<T>(SceneObject? top) where T : Behaviour
    {
        var parts = new List<T>();
        top?.FindAll(parts, inactive: true);
        return parts;
    }

    /// <summary>Whose numbers the reports would take it for.</summary>
    static string? FindTwin(Booster booster)
    {
        // Other table entries come first, then the constants: where X_ID holds this product's id,
        // X must hold its name, or else X is returned as the twin. Fields with that prefix and
        // ending have to be const, since GetRawConstantValue throws on others.
        if (Array.Find(Booster.All, x => x != booster && (x.ReportId == booster.ReportId || x.Product.Id == booster.Product.Id)) is { } twin) return $"{twin.Type}";
        const string Ids = "_ID";
        return typeof(AnalyticsConstants).GetFields()
            .Where(x => x.Name.StartsWith("Plover_PRODUCT_") && x.Name.EndsWith(Ids) && booster.Product.Id.Equals(x.GetRawConstantValue()))
            .Select(x => x.Name[..^Ids.Length]).FirstOrDefault(name => booster.Product.Name != typeof(AnalyticsConstants).GetField(name)?.GetRawConstantValue() as string);
    }

    /// <summary>Whoever keeps losing can only buy what they can take along.</summary>
    IEnumerable<ContentError> CheckOffers() =>
        from series in ResourceManager.GetLevelBoosterSettings()?.levelBoosterSettingsList ?? []
        from offer in series.value
        where offer is { byDefault: false, randomBooster: false }
            && (Booster.Of(offer.boosterType) is null || series.key == "" && settings.GetBoosterItem(offer.boosterType)?.minMatch3Level > offer.level)
        select new ContentError(Offers, LineOf(Offers, $"{offer.level}"), $"level {offer.level} offers {offer.boosterType} after losses, which nobody can have there");

    /// <summary>Coins, lives and some boosters would be a gift of nothing there.</summary>
    static IEnumerable<ContentError> CheckStreak() =>
        from step in ResourceManager.GetWinningStreakAwardSettings().ListWinningStreakAward.Index()
        from gift in step.Item.listAward
        let alone = new WinningStreakAwardSettings { ListWinningStreakAward = [new() { listAward = [gift] }] }
        where alone.GetExtraBundleMoveCount(1) == 0
        select new ContentError(Streak, 0, $"{step.Index + 1} wins in a row give nothing with {Describe(gift)}: a level takes moves, bombs, rainbows and hammers");

    /// <summary>
    /// Names the gift for CheckStreak, which tries each one alone in a streak of a single step:
    /// counted together, a useful gift would hide one that adds 0.
    /// </summary>
    static string Describe(Gifts.GiftNode gift) => gift is Gifts.IBoosterGift booster ? $"the booster {booster.ValueType}" : $"a {gift.GetType().Name}";
}
