/*
 * Draws one shop item as a card in the look that fits its status. The container sets
 * parentContainer and then calls SetBackAndUpdate, which redraws everything from Origin. Pointing
 * at the card sends it to the container, which shows the description; a price button goes straight
 * to the item's Buy.
 */
using Brisvale.Game;

namespace Shop;

/// <summary>The card of an item: for sale with its prices, locked, or bought.</summary>
public sealed class UIShopItem : UIObject<ShopItem>
{
    const int PAGE_SIZE = 3;

    // Set by the template.
    public Label title;
    public UIPrice[] prices = [];
    public UIShopStatus lockedStatus;
    public UIShopStatus unlockedStatus;
    public UIShopStatus boughtStatus;
    public Label boughtButtonText;

    /// <summary>Behind a bought item.</summary>
    public Sprite sideUnlocked;

    public Sprite middleUnlocked;

    /// <summary>Behind all others.</summary>
    public Sprite sideLocked;

    public Sprite middleLocked;

    // Its place on the page.
    int num;

    internal UIShopItemContainer parentContainer { get; set; } = null!;

    public void SetBackAndUpdate(int number)
    {
        num = number;
        // Called directly because the same item may have a new status or place since it was last
        // drawn.
        OnOriginSet();
    }

    /// <summary>Shows the item's description.</summary>
    public void OnChoise() => parentContainer.OnChoise(this);

    public void SetPrices()
    {
        for (var i = 0; i < prices.Length; i++)
        {
            var price = i < Origin.prices.Count ? Origin.prices[i] : null;
            prices[i].Refresh(price);
            // The card is redrawn many times; without clearing, old handlers would pile up and one
            // click would call Buy repeatedly. A slot beyond the item's prices is left without a
            // handler.
            prices[i].button.onClick.Clear();
            if (price != null) prices[i].button.onClick.Add(() => Origin.Buy(price), this);
        }
    }

    public void SetBoughtButton() => boughtButtonText.Text = Origin.LocalizedBoughtText;

    protected override void OnPointerEnter(PointerEvent e) => OnChoise();

    protected override void OnOriginSet()
    {
        title.Text = Origin.LocalizedName;
        lockedStatus.Disable();
        unlockedStatus.Disable();
        boughtStatus.Disable();
        var bought = Origin.status == Status.bought;
        var widget = bought ? boughtStatus : Origin.status == Status.locked ? lockedStatus : unlockedStatus;
        widget.SetStatus(Origin.GetIconBlueprint());

        var last = num + 1 == PAGE_SIZE;
        var (side, middle) = bought ? (sideUnlocked, middleUnlocked) : (sideLocked, middleLocked);
        // Both ends of a page share the side picture, and the last one is mirrored: places 0, 1
        // and 2 get side, middle and side with an X scale of -1.
        widget.back.Sprite = num == 0 || last ? side : middle;
        widget.back.Transform.LocalScale = new Vector3(last ? -1 : 1, 1, 1);
        if (bought) SetBoughtButton();
        else if (Origin.status == Status.unlocked) SetPrices();
    }
}
