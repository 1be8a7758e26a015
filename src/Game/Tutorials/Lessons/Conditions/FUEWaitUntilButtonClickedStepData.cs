using static Brisvale.Engine.Wait;

namespace Match3Engine.FUE;

/// <summary>A button was pressed, however long that takes.</summary>
public sealed class FUEWaitUntilButtonClickedStepData : FUECondition
{
    public override Steps Wait()
    {
        isFinished = false;
        Popup.onComplete += () => isFinished = true;
        while (!isFinished) yield return Frame;
    }
}
