namespace Brisvale.Game;

/// <summary>A level that was just reached brings a new booster.</summary>
public sealed class UIBoosterUnlockedWindow : UIPopupWindow
{
    // Set by the template.
    public Picture BoosterPicture;
    public Label boosterName;

    public UIBoosterUnlockedWindow SetData(BoosterType type)
    {
        BoosterPicture.Sprite = ResourceManager.GetBoosterIcon(type);
        boosterName.Text = Language.Get("GiftText." + type, Constants.LOCALIZATION_SHEET_MATCH3);
        return this;
    }

    public void OnContinueButtonClick() => Answer(PopupCallbackType.Accepted);
}
