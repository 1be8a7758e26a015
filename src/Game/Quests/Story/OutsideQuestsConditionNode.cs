namespace Brisvale.Game;

/// <summary>Holds everywhere in the story but on the stretch between the ends of two quests.</summary>
public sealed class OutsideQuestsConditionNode : ConditionNode
{
    [Names(typeof(Quest))] public string from = "";
    [Names(typeof(Quest))] public string until = "";

    public override ActionConditionBase GetCondition() => new Condition(this);

    sealed class Condition(OutsideQuestsConditionNode node) : ActionConditionBase
    {
        public override void Update() => _state = QuestSystem.Instance is not { } story || !story.IsComplete(node.from) || story.IsComplete(node.until);
    }
}
