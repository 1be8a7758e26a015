/*
 * Holds the app's content library, and makes its asset store, sounds and bundle store once each,
 * when first asked for.
 */
namespace Brisvale.Engine;

public sealed partial class App
{
    internal readonly ContentLibrary Content = new();

    AssetStore? assets;
    Sounds? sounds;
    BundleStore? bundleStore;

    internal AssetStore Assets => assets ??= new AssetStore(Platform.Graphics.Screen);
    internal Sounds Sounds => sounds ??= new Sounds();
    internal BundleStore BundleStore => bundleStore ??= new BundleStore(this);
}
