/*
 * Shows how full the strongbox is and, once it is full, offers to sell its contents. OpenWindow
 * goes on to InitUI only if the shop is open, and otherwise closes again. OnBuyClick hands buySuc
 * to the shop as its callback; buySuc closes the window and leaves SendGiftEnd to InvokeHelper, so
 * the coin flight doesn't depend on the closed window. Product is looked up afresh at each use.
 */
using System.Linq;

namespace Brisvale.Game;

/// <summary>The strongbox with what it holds, and the button that buys a full one.</summary>
public sealed class UIStrongboxPopup : UIRewardWindow
{
    const int MostFlyingCoins = 10;
    const float CoinSeconds = 0.1f;

    // Set by the template.
    public Picture CoinImage;
    public Label textCoinCount;
    public Picture bar;
    public Label hintFullText;
    public Label hintNotFullText;
    public SceneObject ImageFull;
    public SceneObject ImageNotFull;
    public SceneObject BtnOk;
    public SceneObject BtnBuy;

    static IAPProduct? Product =>
        GameController.Instance!.SpecialOffers?.GetProductsByLocation(SpecialOfferLocation.StrongBox).FirstOrDefault()?.GetIAPProduct();

    public override void OpenWindow()
    {
        base.OpenWindow();
        if (IapController.Instance.IsOpenOrTell(null)) InitUI();
        else CloseWindow();
    }

    public void InitUI()
    {
        var full = Strongbox.IsFull;
        ShowCount(Strongbox.Coins);
        // Without an offer for this location the button shows the plain buy text and can't be
        // pressed.
        BtnBuy.Get<Button>()!.Interactable = Product is not null;
        BtnBuy.Find<Label>()!.Text = Product is { } product ? StoreTexts.Price(product) : RewardTexts.Get("Strongbox.Buy");
        // The two groups are exact opposites: a full box shows the buy button, any other the OK
        // button.
        foreach (var part in (ReadOnlySpan<SceneObject>)[BtnBuy, ImageFull, hintFullText.Host]) part.SetActive(full);
        foreach (var part in (ReadOnlySpan<SceneObject>)[BtnOk, ImageNotFull, hintNotFullText.Host]) part.SetActive(!full);
    }

    public void OnOkClickAction() => CloseWindow();

    public void OnBuyClick()
    {
        if (IsWindowVisible() && Strongbox.IsFull) IapController.Instance.BuyProductID(Product, buySuc);
    }

    public void OnHelpClick() => UIMainController.Instance.GetWindowSearchBundle<UIPopupWindow>("IntroStrongBoxPopup")?.OpenPopup();

    /// <summary>The purchase has granted the coins and emptied the box; here they are seen to arrive.</summary>
    public void buySuc()
    {
        UIGameWindow.Current?.UpdateElements();
        // The coins need the counter, which this window has sent away.
        CloseWindow();
        InvokeHelper.Invoke(SendGiftEnd(GainOnItsWay.Of(SoftCurrencyType.Coins, Product?.GetTotalCoinsValue() ?? 0)));
    }

    void ShowCount(int coins)
    {
        textCoinCount.Text = $"{TextUtils.WithThousands(coins)}/{TextUtils.WithThousands(Strongbox.Capacity)}";
        // The cast avoids an integer division, and the floor of 1 a division by zero: 150 coins of
        // 600 fill 0.25 of the bar.
        bar.Fill = (float)coins / Math.Max(1, Strongbox.Capacity);
    }

    Steps SendGiftEnd(GainOnItsWay gain)
    {
        var from = ((UiRect)ImageFull.Transform).Center;
        var isWanted = GameController.WhileRecordStands();
        // "Thank you" lies over the counter.
        yield return Wait.While(static () => UIMainController.Instance.IsWindowVisible(UIConstants.POPUP_THANKS_FOR_PURCHASE));
        if (!isWanted()) yield break;

        // A capacity below ten sends just as many coins; from ten on, ten set off 0.1 seconds
        // apart, about a second in all.
        for (var i = 0; i < Math.Min(Strongbox.Capacity, MostFlyingCoins); i++)
        {
            var coin = Clone(CoinImage, UIMainController.Instance.windowsRoot);
            coin.Transform.Position = from;
            coin.Host.SetActive(true);
            // The counter goes up while they land.
            UIFlyToolPopup.Toss(coin.Host, HudTargets.Of(SoftCurrencyType.Coins), i == 0 ? gain.Dispose : null);
            AudioManager.Instance?.PlayDefaultUISound(AudioClipType.CoinsAdd);
            yield return Wait.Seconds(CoinSeconds);
        }
    }
}
