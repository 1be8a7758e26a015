namespace Brisvale.Game;

/// <summary>A cutscene: stages that play one after the other.</summary>
public sealed class QuestObject : DataAsset, IStagesContainer
{
    /// <summary>For people; a compiled scene has its place in the script here.</summary>
    public string cutSceneName = "";

    public List<ActionStageNode> stage = [];

    public void GetActionStages(ref List<ActionStage> stages)
    {
        foreach (var node in stage)
            if (node.enable)
                stages.Add(Build(node, name: ""));
    }

    /// <summary>Also finds a stage that is switched off.</summary>
    public ActionStage? GetStageByName(string stageName) => stage.Find(x => x.stageName == stageName) is { } node ? Build(node, stageName) : null;

    static ActionStage Build(ActionStageNode node, string name)
    {
        var built = new ActionStage { Name = name };
        node.SetActions(built);
        return built;
    }
}
