/*
 * Opens a support mail, the rating page and the social pages from the settings window. The pages
 * go by a key through one redirect, and ShowLinks hides the buttons whose address in the general
 * settings is empty.
 */
using Match3Engine;

namespace Brisvale.Game;

/// <summary>The buttons that lead out of the game. One without an address isn't shown.</summary>
public sealed partial class UISettingsWindow
{
    const string REPORT_ISSUE_MAIL_TEXT_KEY = "SettingsWindow.ReportIssueMail.Subject";

    // Set by the template.
    public SceneObject helpButton;

    /// <summary>Those that lead through the redirect page.</summary>
    public SceneObject[] linkButtons = [];

    static GeneralSettings Settings => ResourceManager.GetGeneralSettings();

    public void OnReportIssueButtonClick()
    {
        // Inside a level the report names that level's type, key and number. Elsewhere it has the
        // default type, an empty key and the last completed level, or 0 when there is no game.
        var (type, key, level) = SceneLoader.IsInLevel
            ? (LevelLoadController.Match3Type, LevelLoadController.LevelKey, LevelLoadController.CurrentLevel)
            : (Match3Type.Default, "", Game?.GetProgress().LastLevelCompleted ?? 0);
        AppUtils.SendEmail(Settings.supportMail, Language.Get(REPORT_ISSUE_MAIL_TEXT_KEY), AppUtils.GetReportIssueMail(Reported.Coins, type, key, level));
    }

    public void OnRateUsButtonClick()
    {
        AppUtils.OpenRedirect("brisvale");
        AnalyticsController.Instance?.TrackRateApp(new(AnalyticsConstants.RATE_APP_SCREEN_SOURCE_SETTINGS, AnalyticsConstants.RATE_APP_TRIGGERED_BY_USER));
    }

    public void OnVisitFacebookButtonClick() => AppUtils.OpenRedirect("facebook");

    public void OnVisitYoutubeButtonClick() => AppUtils.OpenRedirect("youtube");

    public void OnVisitInstagramButtonClick() => AppUtils.OpenRedirect("instgram");

    public void OnVisitTwitterButtonClick() => AppUtils.OpenRedirect("twitter");

    void ShowLinks()
    {
        helpButton.SetActive(Settings.supportMail.Length > 0);
        // These buttons share one redirect address, so they show or hide together.
        foreach (var button in linkButtons) button.SetActive(Settings.redirectUrl.Length > 0);
    }
}
