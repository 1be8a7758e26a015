namespace Brisvale.Game;

/// <summary>Fills an empty target with art from a bundle when it comes to life. While that isn't open the target stays as it is.</summary>
public abstract class ABLoader : Behaviour
{
    // Set by the template.
    public string bundleName = "";
    public string fullPath = "";

    protected T? Load<T>() where T : EngineObject => AssetBundlesLoader.GetAdditionResourceAsset<T>(bundleName, fullPath);
}

public sealed class ABLoaderTexture : ABLoader
{
    public Picture target;

    protected override void OnCreate() => target.Sprite ??= Load<Sprite>();
}

/// <summary>Only when it is told to.</summary>
public sealed class ABLoaderRawTexture : ABLoader
{
    public Picture target;

    public void StartLoad() => target.Texture ??= Load<Texture>();
}

public sealed class ABLoaderSkeleton : ABLoader
{
    public UiPuppet target;
    public string initSkin = "";

    protected override void OnCreate()
    {
        if (target.Data != null || Load<PuppetData>() is not { } data) return;
        target.Data = data;
        if (initSkin.Length > 0) target.SetSkin(initSkin);
    }
}

public sealed class ABLoaderSkeletonAnim : ABLoader
{
    public Puppet target;
    public string initSkin = "";

    protected override void OnCreate()
    {
        if (target.Data != null || Load<PuppetData>() is not { } data) return;
        target.Data = data;
        if (initSkin.Length > 0) target.SetSkin(initSkin);
    }
}
