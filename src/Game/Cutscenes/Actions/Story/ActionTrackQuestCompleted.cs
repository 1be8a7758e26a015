namespace Brisvale.Game;

public sealed class ActionTrackQuestCompleted : ActionBase
{
    public override void Start() => Finish(); // PENDING(scenes): the report
}
