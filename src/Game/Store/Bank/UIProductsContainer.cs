/*
 * Passes each available product of the store to Show, identified by its product key.
 */
namespace Brisvale.Game;

public sealed class UIProductsContainer : UIContainer<UIProduct, IAPProduct>
{
    public override string GetKey(IAPProduct origin) => origin.Key;

    public void UpdateContainer()
    {
        foreach (var product in IapController.Instance.GetAvaliableProducts()) Show(product);
    }
}
