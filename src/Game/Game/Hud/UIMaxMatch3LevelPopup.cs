namespace Brisvale.Game;

/// <summary>Tells that the player has reached the end of the levels.</summary>
public sealed class UIMaxMatch3LevelPopup : UIPopupWindow
{
    public void OnContinueButtonClick() => CloseWindow(new PopupCallbackParameters { CallbackType = PopupCallbackType.Accepted });
}
