namespace Brisvale.Game;

/// <summary>The call to bring friends along as a plain window, for a place where nobody waits for a popup's answer.</summary>
public sealed class UIInviteFriendsWindow : UIBaseWindow
{
    public const string WindowName = "InviteFriends";

    public void InviteFriendsButtonAction()
    {
        CloseWindow();
        FacebookActions.TryOpenInviteFriends();
    }

    public void ButtonCloseAction() => CloseWindow();
}
