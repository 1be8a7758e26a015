/*
 * Gives a puppet its data on creation unless it already has some, and only then the skin.
 */
namespace Brisvale.Game;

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
