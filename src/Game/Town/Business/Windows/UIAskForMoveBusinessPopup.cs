/*
 * Passes the player's choice to whoever opened it: closing means Denied, continuing means
 * Accepted.
 */
using Brisvale.Game;

namespace Business;

public sealed class UIAskForMoveBusinessPopup : UIPopupWindow
{
    public void OnCloseButtonAction() => Answer(PopupCallbackType.Denied);

    public void OnContinueButtonAction() => Answer(PopupCallbackType.Accepted);
}
