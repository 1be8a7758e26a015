namespace Brisvale.Game;

/// <summary>Offers a booster. Whoever opened it does the buying.</summary>
public sealed class UIBuyBoosterWindow : UIPopupWindow
{
    // Set by the template.
    public Picture BoosterPicture;
    public UIPriceText CoinsCount;
    public Label boosterName;
    public Label description;

    string sourceTypeID = "";
    string sourceID = "";
    int coin;
    BoosterType _currBooster;
    bool openedShop;

    /// <param name="sourceTypeID">The part of the game that sells it, such as "match3".</param>
    /// <param name="sourceID">The place there.</param>
    /// <param name="boosterType">What is offered.</param>
    /// <param name="coins">The price.</param>
    public UIPopupWindow SetData(string sourceTypeID, string sourceID, BoosterType boosterType, int coins)
    {
        (this.sourceTypeID, this.sourceID) = (sourceTypeID, sourceID);
        (coin, _currBooster, openedShop) = (coins, boosterType, false);
        BoosterPicture.Sprite = ResourceManager.GetBoosterIcon(boosterType);
        boosterName.Text = Language.Get("Gift." + boosterType, Constants.LOCALIZATION_SHEET_MATCH3);
        description.Text = Language.Get("GiftText." + boosterType, Constants.LOCALIZATION_SHEET_MATCH3);
        CoinsCount.Show(coins);
        return this;
    }

    public void ButtonBuyAction()
    {
        if (!IsWindowVisible()) return;
        if (GameController.Instance is { } game && game.GetCoins() >= coin) Answer(PopupCallbackType.Accepted);
        else ButtonGoToShopAction();
    }

    /// <summary>The popup stays: with new coins, the player can buy here.</summary>
    public void ButtonGoToShopAction()
    {
        openedShop = true;
        CoinsCount.Refuse();
        UIBankShopPopup.Open(sourceTypeID, sourceID, OnBankClosed)?.CameByPrice(_currBooster);
    }

    public void ButtonCloseAction()
    {
        // The bank reports a visit that brought nothing by itself.
        if (!openedShop && IsWindowVisible()) ShopFailReport.Send(sourceTypeID, sourceID, triedToPay: false, _currBooster);
        Answer(PopupCallbackType.Denied);
    }

    /// <summary>The hammer was wanted for the board as it stands, so it is bought as soon as the coins are there.</summary>
    void OnBankClosed()
    {
        if (sourceID == "match3_hammer" && GameController.Instance!.GetCoins() >= coin) ButtonBuyAction();
    }
}
