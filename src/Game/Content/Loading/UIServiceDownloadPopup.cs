using System.Globalization;

namespace Brisvale.Game;

/// <summary>A question with a bar, for a download that the player waits for.</summary>
public sealed class UIServiceDownloadPopup : UIServicePopup
{
    // Set by the template.
    public SceneObject progress;
    public Picture progressSlider;
    public Label progressText;

    Func<float>? GetProgressAction;
    int shown = -1;

    /// <param name="getProgressAction">Asked in every frame until the popup closes; from 0 to 1.</param>
    public void SetProgress(Func<float> getProgressAction)
    {
        progress.SetActive(true);
        GetProgressAction = getProgressAction;
    }

    public override void CloseWindow()
    {
        base.CloseWindow();
        GetProgressAction = null;
    }

    protected override void OnTick()
    {
        if (GetProgressAction is null) return;
        var value = progressSlider.Fill = GetProgressAction();
        // Cut, not rounded: 100 means that it is done.
        var percent = (int)(value * 100);
        if (percent != shown) progressText.Text = (shown = percent).ToString(CultureInfo.InvariantCulture);
    }
}
