namespace Brisvale.Game;

/// <summary>A note in a scene. It builds no action, since the manager adds that by itself.</summary>
public sealed class ShowSpeedupWindowNode : ActionNode;

/// <summary>Offers to shorten the wait of a quest with a timer. The manager adds it behind the quest's first cutscene.</summary>
public sealed class ActionShowSpeedupWindow : ActionBase
{
    public override void Prepare(PictureStock pictures) => PrepareWindow(UIConstants.POPUP_SPEED_UP, pictures);

    public override void Start()
    {
        base.Start();
        Show();
        Finish();
    }

    public override void ForceFinish()
    {
        base.ForceFinish();
        Show();
    }

    void Show() => CalmTown.Follow(() =>
    {
        if (ParentQuest is { Duration: not 0 } quest) UIMainController.Instance.GetWindow<UISpeedUpPopup>(UIConstants.POPUP_SPEED_UP)?.OpenPopup(null, quest);
    });
}
