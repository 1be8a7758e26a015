/*
 * Opening shows only the buttons block; submitting hides it, takes the screenshot, and brings up
 * the window block from the callback. A failed shot still gets there, with a notice on top.
 */
namespace Brisvale.Game;

/// <summary>A photo of the town: first the player moves the view, then the picture is shown.</summary>
public sealed class UIZooShareWindow : UIShareWindow
{
    // Set by the template.
    public SceneObject buttonsBlockTrans;
    public SceneObject windowBlockTrans;

    public override void OpenWindow()
    {
        windowBlockTrans.SetActive(false);
        buttonsBlockTrans.SetActive(true);
        base.OpenWindow();
    }

    public void OnSubmitButtonAction()
    {
        // Without a main camera nothing changes, so the buttons stay up for another press.
        if (Camera.Main is not { } camera) return;
        buttonsBlockTrans.SetActive(false);
        Run(SharingManager.GetScreenShot(Path, camera, (picture, failure) =>
        {
            ShowPicture(picture, failure is null);
            windowBlockTrans.SetActive(true);
            if (failure is not null) UILostConnectionPopup.Instance?.ShowNotSaved(failure);
        }));
    }

    public override void OnShareButtonAction()
    {
        base.OnShareButtonAction();
        UISharingFacebookButton.Report(AnalyticsConstants.SHARE_TYPE_APP, AnalyticsConstants.SHARE_SCREEN_SOURCE_DEFAULT);
    }
}
