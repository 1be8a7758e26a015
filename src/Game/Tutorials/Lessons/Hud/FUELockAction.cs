namespace Match3Engine.FUE;

/// <summary>Keeps the level locked for a while, and leaves its hints as they are.</summary>
public class FUELockAction : FUEAction
{
    public FUEWaitForSecondsCondition condition = new();

    public override FUECondition GetActionFinishCondition() => condition;

    public override FUEBaseStepData? GetActionData() => null;

    public override void SetSceneBeforAction() => Lock();

    public override Steps PlayAction()
    {
        yield break;
    }
}
