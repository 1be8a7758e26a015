namespace Brisvale.Game;

/// <summary>Shows the window with the parts that the area's levels give.</summary>
public sealed class UIFUEObjectOpenTask : UIFUEObject
{
    /// <summary>At its end the window gives way to that of the next level.</summary>
    public bool CloseWindow;

    UITaskPopup TaskWindow => Guarded<UITaskPopup>(UIConstants.POPUP_TASK);

    public void OnTaskButtonClick()
    {
        if (!TaskWindow.IsWindowVisible()) GameUI.OnTaskBtnClick();
        SwitchStage(1);
    }

    public void OnCloseFUEButtonClick()
    {
        Close();
        if (CloseWindow) TaskWindow.OnPlayClick();
    }
}
