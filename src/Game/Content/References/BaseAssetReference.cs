namespace Brisvale.Game;

/// <summary>Names a piece of art that its object gets when somebody asks for it, instead of holding it from the start.</summary>
public abstract class BaseAssetReference : Behaviour
{
    /// <summary>Only built-in art can be named so: one with a bundle gives nothing.</summary>
    public struct RefInfo
    {
        public string? bundleName;

        /// <summary>A file below "AssetReferences".</summary>
        public string? assetName;
    }

    // Set by the template.
    public RefInfo MainInfo;

    public abstract void LoadObject();

    protected static T? GetAssetObject<T>(RefInfo refInfo) where T : EngineObject =>
        string.IsNullOrEmpty(refInfo.bundleName) && !string.IsNullOrEmpty(refInfo.assetName) ? ResourceManager.GetAssetByReference<T>(refInfo.assetName) : null;
}
