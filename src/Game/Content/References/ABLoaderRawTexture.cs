namespace Brisvale.Game;

/// <summary>Only when it is told to.</summary>
public sealed class ABLoaderRawTexture : ABLoader
{
    public Picture target;

    public void StartLoad() => target.Texture ??= Load<Texture>();
}
