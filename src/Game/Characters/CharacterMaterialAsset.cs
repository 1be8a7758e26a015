namespace Brisvale.Game;

/// <summary>Gives a character's picture its material when it first shows.</summary>
public sealed class CharacterMaterialAsset : Behaviour
{
    public View meshRenderer;

    /// <summary>While it isn't open, the material is the built-in one.</summary>
    public string bundleName = "";

    public string materialPath = "";

    Material? m_material;

    public void SetMeshRendererMaterial()
    {
        if (m_material == null) meshRenderer.Material = m_material = AssetBundlesLoader.Find<Material>(bundleName, materialPath);
    }

    protected override void OnEnable() => SetMeshRendererMaterial();
}
