namespace Brisvale.Game;

/// <summary>Lends a view a material from a bundle of the town, for as long as it is shown.</summary>
public sealed class LocationMaterialAsset : Behaviour
{
    // Set by the template.
    public string bundleName = "";
    public View meshRenderer;
    public string materialPath = "";
    public string materialName = "";

    public void SetMeshRendererMaterial()
    {
        if (AssetBundlesLoader.HasInstance) meshRenderer.Material = AssetBundlesLoader.GetLocationAsset(bundleName, materialName, materialPath);
    }

    protected override void OnEnable() => SetMeshRendererMaterial();

    protected override void OnDisable() => meshRenderer.Material = null;
}
