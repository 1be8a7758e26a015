using Match3Engine;

namespace Brisvale.Game;

/// <summary>The level would be lost: offers to go on for coins.</summary>
public abstract class UIFailOfferWindow : UIGiveUpWindow
{
    // Set by the template.
    public UIPriceText CoinsCount;
    public Label MovesInBonusCount;

    /// <summary>Stands for each kind of special chip in the offer.</summary>
    public UIBoosterInFail[] Boosters = [];

    protected GameSettings.DealForFail _actualDeal;

    /// <summary>The player wanted to pay, and had too little.</summary>
    bool BtnGoldsPressed;

    /// <summary>The one that is open, maybe below the bank.</summary>
    public static UIFailOfferWindow? Current => UIMainController.HasInstance ? UIMainController.Instance.GetActiveWindows().Find(static x => x is UIFailOfferWindow) as UIFailOfferWindow : null;

    protected abstract string SourceID { get; }

    /// <summary>Under which name the coins are reported.</summary>
    protected abstract string PurchaseName { get; }

    protected virtual int Price => _actualDeal.price;

    /// <summary>By how often the level was nearly lost; the last one stays.</summary>
    protected virtual GameSettings.DealForFail[] Deals => ResourceManager.GetGameSettings().failDeals;

    /// <param name="progress">The goals.</param>
    /// <param name="failNumber">How often the level was nearly lost; chooses the offer.</param>
    public UIFailOfferWindow SetData(List<CollectingTask> progress, int failNumber)
    {
        SetData(progress);
        SetDeal(failNumber);
        return this;
    }

    public override void OpenWindow()
    {
        BtnGoldsPressed = false;
        base.OpenWindow();
    }

    public override void CloseWindow()
    {
        if (BtnGoldsPressed) ShopFailReport.Send("match3", SourceID, triedToPay: true);
        BtnGoldsPressed = false;
        base.CloseWindow();
    }

    /// <summary>Does what the close button does, but never says yes to a loss: a warning that shows is taken back.</summary>
    public override void TryCloseWindowByEscapeButton()
    {
        if (!IsWindowCompletelyOpen()) return;
        if (LoseAwardObj.Active) ShowWarning(false);
        else OnButtonCloseClick();
    }

    /// <summary>The player closes the game over it. False when the warning stands there already, or there is nothing to lose.</summary>
    public bool WarnsBeforeEnd()
    {
        if (LoseAwardObj.Active || !UILossWarning.HasLoss) return false;
        var windows = UIMainController.Instance.GetActiveWindows();
        for (var i = windows.Count - 1; windows[i] != this; i--) windows[i].CloseWindow();
        Warn();
        return true;
    }

    public void ButtonPlayAction()
    {
        // A second press while it closes would pay again.
        if (!IsWindowVisible() || GameController.Instance is not { } game) return;
        BtnGoldsPressed = !game.TrySpendCoins(Price);
        if (!BtnGoldsPressed)
        {
            if (Price > 0) ReportPurchase();
            GoOnWith(GoodsOf(_actualDeal));
        }
        else
        {
            CoinsCount.Refuse();
            UIBankShopPopup.Open("match3", SourceID)?.CameByPrice(booster: null);
        }
    }

    /// <summary>What the offer brings, in figures.</summary>
    protected abstract string BonusText(in GameSettings.DealForFail deal);

    /// <summary>The level takes the moves or the time, whichever limits it.</summary>
    protected virtual Goods GoodsOf(in GameSettings.DealForFail deal) => new ExtraBundle
    {
        MovesCount = deal.moves,
        TimeAdd = deal.time,
        BombsCount = deal.BombsCount,
        DynamiteCount = deal.DynamiteCount,
        WarheadsCount = deal.WarheadsCount,
        LightningCount = deal.LightningCount,
        HammerCount = deal.HammerCount,
    };

    protected virtual void CountPurchase(Match3AnalyiticsController reports) => reports.OnStepPurchase();

    protected void GoOnWith(Goods goods)
    {
        CloseWindow();
        SessionAssistant.logic!.ApplyGoods(goods);
        StorageController.Instance!.SaveAll(fromMatch3: true);
        AudioAssistant.SwitchMusic2(HUDController.GetMusicMute());
    }

    protected void ShowPrice()
    {
        CoinsCount.Show(Price);
        if (Price <= 0) CoinsCount.text.Text = Language.Get("FUEaddStepsFree", Constants.LOCALIZATION_SHEET_COMMON);
    }

    void ReportPurchase()
    {
        AnalyticsController.Instance?.TrackCoinsSpent(Price, new TrackCoinsData(PurchaseName, "match3"));
        if (Match3AnalyiticsController.Current is { } reports) CountPurchase(reports);
    }

    void SetDeal(int failNumber)
    {
        var deals = Deals;
        if (deals.Length == 0) return;
        _actualDeal = deals[Math.Clamp(failNumber, 0, deals.Length - 1)];
        MovesInBonusCount.Text = BonusText(_actualDeal);
        ShowPrice();

        var slot = 0;
        foreach (var (type, count) in (ReadOnlySpan<(BoosterType, int)>)
                 [
                     (BoosterType.Bomb, _actualDeal.BombsCount), (BoosterType.Dynamite, _actualDeal.DynamiteCount),
                     (BoosterType.Hammer, _actualDeal.HammerCount), (BoosterType.Warhead, _actualDeal.WarheadsCount),
                     (BoosterType.Lightning, _actualDeal.LightningCount),
                 ])
            if (count > 0)
                Boosters[slot++].Show(type, count);
        for (; slot < Boosters.Length; slot++) Boosters[slot].Host.SetActive(false);
    }
}
