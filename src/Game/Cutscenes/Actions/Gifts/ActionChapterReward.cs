/*
 * Opens the chapter popup for the chapter that holds the quest's day, and finishes when the popup
 * calls back. A quest without a day gives up before any window is looked up.
 */
namespace Brisvale.Game;

/// <summary>Opens the popup that pays for the quest's chapter.</summary>
public sealed class ChapterRewardNode : ActionNode
{
    public override ActionBase GetAction(ActionStage parentStage) => new ActionChapterReward();
}

public sealed class ActionChapterReward : WindowAction
{
    public override void Prepare(PictureStock pictures) => PrepareWindow(UIConstants.POPUP_CHAPTER_COMPLETE, pictures);

    protected override UIBaseWindow? Open()
    {
        if (ParentQuest?.ParentDay is not { } day)
        {
            GiveUp("the quest belongs to no day");
            return null;
        }

        if (Window<UIChapterCompletedRewardPopup>(UIConstants.POPUP_CHAPTER_COMPLETE) is not { } popup) return null;
        popup.chapter = day.ParentChapter.Id;
        // The callback's argument is ignored, so the action finishes whatever the popup passes.
        popup.OpenPopup(_ => Finish());
        return popup;
    }
}
