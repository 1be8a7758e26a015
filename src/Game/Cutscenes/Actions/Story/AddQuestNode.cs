namespace Brisvale.Game;

/// <summary>A note in a scene that a quest opens here. It builds no action: the quest file says what opens when.</summary>
public sealed class AddQuestNode : ActionNode
{
    [Names(typeof(Quest))] public string newQuestName = "";
}
