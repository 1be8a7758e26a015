namespace Brisvale.Game;

/// <summary>A window that tells the log when it is made.</summary>
public sealed class UIBaseWindow_debug : UISimpleWindow
{
    // Set by the template.
    public SceneObject? InputBlocker;

    public void BlockInput() => InputBlocker.OrNull()?.SetActive(true);

    public void UnlockInput() => InputBlocker.OrNull()?.SetActive(false);

    protected override void CreateWindow()
    {
        base.CreateWindow();
        Log.Error(Marker.Line(this), this);
    }
}
