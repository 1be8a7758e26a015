namespace Brisvale.Game;

/// <summary>A popup that tells the log each time it is opened.</summary>
public sealed class UIPopupWindow_debug : UIPopupWindow
{
    public override void OpenPopup(Action<PopupCallbackParameters>? callback, bool queue = false)
    {
        Log.Error(Marker.Line(this), this);
        base.OpenPopup(callback, queue);
    }
}
