// Nothing in the game has it: an aid for scenes that are put together by hand.
namespace Brisvale.Game;

/// <summary>Gives all labels below it one font, and then removes itself.</summary>
public sealed class FontResetTools : Behaviour
{
    // Set by the template.
    public Font FontAsset;

    /// <summary>A label gets the one that is named like its old font, else the first.</summary>
    public Material[] FontAssetMaterials = [];

    public void ResetFont()
    {
        List<Label> labels = [];
        Host.FindAll(labels, inactive: true);
        foreach (var label in labels.FindAll(x => x.Font.Name != FontAsset.Name))
        {
            Log.Info($"{label.Name}: {label.Font.Name} is now {FontAsset.Name}");
            (label.FontMaterial, label.Font) = (GetMaterialByName(label.Font.Name), FontAsset);
        }

        DestroyNow(this);
    }

    /// <summary>None without materials.</summary>
    public Material? GetMaterialByName(string name)
    {
        if (Array.Find(FontAssetMaterials, x => x.Name == name) is { } found) return found;
        if (FontAssetMaterials is not [var first, ..]) return null;
        Log.Warning($"There is no material {name}; {first.Name} stands in");
        return first;
    }
}
