namespace Brisvale.Game;

/// <summary>Opens a window and holds its stage until that is closed, with an answer or without.</summary>
public abstract class WindowAction : ActionBase
{
    UIBaseWindow? window;

    /// <summary>It opens its window when it is skipped too, if it hasn't yet.</summary>
    protected virtual bool OpensWhenSkipped => true;

    protected virtual bool Waits => true;

    public override void Start()
    {
        base.Start();
        if (FirstTime()) window = Open();
        if (window == null || !Waits) Finish();
    }

    public override void Update()
    {
        if (window == null || window.IsWindowCompletelyClosed() && !UIMainController.Instance.IsWaiting(window)) Finish();
    }

    public override void ForceFinish()
    {
        base.ForceFinish();
        if (OpensWhenSkipped && FirstTime()) Open();
    }

    /// <summary>None when there is nothing to wait for.</summary>
    protected abstract UIBaseWindow? Open();

    /// <summary>A missing one is logged.</summary>
    protected static T? Window<T>(string nameId) where T : UIBaseWindow => UIMainController.Instance.GetWindow<T>(nameId);
}
