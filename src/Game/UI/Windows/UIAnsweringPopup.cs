namespace Brisvale.Game;

/// <summary>A popup whose opener hears of every closing, also of one without an answer.</summary>
public abstract class UIAnsweringPopup : UIPopupWindow
{
    /// <summary>What the opener hears then.</summary>
    protected virtual PopupCallbackType ClosingAnswer => PopupCallbackType.None;

    public override void CloseWindow()
    {
        if (HasCallback && IsWindowVisible()) CloseWindowAction();
        else base.CloseWindow();
    }

    public void CloseWindowAction() => Answer(ClosingAnswer);
}
