using Match3Engine;

namespace Brisvale.Game;

/// <summary>Opens when the player wants to leave a level that has begun, and tells the price at once.</summary>
public sealed class UIQuitMatch3Window : UIGiveUpWindow
{
    protected override LevelOutcome Outcome => LevelOutcome.Left;

    public override void OpenWindow()
    {
        base.OpenWindow();
        Warn();
    }

    public void ButtonPlayAction()
    {
        if (!IsWindowVisible()) return;
        CloseWindow();
        LevelTry.Current?.Stay();
    }

    /// <summary>Back to the board: the key that asked the question mustn't answer it with the level's loss.</summary>
    public override void TryCloseWindowByEscapeButton()
    {
        if (IsWindowCompletelyOpen()) ButtonPlayAction();
    }
}
