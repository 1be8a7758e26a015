using Match3Engine;

namespace Brisvale.Game;

/// <summary>Opens when the player wants to leave a level that has begun.</summary>
public sealed class UIQuitMatch3Window : UIGiveUpWindow
{
    public void ButtonPlayAction()
    {
        if (!IsWindowVisible()) return;
        CloseWindow();
        SessionAssistant.main.ContinueSession();
    }

    public override void TryCloseWindowByEscapeButton()
    {
        if (IsWindowCompletelyOpen()) OnButtonCloseClick();
    }
}
