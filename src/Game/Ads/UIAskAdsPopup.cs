namespace Brisvale.Game;

/// <summary>Asks whether the player wants to see the video of a business.</summary>
public sealed class UIAskAdsPopup : UIPopupWindow
{
    public void OnCloseButtonAction() => CloseWindow(new PopupCallbackParameters { CallbackType = PopupCallbackType.Denied });

    public void OnContinueButtonAction() => CloseWindow(new PopupCallbackParameters { CallbackType = PopupCallbackType.Accepted });
}
