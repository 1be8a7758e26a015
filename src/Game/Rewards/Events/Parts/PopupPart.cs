namespace Brisvale.Game;

/// <summary>The event's window opens when it starts.</summary>
public sealed class PopupPart : EventPart
{
    public bool shopPopupAtStartGame;

    public override void StartEvent()
    {
        if (shopPopupAtStartGame) EventItem.ShowPopup();
    }
}
