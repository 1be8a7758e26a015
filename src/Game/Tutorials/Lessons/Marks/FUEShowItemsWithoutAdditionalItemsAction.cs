namespace Match3Engine.FUE;

/// <summary>Only a text, and the lesson's own hole in the middle of the screen if it has one.</summary>
public sealed class FUEShowItemsWithoutAdditionalItemsAction : FUEAction
{
    public FUESimpleStepData data = new();
    public FUEWaitUntilClickCondition condition = new();

    public override FUECondition GetActionFinishCondition() => condition;

    public override FUEBaseStepData GetActionData() => data;

    public override Steps PlayAction()
    {
        Show(data.maskProperties, static () => Vector3.Zero);
        yield break;
    }
}
