namespace Brisvale.Game;

/// <summary>When each event pack of the quest file is open: the conditions of the stage that has its id as name.</summary>
public sealed class EventPackSettings : DataAsset
{
    public List<ActionIdleNode> stage = [];

    /// <summary>Null when the pack has no stage here.</summary>
    public List<ConditionNode>? GetConditions(string packId) => stage.Find(x => x.stageName == packId)?.condition;
}
