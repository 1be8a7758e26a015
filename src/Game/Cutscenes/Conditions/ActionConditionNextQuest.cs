/*
 * Looks the quest up by name in the current day's Quests and reads IsOpen; a missing quest system,
 * day or entry gives false.
 */
namespace Brisvale.Game;

/// <summary>That quest is among the open ones of the day.</summary>
public sealed class NextQuestNode : ConditionNode
{
    [Names(typeof(Quest))] public string NextQuestName = "";

    public override ActionConditionBase GetCondition() => new ActionConditionNextQuest(this);
}

public sealed class ActionConditionNextQuest(NextQuestNode node) : ActionConditionBase
{
    public override void Update() =>
        _state = QuestSystem.Instance?.GetCurrentDay()?.Quests.GetValueOrDefault(node.NextQuestName) is { IsOpen: true };
}
