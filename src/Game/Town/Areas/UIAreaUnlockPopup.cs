namespace Brisvale.Game;

/// <summary>Announces the area whose clouds are about to part: the one after the highest that is open.</summary>
public sealed class UIAreaUnlockPopup : UIPopupWindow
{
    public const string NameId = "AreaUnlockPopup";

    // Set by the template.
    public Label text;
    public Label line;
    public Picture photo;

    /// <param name="callback">Runs once, however the popup is closed.</param>
    public void OpenPopup(Action callback) => OpenPopup(_ => callback(), queue: false);

    public override void OpenWindow()
    {
        var area = StorageController.Instance!.Progress.GetCurrentAreaType() + 1;
        text.Text = Language.Get($"Area.{area}", Constants.LOCALIZATION_SHEET_MATCH3);
        line.Text = Language.Get($"Area.{area}.Line", Constants.LOCALIZATION_SHEET_MATCH3);
        photo.Show(StoryPictures.AreaPhoto(area.ToString()));
        base.OpenWindow();
    }

    public void OnConinueButtonAction() => Answer(PopupCallbackType.Accepted);
}
