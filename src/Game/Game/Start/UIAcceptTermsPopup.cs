namespace Brisvale.Game;

/// <summary>Greets a new player with the terms of use, at each start until they are accepted.</summary>
public sealed class UIAcceptTermsPopup : UIBaseWindow
{
    public const string DueKey = "TermsDue";

    // Set by the template.
    public SceneObject link;

    /// <summary>On this device, whose record it may be by now.</summary>
    public static bool IsDue
    {
        get => Prefs.Has(DueKey);
        set
        {
            if (value) Prefs.Set(DueKey, 1);
            else Prefs.Delete(DueKey);
            Prefs.Save();
        }
    }

    static string Address => ResourceManager.GetGeneralSettings().termsUrl;

    public static void OpenIfDue()
    {
        if (IsDue) UIMainController.Instance.GetWindow(UIConstants.POPUP_ACCEPT_TERMS)?.OpenWindow();
    }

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
        IsDue = false;
        CloseWindow();
    }
}
