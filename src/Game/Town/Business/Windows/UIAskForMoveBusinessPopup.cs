using Brisvale.Game;

namespace Business;

public sealed class UIAskForMoveBusinessPopup : UIPopupWindow
{
    public void OnCloseButtonAction() => CloseWindow(new PopupCallbackParameters { CallbackType = PopupCallbackType.Denied });

    public void OnContinueButtonAction() => CloseWindow(new PopupCallbackParameters { CallbackType = PopupCallbackType.Accepted });
}
