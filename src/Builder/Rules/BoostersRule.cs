using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>A booster that a level brings has all that its windows show.</summary>
sealed class BoostersRule : Rule
{
    const string File = "resources/SettingsBundles/BoosterSettings.xml", Icons = "UI/Match3/Boosters/", Sheet = Constants.LOCALIZATION_SHEET_MATCH3;

    static BoostersSettings? Settings => AssetBundlesLoader.GetBoosterSettings(null, "BoosterSettings");

    public override IEnumerable<ContentError> Check() =>
        from item in Settings?.boosterItems.Where(item => item.autoReward) ?? []
        from lack in Lacks(item)
        select new ContentError(File, LineOf(File, $"{item.type}"), $"booster {item.type} has no {lack}");

    static IEnumerable<string> Lacks(BoosterItem item)
    {
        // Each of these levels gives one.
        if (Settings!.IsNewBoosterUnlocked(item.minMatch3Level, out var given) && given != item.type) yield return $"level of its own: {given} comes with level {item.minMatch3Level}";
        if (!Assets.Has<Sprite>($"icons/booster-{item.type}")) yield return $"picture \"icons/booster-{item.type}\"";
        if (!Assets.Has<SceneObject>(Icons + item.blueprintReference)) yield return $"template \"resources/{Icons}{item.blueprintReference}\"";
        foreach (var key in new[] { $"Gift.{item.type}", $"GiftText.{item.type}" })
            if (!Language.Has(key, Sheet))
                yield return $"text \"{key}\" in the sheet \"{Sheet}\"";
        if (item.price.Count == 0) yield return "price";
    }
}
