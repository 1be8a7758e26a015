namespace Brisvale.Game;

/// <summary>Offers more moves.</summary>
public sealed class UIOutOfMovesWindow : UIFailOfferWindow
{
    protected override string SourceID => "out_of_moves";

    /// <summary>Gives up at once.</summary>
    public override void TryCloseWindowByEscapeButton()
    {
        if (IsWindowCompletelyOpen()) ButtonCloseAction();
    }

    protected override string BonusText(in GameSettings.DealForFail deal) => $"+{deal.moves}";
}
