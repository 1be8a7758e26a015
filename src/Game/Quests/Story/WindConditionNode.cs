namespace Brisvale.Game;

/// <summary>The wind blows in the valley. For a stretch of the story it doesn't, and nobody may speak as if it did.</summary>
public sealed class WindConditionNode : ConditionNode
{
    public override ActionConditionBase GetCondition() => new Condition();

    sealed class Condition : ActionConditionBase
    {
        public override void Update() => _state = QuestSystem.IsWindy;
    }
}
