namespace Brisvale.Game;

/// <summary>A window of a bonus or a contest. It tells whoever opened it when it closes.</summary>
public abstract class UIRewardWindow : UIPopupWindow
{
    /// <summary>Seconds after which a tap may end what has come by itself: a sooner one was meant for the town.</summary>
    protected const float TapDelay = 1;

    Action? callback;

    protected static ProgressData Progress => StorageController.Instance!.Progress;

    /// <summary>Runs once, at the next closing.</summary>
    public void SetCallback(Action? action) => callback = action;

    public override void CloseWindow()
    {
        var once = callback;
        callback = null;
        base.CloseWindow();
        once?.Invoke();
    }

    /// <summary>Leads on to the newest level, at once: the HUD would come in between.</summary>
    protected void CloseAndPlay()
    {
        if (!IsWindowVisible()) return;
        GameController.Instance!.StopUnasked();
        CloseWindow();
        InvokeHelper.Invoke(OfferLevel());
    }

    static Steps OfferLevel()
    {
        // A popup that has waited goes first; left below the level's window, it would lie over the board.
        while (CalmTown.IsNow && !UIMainController.Instance.IsScreenFree()) yield return Wait.Frame;
        if (CalmTown.IsNow) UtilityTools.StartMatch3Game(Progress.NewestLevel);
    }
}
