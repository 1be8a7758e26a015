/*
 * Sends the parent quest's completion to analytics and ends at once; Start and ForceFinish both
 * call Track, so a skipped scene reports it as well.
 */
namespace Brisvale.Game;

/// <summary>Reports the quest as done. The manager adds one behind every quest's last cutscene.</summary>
public sealed class TrackQuestCompletedNode : ActionNode
{
    public override ActionBase GetAction(ActionStage parentStage) => new ActionTrackQuestCompleted();
}

public sealed class ActionTrackQuestCompleted : ActionBase
{
    public override void Start()
    {
        base.Start();
        Track();
        Finish();
    }

    public override void ForceFinish()
    {
        base.ForceFinish();
        Track();
    }

    void Track()
    {
        // Without a parent quest there is nothing to report, and the action still ends normally.
        if (ParentQuest is not { } quest) return;
        // locationUnlocked is true only if the quest has a current pack with no available quest
        // left; no pack gives false.
        AnalyticsController.Instance?.TrackQuestComplete(new TrackQuestData
        {
            taskId = quest.Id,
            taskType = quest.QuestLine,
            taskActionId = "passed",
            currencySpent = quest.PriceCurrency,
            locationUnlocked = quest.GetCurrentPack() is { } day && !day.AnyAvailableQuest(),
            currencyBalance = Reported.Currencies(),
        });
    }
}
