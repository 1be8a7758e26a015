namespace Brisvale.Game;

/// <summary>Another form of the bank, with one page for all packs and one for all coins. No button leads here.</summary>
public sealed class UIBankPopup : UIPagedBank
{
    // Set by the template.
    public UIProductsContainer productsContainer;

    protected override void Fill()
    {
        productsContainer.UpdateContainer();
        if (packsContainer != null) packsContainer.UpdateContainer();
        ResetPages();
    }
}
