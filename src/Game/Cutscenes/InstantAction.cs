namespace Brisvale.Game;

/// <summary>An action that takes no time. It acts once in a run, whether it is played or skipped.</summary>
public abstract class InstantAction : ActionBase
{
    public override void Start()
    {
        base.Start();
        if (FirstTime()) Act();
        Finish();
    }

    public override void ForceFinish()
    {
        base.ForceFinish();
        if (FirstTime()) Act();
    }

    protected abstract void Act();
}
