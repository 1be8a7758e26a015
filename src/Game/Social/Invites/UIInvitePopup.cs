namespace Brisvale.Game;

/// <summary>Asks the player, after certain levels, to bring friends along.</summary>
public sealed class UIInvitePopup : UIPopupWindow
{
    public void Invite()
    {
        CloseWindow();
        FacebookActions.TryOpenInviteFriends();
    }
}
