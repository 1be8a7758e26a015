namespace Brisvale.Game;

/// <summary>A name for a picture or a template. It lies below resources/AssetReferences.</summary>
public sealed class AssetReferenceSO : DataAsset
{
    public Sprite? sprite;
    public SceneObject? template;

    public EngineObject? asset => (EngineObject?)sprite ?? template;
}
