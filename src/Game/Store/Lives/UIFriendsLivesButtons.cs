namespace Brisvale.Game;

/// <summary>Leads from a popup of the lives to the friends. Without a server there are none, and it is hidden.</summary>
public sealed class UIFriendsLivesButtons : Behaviour
{
    // Set by the template.
    public SceneObject buttonAsk;
    public SceneObject buttonSend;

    public void AskForLives() => LeaveFor(FacebookActions.TryOpenAskLives);

    public void SendLives() => LeaveFor(FacebookActions.TryOpenSendLives);

    protected override void OnEnable()
    {
        buttonAsk.SetActive(GameServer.HasAddress);
        buttonSend.SetActive(GameServer.HasAddress);
    }

    void LeaveFor(Action open)
    {
        var popup = Host.FindUp<UIBaseWindow>()!;
        if (!popup.IsWindowVisible()) return;
        popup.CloseWindow();
        open();
    }
}
