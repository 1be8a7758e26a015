namespace Brisvale.Game;

/// <summary>Lends a view a material from a bundle of the town, for as long as it is shown.</summary>
public sealed class LocationMaterialAsset : Behaviour
{
    // Set by the template.
    public string bundleName = "";
    public View meshRenderer;
    public string materialPath = "";
    public string materialName = "";

    protected override void OnEnable() => meshRenderer.Material = AssetBundlesLoader.GetResourceAsset<Material>(bundleName, materialPath, materialName);

    protected override void OnDisable() => meshRenderer.Material = null;
}
