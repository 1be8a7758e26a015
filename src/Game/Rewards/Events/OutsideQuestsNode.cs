namespace Brisvale.Game;

/// <summary>Holds except in the stretch of the story between two quests.</summary>
public sealed class OutsideQuestsNode : ConditionNode
{
    /// <summary>The stretch begins when this quest is complete.</summary>
    public string from = "";

    /// <summary>It ends when this one is.</summary>
    public string until = "";

    public override ActionConditionBase GetCondition() => new Condition(this);

    sealed class Condition(OutsideQuestsNode node) : ActionConditionBase
    {
        public override bool GetState() => !IsComplete(node.from) || IsComplete(node.until);

        static bool IsComplete(string quest) => QuestSystem.Instance?.GetQuestByName(quest)?.Status == Quest.State.Complete;
    }
}
