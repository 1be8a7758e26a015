/*
 * Holds the scene for a number of seconds or until the accept button of the dialogue window is
 * clicked. Start sets up both ways; Update ends the timed one, the button's callback the other.
 */
namespace Brisvale.Game;

public sealed class PauseNode : ActionNode
{
    /// <summary>Seconds.</summary>
    public float Duration;

    /// <summary>Until the player has read the line, however long that takes.</summary>
    public bool WaitForAnyKey;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionPause(this));
}

public sealed class ActionPause(PauseNode node) : ActionBase
{
    double _endTime;

    public override void Start()
    {
        base.Start();
        // A moment, not a countdown: started at 100 with a Duration of 2.5, the pause ends at the
        // first Update after 102.5.
        _endTime = Clock.Now + node.Duration;
        if (!node.WaitForAnyKey) return;
        var window = UIMainController.HasInstance
            ? UIMainController.Instance.GetWindow<UICharacterDialogueWindow>(UIConstants.WINDOW_CHARACTER_DIALOGUE)
            : null;
        if (window == null) GiveUp("there is no window with a button to wait for");
        else window.ShowAcceptButton(OnAcceptButtonClick);
    }

    public override void Update()
    {
        if (!node.WaitForAnyKey && _endTime < Clock.Now) Finish();
    }

    public void OnAcceptButtonClick() => Finish();
}
