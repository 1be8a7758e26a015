using Shop;

namespace Brisvale.Game;

/// <summary>The cards of a shelf, a few to a page.</summary>
public sealed class UIScrollRectShop : UIScrollRect
{
    // Set by the template.
    public int pageSize = 3;
    public UIShopItemContainer container;
    public UIScrollRectPageDot templateDot;
    public Transform dotHolder;

    /// <summary>Each is shown while there is a page on its side.</summary>
    public SceneObject back;

    public SceneObject next;

    List<ShopItem> shelf = [];

    public void CreateContainers(List<ShopItem> items)
    {
        shelf = items;
        var count = (items.Count + pageSize - 1) / pageSize;
        while (pages.Count < count) AddPage();
        for (var i = 0; i < pages.Count; i++) pages[i].Host.SetActive(i < count);
        container.UpdateContainer(items, pageSize);
        for (var i = 0; i < items.Count; i++)
        {
            var card = container.GetByOrigin(items[i]).Transform;
            card.SetParent(pages[i / pageSize], keepWorld: false);
            card.ToFront();
        }

        Init();
        SetCurrentImmediately(0);
    }

    public override void SetCurrent(int i)
    {
        var before = current;
        base.SetCurrent(i);
        // Until the pointer is over another card.
        if (current != before) container.Describe(shelf[current * pageSize]);
        back.SetActive(current > 0);
        next.SetActive(current < size - 1);
    }

    public void ClearContainers() => CreateContainers([]);

    /// <summary>Pages and dots are made once, and hidden while a shelf needs fewer.</summary>
    void AddPage()
    {
        var index = pages.Count;
        var page = Clone(emptyPage, content);
        page.AnchoredPosition += new Vector2(index * emptyPage.Rect.Width, 0);
        pages.Add(page);
        var dot = Clone(templateDot, dotHolder);
        if (dot.button != null) dot.button.onClick.Add(() => SetCurrent(index), this);
        dots.Add(dot);
    }
}
