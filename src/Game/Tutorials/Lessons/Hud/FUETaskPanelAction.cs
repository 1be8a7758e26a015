/*
 * After one second, shows the part that the data finds and waits for a click.
 */
namespace Match3Engine.FUE;

/// <summary>Explains one goal.</summary>
public sealed class FUETaskPanelAction : FUEShowUIAction
{
    public FUESearchTaskPanelStepData data = new();
    public FUEWaitUntilClickCondition condition = new();

    public override FUECondition GetActionFinishCondition() => condition;

    public override FUEBaseStepData GetActionData() => data;

    public override Steps PlayAction()
    {
        yield return Wait.Seconds(1);
        // Without a part the controller skips the click and goes straight to the fade.
        IsMoot = data.Part is null;
        if (IsMoot) Log.Error($"level {LevelLoadController.currFieldData?.LevelId} has no goal {data.id} for the lesson \"{Lesson.currentFUE}\"");
        else ShowPart();
    }
}
