namespace Brisvale.Game;

/// <summary>Tells of a newer build. The player may go on with a soft update; with a hard one only update or leave.</summary>
public sealed class UIUpdatePopup : UIPopupWindow
{
    public const string NameId = "UpdatePopup";

    public Label updateText;
    public Button updateButton;
    public Button skipButton;
    public Button exitButton;

    /// <summary>Set before opening.</summary>
    public UpdateType updateType;

    public enum UpdateType
    {
        SoftUpdate = 0,
        HardUpdate = 1,
    }

    static string DownloadUrl => ResourceManager.GetGeneralSettings().downloadUrl;

    public override void OpenWindow()
    {
        base.OpenWindow();
        var hard = updateType == UpdateType.HardUpdate;
        PreventWindowEscape(hard);
        updateButton.Host.SetActive(DownloadUrl != "");
        skipButton.Host.SetActive(!hard);
        exitButton.Host.SetActive(hard);
        updateText.Text = Language.Get(hard ? "ForcedUpdatePopup.CriticalText" : "ForcedUpdatePopup.Text", Constants.LOCALIZATION_SHEET_COMMON);
    }

    public void UpdateButtonAction() => AppUtils.OpenLinkInNewTab($"{DownloadUrl}d.php?app=brisvale&pkg={ConstantsNetwork.PACKAGE}");

    public void SkipButtonAction() => Answer(PopupCallbackType.Accepted);

    public void ExitButtonAction() => Device.Quit();
}
