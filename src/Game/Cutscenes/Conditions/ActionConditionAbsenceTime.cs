namespace Brisvale.Game;

/// <summary>The player has been away for so long; both ends count.</summary>
public sealed class AbsenceTimeNode : ConditionNode
{
    public int minAbsenceTime, maxAbsenceTime;

    public override ActionConditionBase GetCondition() => new ActionConditionAbsenceTime(this);
}

public sealed class ActionConditionAbsenceTime(AbsenceTimeNode node) : ActionConditionBase
{
    public override void Update() =>
        _state = GameController.Instance?.AbsenceTimeInMinutes is { } away && away >= node.minAbsenceTime && away <= node.maxAbsenceTime;
}
