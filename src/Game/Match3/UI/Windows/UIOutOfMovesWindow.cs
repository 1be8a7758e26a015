using System.Linq;
using Match3Engine;

namespace Brisvale.Game;

/// <summary>Offers more moves.</summary>
public sealed class UIOutOfMovesWindow : UIFailOfferWindow, IOffersVideo
{
    /// <summary>In a move or two of luck, so many pieces go for each.</summary>
    const int PiecesForMove = 2;

    // Set by the template.
    public Label text;

    bool fueMode;

    protected override string SourceID => $"out_of_moves_{Match3AnalyiticsController.Current?.retries ?? 0}";

    protected override string PurchaseName => "OutOfMovesRefill";

    protected override int Price => fueMode ? 0 : base.Price;

    public UiRect PlayButtonTransform => (UiRect)CoinsCount.Transform;

    /// <summary>For a tutorial: the moves cost nothing, until the window closes.</summary>
    public void SetFUEMode(bool on)
    {
        fueMode = on;
        ShowPrice();
    }

    /// <summary>Whether the offered moves could do. A large goal that is done doesn't hide one that is hardly begun.</summary>
    public static bool IsNear(List<CollectingTask> goals, int moves)
    {
        var missing = goals.Sum(Missing);
        return missing <= moves * PiecesForMove && missing * 3 <= goals.Sum(static x => x.Need) && goals.TrueForAll(static x => Missing(x) <= Math.Max(1, x.Need / 3));
    }

    public override void OpenWindow()
    {
        base.OpenWindow();
        var isNear = SessionAssistant.logic is not CollectLevelLogic logic || IsNear(logic.GetMainTaskList(), _actualDeal.moves);
        text.Text = Language.Get(isNear ? "OutOfMoves.Text" : "OutOfMoves.TextFar", Constants.LOCALIZATION_SHEET_MATCH3);
        AudioAssistant.Shot("GameOver");
    }

    public override void SwitchState(WindowState state)
    {
        base.SwitchState(state);
        if (!IsWindowVisible()) fueMode = false;
    }

    public void ButtonAdvertisementAction() => GoOnWith(new ExtraBundle { MovesCount = AdvertisementManager.RewardMoves });

    static int Missing(CollectingTask goal) => Math.Max(0, goal.Need - goal.Collected);

    protected override void OfferHelp(UITryLevelAgainWindow again) => UINoobHelpWindow.TryOffer(again);

    protected override string BonusText(in GameSettings.DealForFail deal) => $"+{deal.moves}";
}
