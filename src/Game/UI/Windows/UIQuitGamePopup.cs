namespace Brisvale.Game;

/// <summary>Asks whether to leave the game.</summary>
public sealed class UIQuitGamePopup : UIPopupWindow
{
    public void EndGameAction() => Device.Quit();

    public void OnCloseButtonClick() => Answer(PopupCallbackType.Denied);
}
