namespace Brisvale.Game;

/// <summary>Asks whether the player wants to see the video of a business.</summary>
public sealed class UIAskAdsPopup : UIPopupWindow
{
    public void OnCloseButtonAction() => Answer(PopupCallbackType.Denied);

    public void OnContinueButtonAction() => Answer(PopupCallbackType.Accepted);
}
