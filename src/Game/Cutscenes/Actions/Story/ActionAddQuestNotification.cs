namespace Brisvale.Game;

/// <summary>A quest slides over the screen, as soon as the player is looking at the town: whoever goes on finds it there later, too.</summary>
public sealed class AddQuestNotificationNode : ActionNode
{
    public enum AnimationType
    {
        Left = 0,
        Right = 1,
    }

    [Names(typeof(Quest))] public string newQuestName = "";
    public float duration;
    public AnimationType animationType;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionAddQuestNotification(this));
}

public sealed class ActionAddQuestNotification(AddQuestNotificationNode node) : InstantAction
{
    public override void Prepare(PictureStock pictures)
    {
        pictures.AddAll(UIGameWindow.Current?.questNotification.Host);
        if (QuestSystem.Instance?.GetQuestByName(node.newQuestName) is { } quest) pictures.Add(StoryPictures.QuestIcon(quest));
    }

    public override void ForceFinish()
    {
        CameraController.Instance?.ResetTargetTransform();
        base.ForceFinish();
    }

    protected override void Act()
    {
        if (QuestSystem.Instance?.GetQuestByName(node.newQuestName) is not { } quest) return;
        CalmTown.Follow(() =>
        {
            // A lesson may have led there meanwhile.
            if (quest.Status != Quest.State.Available) return;
            UIGameWindow.Current!.questNotification.ShowNotification(quest, node.duration, node.animationType == AddQuestNotificationNode.AnimationType.Right);
        });
    }
}
