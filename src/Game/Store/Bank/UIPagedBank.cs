namespace Brisvale.Game;

/// <summary>A bank whose pages lie side by side: offers, then packs, then coins.</summary>
public abstract class UIPagedBank : UIShopWindow
{
    // Set by the template.
    public UIScrollRectBank scrollRect;

    /// <summary>Where packs have a page of their own.</summary>
    public UIPacksContainer? packsContainer;

    public Button offersTabButton;
    public Button packsTabButton;
    public Button coinsTabButton;

    /// <summary>1 or 0.</summary>
    public int PacksPages => packsContainer != null && !packsContainer.IsEmpty() ? 1 : 0;

    public int OfferPages => scrollRect.GetSize() - 1 - PacksPages;

    /// <summary>A single page needs no tab.</summary>
    public void UpdateTabs()
    {
        offersTabButton.Host.SetActive(OfferPages > 0);
        packsTabButton.Host.SetActive(PacksPages > 0);
        coinsTabButton.Host.SetActive(scrollRect.GetSize() > 1);
    }

    /// <summary>Counts the pages and shows the coins, for which most players come.</summary>
    public void ResetPages()
    {
        scrollRect.Init();
        scrollRect.SetLast(immediately: true);
    }
}
