using System.Globalization;

namespace Brisvale.Game;

/// <summary>Shows the download of the next pack of levels.</summary>
public sealed class UIBackGroundDownloadPopup : UIPopupWindow
{
    const float Complete = 0.99f;

    // Set by the template.
    public SceneObject BtnStart;

    /// <summary>Stands in its place during a download, which can't be paused.</summary>
    public SceneObject BtnPause;

    public SceneObject BtnClose;
    public Picture progressbar;
    public Label progressText;
    public Label progressTotalProgress;
    public Label progressSubProgress;

    (float Progress, int Size) shown = (-1, 0);

    static BackGroundBundlesLoader Loader => GameController.Instance!.backGroundBundlesLoader;

    /// <param name="forceDownload">The game can't go on without it: there is no way out.</param>
    public void OpenPopup(bool forceDownload)
    {
        OpenPopup();
        BtnClose.SetActive(!forceDownload);
        PreventWindowEscape(forceDownload);
        OnTick();
    }

    public void OnBtnStartClick() => GameController.Instance!.StartBackgroundBundlesLoad();

    protected override void OnTick()
    {
        // While it closes it keeps the picture of a finished download.
        if (!IsWindowVisible()) return;
        var loading = Loader.InLoadingBundles();
        BtnStart.SetActive(!loading);
        BtnPause.SetActive(loading);
        OnProgressValueChanged(loading ? Loader.GetProgressValue() : 0);
    }

    void OnProgressValueChanged(float progress)
    {
        var total = Loader.GetBundlesTotalSize();
        if (shown == (progress, total)) return;
        shown = (progress, total);
        progressbar.Fill = progress;
        progressText.Text = progress.ToString("00%", CultureInfo.InvariantCulture);
        progressTotalProgress.Text = $"{UtilityTools.CountSize(progress > Complete ? total : (long)(total * progress))}/{UtilityTools.CountSize(total)}";
        progressSubProgress.Text = progress > Complete ? "1/1" : "0/1";
    }
}
