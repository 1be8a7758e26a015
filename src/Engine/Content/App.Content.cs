namespace Brisvale.Engine;

public sealed partial class App
{
    internal readonly ContentLibrary Content = new();

    AssetStore? assets;
    Sounds? sounds;

    internal AssetStore Assets => assets ??= new AssetStore(Platform.Graphics.Screen);
    internal Sounds Sounds => sounds ??= new Sounds();
}
