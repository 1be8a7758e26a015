namespace Brisvale.Game;

/// <summary>Dresses people by how far the story is: the last entry whose quest is complete decides.</summary>
public sealed class SetSkinByQuestNode : ActionNode
{
    public List<SkinQuestData> skinDatas = [];

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionSetSkinByQuests(this));
}

public sealed class SkinQuestData
{
    public string characterName = "";
    public string skinName = "";
    [Names(typeof(Quest))] public string questId = "";
}

public sealed class ActionSetSkinByQuests(SetSkinByQuestNode node) : InstantAction
{
    protected override void Act()
    {
        foreach (var entry in node.skinDatas)
            if (QuestSystem.Instance is { } quests && quests.IsComplete(entry.questId))
                GameController.FindCharacter(entry.characterName)?.SetSkin(entry.skinName);
    }
}
