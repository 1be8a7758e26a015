/*
 * Compares the quest system's CurrentChaperId with ChapterName; without a quest system the left
 * side is null, so even an empty name gives false.
 */
namespace Brisvale.Game;

/// <summary>The story is in that chapter.</summary>
public sealed class CurrentChapterNode : ConditionNode
{
    public string ChapterName = "";

    public override ActionConditionBase GetCondition() => new ActionConditionCurrentChapter(this);
}

public sealed class ActionConditionCurrentChapter(CurrentChapterNode node) : ActionConditionBase
{
    public override void Update() => _state = QuestSystem.Instance?.CurrentChaperId == node.ChapterName;
}
