/*
 * Fills in the version and decides which link buttons show each time the window opens; the click
 * handlers only pass the request on.
 */
namespace Brisvale.Game;

/// <summary>The version, the terms, and the way to remove the player's data.</summary>
public sealed class UIAboutPopup : UIBaseWindow
{
    // Set by the template.
    public Label textVersion;
    public SceneObject termsButton;
    public SceneObject policyButton;

    static GeneralSettings Settings => ResourceManager.GetGeneralSettings();

    public override void OpenWindow()
    {
        base.OpenWindow();
        textVersion.Text = RewardTexts.Get("AboutPopup.Version", Device.Version);
        // The settings are read at each opening, and an empty address hides its button.
        termsButton.SetActive(Settings.termsUrl.Length > 0);
        policyButton.SetActive(Settings.privacyUrl.Length > 0);
    }

    public void OnUseClick() => AppUtils.OpenLinkInNewTab(Settings.termsUrl);

    public void OnPolicyClick() => AppUtils.OpenLinkInNewTab(Settings.privacyUrl);

    /// <summary>
    /// The popup is looked up by name, and nothing opens if there is none.
    /// </summary>
    public void OnDeleteUserSaveClick() => UIMainController.Instance.GetWindow<UIBaseWindow>("DataRemovePopup")?.OpenWindow();

    public void OnCloseButtonClick() => CloseWindow();
}
