namespace Brisvale.Game;

/// <summary>Greets a new player once, with the terms of use.</summary>
public sealed class UIAcceptTermsPopup : UIBaseWindow
{
    // Set by the template.
    public SceneObject link;

    static string Address => ResourceManager.GetGeneralSettings().termsUrl;

    public override void OpenWindow()
    {
        link.SetActive(Address.Length > 0);
        base.OpenWindow();
    }

    public void OnUseClick()
    {
        AnalyticsController.Instance?.NewUserEvent("OnTermOfUseClick");
        AppUtils.OpenLinkInNewTab(Address);
    }

    public void OnCloseButtonClick()
    {
        if (!IsWindowVisible()) return;
        AnalyticsController.Instance?.NewUserEvent("OnAcceptClick");
        CloseWindow();
    }
}
