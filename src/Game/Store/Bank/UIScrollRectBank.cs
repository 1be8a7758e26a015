namespace Brisvale.Game;

/// <summary>The pages of a bank. A tab is as bright as its page is near.</summary>
public sealed class UIScrollRectBank : UIScrollRect
{
    // Set by the template.

    /// <summary>The lights of the tabs for coins, packs and offers.</summary>
    public Picture[] tabs = [];

    public Rgba color = Rgba.White;

    UIPagedBank bank => Host.FindUp<UIPagedBank>()!;

    public override void Init()
    {
        base.Init();
        bank.UpdateTabs();
    }

    /// <summary>Each press turns to the next offer.</summary>
    public void OnOffersTabClick() => SetCurrent(current + 1 < bank.OfferPages ? current + 1 : 0);

    public void OnPacksTabClick() => SetSecondFromEnd(immediately: false);

    public void OnCoinsTabClick() => SetLast(immediately: false);

    /// <summary>Puts an offer onto the first free page; false when there is none.</summary>
    public bool TryAddPage(Transform item)
    {
        Init();
        var before = size;
        AddTab(item);
        return size > before;
    }

    public void TurnTo(Transform item) => SetCurrentImmediately(pages.FindAll(static x => x.Host.Active).FindIndex(x => x == item.Parent));

    protected override void ShowPosition()
    {
        base.ShowPosition();
        var (page, offers) = (-floatValue, bank.OfferPages);
        Light(tabs[0], page - (size - 1));
        Light(tabs[1], page - offers);
        Light(tabs[2], Math.Max(0, page - (offers - 1)));
    }

    void Light(Picture tab, float pagesAway) => tab.Color = color.WithAlpha(Math.Max(0, 1 - Math.Abs(pagesAway)));
}
