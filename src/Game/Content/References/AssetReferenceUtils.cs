namespace Brisvale.Game;

public static class AssetReferenceUtils
{
    /// <summary>Gives the object and all below it the art and text styles that they name, also those that are switched off.</summary>
    public static void LoadAssets(SceneObject go)
    {
        var references = new List<BaseAssetReference>();
        go.FindAll(references, inactive: true);
        foreach (var reference in references) reference.LoadObject();
        var styles = new List<TextStyleComponent>();
        go.FindAll(styles, inactive: true);
        foreach (var style in styles) style.ApplyStyle();
    }
}
