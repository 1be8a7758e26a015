/*
 * Passes each pack that shops list to Show, then hides its host if still empty.
 */
namespace Brisvale.Game;

public sealed class UIPacksContainer : UIContainer<UIPack, IAPProduct>
{
    public override string GetKey(IAPProduct origin) => origin.Key;

    public void UpdateContainer()
    {
        foreach (var pack in UIShopWindow.Packs()) Show(pack);
        Host.SetActive(!IsEmpty());
    }
}
