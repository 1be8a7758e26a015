namespace Match3Engine.FUE;

/// <summary>Explains the moves, or the clock of a level that has one. A counter that shows too few climbs to the true number meanwhile.</summary>
public sealed class FUEMovesCountAction : FUEShowUIAction
{
    const float Beat = 0.3f;

    public FUESearchMovesCountStepData data = new();
    public FUEWaitUntilClickCondition condition = new();

    public override FUECondition GetActionFinishCondition() => condition;

    public override FUEBaseStepData GetActionData() => data;

    public override Steps PlayAction()
    {
        yield return Wait.Seconds(Beat);
        ShowPopup(0, Target());
        ShowMask(data.Hole(), Target, fromOpacity: 1, fromScale: 2);
        ShowAdditionalItems();
        while (!SessionAssistant.logic!.IsTimerSession && HUDController.GetMovesCount() < SessionAssistant.MovesCount)
        {
            HUDController.SetMovesCount(HUDController.GetMovesCount() + 1);
            yield return Wait.Seconds(Beat);
        }
    }
}
