namespace Brisvale.Game;

/// <summary>Gives a character a stage to run by himself, beside the scene.</summary>
public sealed class AddActionStageNode : ActionNode
{
    public string characterName = "";

    /// <summary>An asset among the story's cutscenes, and a stage in it.</summary>
    public string idleObject = "", stage = "";

    /// <summary>He drops what he does.</summary>
    public bool reset;

    public override ActionBase GetAction(ActionStage parentStage) => new ActionAddActionStage(this);
}

public sealed class ActionAddActionStage(AddActionStageNode node) : ActionBase
{
    public override void Start()
    {
        base.Start();
        if (GameController.FindCharacter(NameOrOwner(node.characterName))?.CharacterAI is { } ai) HandOver(ai);
        Finish();
    }

    void HandOver(MainCharacterAI ai)
    {
        var asset = AssetBundlesLoader.GetActionAsset(ActionManager.QuestFolder, node.idleObject);
        if (asset?.GetStageByName(node.stage) is not { } stage)
        {
            GiveUp($"there is no stage \"{node.stage}\" in \"{node.idleObject}\"");
            return;
        }

        (stage.Owner, stage.ActionOwner, stage.BaseWeight) = (ActionStage.StageType.Character, ai, stage.Weight == 0 ? 1 : stage.Weight);
        ai.AddStageToActionQueue(stage, node.reset);
    }
}
