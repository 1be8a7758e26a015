/*
 * Opens the day popup for the day that the quest belongs to, and finishes through the popup's
 * callback. Both ids are needed, chapter and day, and they are set before the popup opens.
 */
namespace Brisvale.Game;

/// <summary>Opens the popup that pays for the quest's day.</summary>
public sealed class DailyRewardNode : ActionNode
{
    public override ActionBase GetAction(ActionStage parentStage) => new ActionDailyReward();
}

public sealed class ActionDailyReward : WindowAction
{
    public override void Prepare(PictureStock pictures) => PrepareWindow(UIConstants.POPUP_DAY_COMPLETE, pictures);

    protected override UIBaseWindow? Open()
    {
        // Either link may be missing, the quest or its day; both end in the same GiveUp.
        if (ParentQuest?.ParentDay is not { } day)
        {
            GiveUp("the quest belongs to no day");
            return null;
        }

        if (Window<UIDayCompletedRewardPopup>(UIConstants.POPUP_DAY_COMPLETE) is not { } popup) return null;
        (popup.chapter, popup.day) = (day.ParentChapter.Id, day.Id);
        popup.OpenPopup(_ => Finish());
        return popup;
    }
}
