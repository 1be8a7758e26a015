/*
 * Opens the redirect, reports where the popup came from, and counts the press itself as having
 * rated.
 */
namespace Brisvale.Game;

public sealed class UIRateUsPopup : UIPopupWindow
{
    string screenSource = "";
    string triggeredBy = "";

    /// <summary>For the report.</summary>
    public void SetScreenSource(string screenSource, string triggeredBy) => (this.screenSource, this.triggeredBy) = (screenSource, triggeredBy);

    /// <summary>
    /// SetScreenSource goes first, or the report carries empty strings.
    /// </summary>
    public void RateUsAction()
    {
        AppUtils.OpenRedirect("brisvale");
        AnalyticsController.Instance?.TrackRateApp(new(screenSource, triggeredBy));
        StorageController.Instance!.Progress.EverRatedUs = true;
    }
}
