using System.Linq;

namespace Brisvale.Game;

/// <summary>Sells coins and packs: a short list at first, and all of them for the asking. Whoever can't pay is sent here.</summary>
public sealed class UIBankShopPopup : UIPagedBank
{
    public const string WindowName = "BankShopPopup";

    const int ShortListPacks = 2;
    const int ShortListProducts = 3;
    const float RowSeconds = 0.15f;

    // Set by the template.
    public UIShopCommonItem shopCommonItem;

    /// <summary>Holds the rows of the full list.</summary>
    public SceneObject itemRoot;

    /// <summary>Holds the rows of the short list.</summary>
    public SceneObject itemCenterRoot;

    public ScrollView fullList;

    public static UIBankShopPopup? Instance => UIMainController.Instance.GetWindow<UIBankShopPopup>(WindowName);

    /// <summary>Over the window that asks, which stays as it is.</summary>
    /// <param name="sourceTypeID">The part of the game that asks, such as "match3".</param>
    /// <param name="sourceID">The window that asks.</param>
    /// <param name="callback">Runs once, when the player is back.</param>
    public static UIBankShopPopup? Open(string sourceTypeID, string sourceID, Action? callback = null)
    {
        var bank = Instance;
        if (bank != null) bank.OpenPopup(sourceTypeID, sourceID, _ => callback?.Invoke());
        else callback?.Invoke();
        return bank;
    }

    /// <summary>For the reports: the player came by a price that was too high.</summary>
    /// <param name="booster">What that was the price of, unless it was for going on with a level.</param>
    public void CameByPrice(BoosterType? booster) => (RefBooster, BtnGolds, BtnGoToShop) = ((int?)booster ?? -1, true, true);

    public void UpdateContent(bool small)
    {
        ShopMoreBtn |= !small;
        itemCenterRoot.SetActive(small);
        fullList.Host.SetActive(!small);
        fullList.Horizontal = 0;
        StopAll();
        Run(Reveal(FillRows((small ? itemCenterRoot : itemRoot).Transform, small)));
    }

    public void OnDealsClick() => UIMainController.Instance.GetWindow<UIGemShopPopup>(UIGemShopPopup.WindowName)?.OpenPopup();

    protected override void Fill()
    {
        Offers?.UpdateBankOffers();
        ResetPages();
        UpdateContent(small: true);
    }

    static Steps Reveal(List<UIShopCommonItem> rows)
    {
        foreach (var row in rows) row.Hide();
        foreach (var row in rows)
        {
            row.Appear();
            yield return Wait.Seconds(RowSeconds);
        }
    }

    /// <summary>Rows are made once, and filled anew: discounts come and go.</summary>
    List<UIShopCommonItem> FillRows(Transform root, bool small)
    {
        var rows = new List<UIShopCommonItem>();
        foreach (var pack in Packs().Take(small ? ShortListPacks : int.MaxValue)) NextRow().UpdateUIPack(pack);

        var products = Hub.GetAvaliableProducts();
        var shown = small ? Math.Min(products.Count, ShortListProducts) : products.Count;
        for (var i = 0; i < shown; i += 2)
        {
            var row = NextRow();
            row.UpdateUIProduct1(products[i]);
            if (i + 1 < shown) row.UpdateUIProduct2(products[i + 1]);
            else if (shown < products.Count) row.ShowUIMore();
        }

        for (var i = 0; i < root.ChildCount; i++) root.Child(i)!.Host.SetActive(i < rows.Count);
        return rows;

        UIShopCommonItem NextRow()
        {
            rows.Add(root.Child(rows.Count)?.Host.Get<UIShopCommonItem>() ?? Clone(shopCommonItem, root));
            return rows[^1];
        }
    }
}
