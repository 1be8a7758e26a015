/*
 * Lets the player play until AwaitMoment ends, then locks the level, holds matching and shows the
 * bar until a click. The hold lasts from PlayAction to SetSceneDefault, or to Release if the step
 * is cut short.
 */
namespace Match3Engine.FUE;

/// <summary>The player plays on until a blast gives energy; then the board stands still while the bottle is explained.</summary>
public class FUEEnergyBarAction : FUEShowUIAction
{
    public FUESearchEnergyBarStepData data = new();
    public FUEWaitUntilClickCondition condition = new();

    Hold boardHold;

    public override FUECondition GetActionFinishCondition() => condition;

    public override FUEBaseStepData GetActionData() => data;

    public override Steps PlayAction()
    {
        yield return Lesson.Run(AwaitMoment());
        // The controller has called this before, but LetPlay has lifted that lock since.
        SetSceneBeforAction();
        boardHold = Session.matching.Take(Lesson);
        ShowPart();
    }

    public override Steps SetSceneDefault(float delay)
    {
        // Matching resumes before the fade, not after it.
        boardHold.Dispose();
        return base.SetSceneDefault(delay);
    }

    public override void Release()
    {
        // After a normal end this is the second disposal; after an abort it is the only one,
        // perhaps with no hold taken yet.
        boardHold.Dispose();
        base.Release();
    }

    protected virtual Steps AwaitMoment()
    {
        var logic = SessionAssistant.logic!;
        var isCollected = false;
        void Note(float energy) => isCollected = true;
        LetPlay();
        logic.OnCollectEnergy += Note;
        try
        {
            while (!isCollected) yield return Wait.Frame;
        }
        finally
        {
            logic.OnCollectEnergy -= Note;
        }
    }
}
