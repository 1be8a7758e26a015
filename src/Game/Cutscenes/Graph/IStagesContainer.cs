namespace Brisvale.Game;

/// <summary>An asset that yields stages; they are new at every call.</summary>
public interface IStagesContainer
{
    void GetActionStages(ref List<ActionStage> stages);

    ActionStage? GetStageByName(string stageName);
}
