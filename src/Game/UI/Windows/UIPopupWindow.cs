namespace Brisvale.Game;

/// <summary>A window that tells how it was answered, once for each opening.</summary>
public class UIPopupWindow : UIBaseWindow
{
    Action<PopupCallbackParameters>? _callback;
    int openings;

    protected bool HasCallback => _callback != null;

    /// <param name="callback">Gets the answer.</param>
    /// <param name="queue">Waits for its turn while other windows are open.</param>
    public virtual void OpenPopup(Action<PopupCallbackParameters>? callback, bool queue = false)
    {
        openings++;
        _callback = callback;
        if (queue) OpenWindowInQueue();
        else OpenWindow();
    }

    public virtual void OpenPopup() => OpenPopup(null);

    /// <summary>Answers and closes; does nothing while the popup isn't open.</summary>
    public void CloseWindow(PopupCallbackParameters parameters)
    {
        if (!IsWindowVisible()) return;
        // Taken out first: the handler may close the popup itself, or open it again.
        var callback = _callback;
        _callback = null;
        var opening = openings;
        try
        {
            callback?.Invoke(parameters);
        }
        catch (Exception e)
        {
            // The player must get out of the popup all the same.
            Log.Exception(e, this);
        }

        if (opening == openings)
        {
            if (IsWindowVisible()) CloseWindow();
        }
        else if (UIMainController.Instance.IsWaiting(this))
        {
            // Opened again, but in its turn: it closes now and keeps the new callback.
            var next = _callback;
            CloseWindow();
            _callback = next;
        }
    }

    /// <summary>Closes the popup with an answer that has nothing more to tell.</summary>
    public void Answer(PopupCallbackType answer) => CloseWindow(new PopupCallbackParameters { CallbackType = answer });

    public override void CloseWindow()
    {
        _callback = null;
        base.CloseWindow();
    }

    public override void TryCloseWindowByEscapeButton()
    {
        if (!_preventEscape && IsWindowCompletelyOpen()) Answer(PopupCallbackType.Denied);
    }
}
