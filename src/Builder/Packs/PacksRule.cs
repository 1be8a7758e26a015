/*
 * Compares three sets of pack names: those that packs.xml and the packs' own folders make, those
 * in the built-in list, and those that the game asks for. Made and listed must agree both ways;
 * asked ones need only be made. Without a built-in list the check ends at that fault.
 */
using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Without a server the game starts from its own list: that names the packs which ship, and all that the start asks for.</summary>
sealed class PacksRule : Rule
{
    const string Settings = "resources/GeneralSettings.xml";

    public override IEnumerable<ContentError> Check()
    {
        if (ContentFiles.Read(PackPlan.File) is not { } xml) yield break;
        var general = ResourceManager.GetGeneralSettings();
        var made = PackPlan.Read(xml, ContentFiles.List("resources")).Select(plan => plan.Name).Where(name => name.Length > 0).ToList();
        if (BundleList.BuiltIn()?.ConvertAll(bundle => bundle.name) is not { } listed)
        {
            yield return new ContentError(Settings, LineOf(Settings, $"{general.bundleVersion}"), $"with this bundleVersion, the list in resources/BundlesJson has to be called bundles_{general.MajorBundleVersionInt}.json");
            yield break;
        }

        foreach (var name in listed.Except(made)) yield return Fault($"the built-in list names \"{name}\", which is no pack");
        foreach (var name in made.Except(listed)) yield return Fault($"the built-in list lacks the pack \"{name}\"");
        string[] asked = [.. BackGroundBundlesLoader.InitialBundles, .. BackGroundBundlesLoader.LaterBundles, .. general.AbBundleResourceNames];
        // Case is ignored here, unlike in the two comparisons above: asking for "Town" is fine if
        // "town" is made.
        foreach (var name in asked.Except(made, StringComparer.OrdinalIgnoreCase))
            yield return Fault($"the game asks for the pack \"{name}\", which isn't made");
        // Only the first entry counts: 400 with a MaxLevelLimit of 500 is a fault, 500 is none,
        // and an empty list passes.
        if (general.AbLevels is [var builtIn, ..] && builtIn < general.MaxLevelLimit)
            yield return Fault("AbLevels begins below MaxLevelLimit: players would wait for the server at each start");
    }

    static ContentError Fault(string text) => new(PackPlan.File, 1, text);
}
