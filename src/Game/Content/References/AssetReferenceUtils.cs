namespace Brisvale.Game;

public static class AssetReferenceUtils
{
    /// <summary>A living copy of a template from a bundle, with the art that it names.</summary>
    public static T Copy<T>(T template, Transform? parent = null) where T : Component
    {
        var copy = EngineObject.Clone(template, parent);
        LoadAssets(copy.Host);
        return copy;
    }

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
