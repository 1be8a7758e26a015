namespace Match3Engine.FUE;

/// <summary>Keeps the level locked for a while, without hints.</summary>
public sealed class FUELockExitAction : FUELockAction
{
    public override void SetSceneBeforAction()
    {
        base.SetSceneBeforAction();
        Session.showHint = false;
    }
}
