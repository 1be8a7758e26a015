namespace Brisvale.Game;

/// <summary>A quest is complete, or isn't. It never holds for an unknown one.</summary>
public sealed class CompleteQuestConditionNode : ConditionNode
{
    [Names(typeof(Quest))] public string QuestName = "";
    public bool isComplete;

    public override ActionConditionBase GetCondition() => new ActionConditionCompleteQuest(this);
}

public sealed class ActionConditionCompleteQuest(CompleteQuestConditionNode node) : ActionConditionBase
{
    public override void Update() =>
        _state = QuestSystem.Instance?.GetQuestByName(node.QuestName) is { } quest && (quest.Status == Quest.State.Complete) == node.isComplete;
}
