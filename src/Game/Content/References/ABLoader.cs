namespace Brisvale.Game;

/// <summary>Fills an empty target with art from a bundle when it comes to life. While that isn't open the target stays as it is.</summary>
public abstract class ABLoader : Behaviour
{
    // Set by the template.
    public string bundleName = "";
    public string fullPath = "";

    protected T? Load<T>() where T : EngineObject => AssetBundlesLoader.GetAdditionResourceAsset<T>(bundleName, fullPath);
}
