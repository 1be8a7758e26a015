/*
 * Opens the redirect, and counts the press itself as having followed.
 */
namespace Brisvale.Game;

public sealed class UIFollowUsPopup : UIPopupWindow
{
    public void FollowButtonAction()
    {
        AppUtils.OpenRedirect("facebook");
        StorageController.Instance!.Progress.EverFollowUs = true;
    }
}
