/*
 * Asks the bundle for a sprite on creation, only if the picture has none.
 */
namespace Brisvale.Game;

public sealed class ABLoaderTexture : ABLoader
{
    public Picture target;

    protected override void OnCreate() => target.Sprite ??= Load<Sprite>();
}
