namespace Brisvale.Game;

/// <summary>Stages of which one is drawn by weight: what a free character does, or what a tap on a building sets off.</summary>
public sealed class IdleObject : DataAsset, IStagesContainer
{
    public List<ActionIdleNode> stage = [];

    public void GetActionStages(ref List<ActionStage> stages)
    {
        foreach (var node in stage) stages.Add(Build(node));
    }

    public ActionStage? GetStageByName(string stageName) => stage.Find(x => x.stageName == stageName) is { } node ? Build(node) : null;

    static ActionStage Build(ActionIdleNode node)
    {
        var built = new ActionStage { Name = node.stageName, Weight = node.weight };
        node.SetActions(built);
        return built;
    }
}
