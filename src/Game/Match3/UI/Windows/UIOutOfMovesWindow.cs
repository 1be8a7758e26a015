using Match3Engine;

namespace Brisvale.Game;

/// <summary>Offers more moves.</summary>
public sealed class UIOutOfMovesWindow : UIFailOfferWindow, IOffersVideo
{
    bool fueMode;

    protected override string SourceID => $"out_of_moves_{Match3AnalyiticsController.Current?.retries ?? 0}";

    protected override string PurchaseName => "OutOfMovesRefill";

    protected override int Price => fueMode ? 0 : base.Price;

    public UiRect PlayButtonTransform => (UiRect)CoinsCount.Transform;

    /// <summary>While a tutorial shows the window, the moves cost nothing.</summary>
    public void SetFUEMode(bool on)
    {
        fueMode = on;
        ShowPrice();
    }

    public override void OpenWindow()
    {
        base.OpenWindow();
        AudioAssistant.Shot("GameOver");
    }

    public void ButtonAdvertisementAction() => GoOnWith(new ExtraBundle { MovesCount = AdvertisementManager.RewardMoves });

    /// <summary>Gives up at once.</summary>
    public override void TryCloseWindowByEscapeButton()
    {
        if (IsWindowCompletelyOpen()) ButtonCloseAction();
    }

    protected override void OfferHelp(UITryLevelAgainWindow again) => UINoobHelpWindow.TryOffer(again);

    protected override string BonusText(in GameSettings.DealForFail deal) => $"+{deal.moves}";
}
