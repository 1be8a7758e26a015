namespace Brisvale.Game;

/// <summary>Reports an achievement.</summary>
public sealed class UnlockAchievementNode : ActionNode
{
    public SocialServices.AchievementIds achievementId;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionUnlockAchievement(this));
}

public sealed class ActionUnlockAchievement(UnlockAchievementNode node) : InstantAction
{
    // PENDING(social): Achievements.Instance?.TryReportAchievement(node.achievementId) in place of the log line
    protected override void Act() => Log.Info($"Achievement {node.achievementId}");
}
