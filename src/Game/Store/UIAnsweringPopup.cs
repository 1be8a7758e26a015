namespace Brisvale.Game;

/// <summary>A popup whose opener hears of every closing, also of one without an answer.</summary>
public abstract class UIAnsweringPopup : UIPopupWindow
{
    public override void CloseWindow()
    {
        if (HasCallback && IsWindowVisible()) CloseWindowAction();
        else base.CloseWindow();
    }

    public void CloseWindowAction() => CloseWindow(new PopupCallbackParameters { CallbackType = PopupCallbackType.None });
}
