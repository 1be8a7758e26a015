namespace Brisvale.Game;

/// <summary>Offers a booster. Whoever opened it does the buying.</summary>
public sealed class UIBuyBoosterWindow : UIPopupWindow
{
    // Set by the template.
    public Picture BoosterPicture;
    public UIPriceText CoinsCount;
    public Label boosterName;
    public Label description;

    int coin;

    public void SetData(BoosterType boosterType, int coins)
    {
        coin = coins;
        BoosterPicture.Sprite = Assets.Load<Sprite>("icons/booster-" + boosterType);
        boosterName.Text = Language.Get("Gift." + boosterType, Constants.LOCALIZATION_SHEET_MATCH3);
        description.Text = Language.Get("GiftText." + boosterType, Constants.LOCALIZATION_SHEET_MATCH3);
        CoinsCount.Show(coins);
    }

    public void ButtonBuyAction()
    {
        if (!IsWindowVisible()) return;
        if (GameController.Instance is { } game && game.GetCoins() >= coin) CloseWindow(new PopupCallbackParameters { CallbackType = PopupCallbackType.Accepted });
        else ButtonGoToShopAction();
    }

    /// <summary>The popup stays: with new coins, the player can buy here.</summary>
    public void ButtonGoToShopAction()
    {
        CoinsCount.Refuse();
        UIBankShopPopup.OpenPopup("match3", "buy_booster", CoinsCount.SetTextColor);
    }

    public void ButtonCloseAction() => CloseWindow(new PopupCallbackParameters { CallbackType = PopupCallbackType.Denied });
}
