/*
 * Reports the node's achievement in a single instant step. Without an Achievements instance, Act
 * passes over it silently and reports nothing.
 */
namespace Brisvale.Game;

/// <summary>Reports an achievement.</summary>
public sealed class UnlockAchievementNode : ActionNode
{
    public SocialServices.AchievementIds achievementId;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionUnlockAchievement(this));
}

public sealed class ActionUnlockAchievement(UnlockAchievementNode node) : InstantAction
{
    protected override void Act() => Achievements.Instance?.TryReportAchievement(node.achievementId);
}
