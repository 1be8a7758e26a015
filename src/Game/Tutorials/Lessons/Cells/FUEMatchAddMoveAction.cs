namespace Match3Engine.FUE;

/// <summary>A swap after which the counter shows too few moves, for a <see cref="FUEMovesCountAction"/> to count them up.</summary>
public sealed class FUEMatchAddMoveAction : FUEMatchSlotsAction
{
    public int deltaMovesCount;

    public override Steps SetSceneDefault(float delay)
    {
        SetAllColliders(false);
        yield return Wait.Seconds(0.1f);
        HUDController.SetMovesCount(SessionAssistant.MovesCount - deltaMovesCount);
        yield return Lesson.Run(base.SetSceneDefault(delay));
    }
}
