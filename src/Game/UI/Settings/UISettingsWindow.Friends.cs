/*
 * Keeps the account part of the settings window in step with the sign-in state and handles its
 * buttons. ShowPlayer does the whole refresh; it runs when a profile is ready, after signing out
 * and after a sign-in attempt, whatever its result. Those handlers are dropped when the window is
 * disabled.
 */
namespace Brisvale.Game;

/// <summary>Signing in and out, and what the player can hand to others.</summary>
public sealed partial class UISettingsWindow
{
    const string LOG_IN_TEXT_KEY = "SettingsWindow.FBLogIn";
    const string LOG_OUT_TEXT_KEY = "SettingsWindow.FBLogOut";

    // Set by the template.
    public Label _fbButtonText;
    public UiRect signButton;

    /// <summary>The other button leaves room for it while that signs out of a town whose player isn't signed in any more, as after the server has moved.</summary>
    public SceneObject signInAgain;

    public float signInWidth;

    public Picture face;
    public SceneObject codeButton;
    public SceneObject copyIdButton;
    public SceneObject shareButton;

    public void ClickFbButtonAction()
    {
        // The button's text hangs on the same condition, so what it says and what it does agree.
        if (FacebookActions.CanLogOut) FacebookActions.FacebookLogout();
        else SignIn();
    }

    public void SignIn()
    {
        // Taking the handler off first keeps a second click from binding it twice; removing one
        // that isn't bound does nothing.
        FacebookActions.OnFbLogin -= FbLoginCallBack;
        FacebookActions.OnFbLogin += FbLoginCallBack;
        FacebookActions.LoginToFbWithInternetChecking(FacebookActions.FbLoginRewardedType.None);
    }

    public void OnGetFbIdButtonClick()
    {
        Device.Clipboard = GameServer.Instance.GetActualId;
        UIMainController.Instance.GetWindow<UICopyIDPopup>(UIConstants.POPUP_COPY_ID)?.OpenPopup();
    }

    public void OnSharingRewardClick() => UIInviteFriendsWithCodePopup.Open();

    public void OnShareButtonClick()
    {
        OnCloseButtonClick();
        UIGameWindow.Current?.OnShareButtonClick();
    }

    protected override void OnEnable()
    {
        FacebookActions.OnProfileReady += ShowPlayer;
        FacebookActions.OnFbLogout += ShowPlayer;
    }

    protected override void OnDisable()
    {
        FacebookActions.OnProfileReady -= ShowPlayer;
        FacebookActions.OnFbLogout -= ShowPlayer;
        FacebookActions.OnFbLogin -= FbLoginCallBack;
    }

    void FbLoginCallBack(bool success) => ShowPlayer();

    void ShowPlayer()
    {
        _fbButtonText.Text = Language.Get(FacebookActions.CanLogOut ? LOG_OUT_TEXT_KEY : LOG_IN_TEXT_KEY);
        // Both buttons show when the player can log out but isn't logged in to Facebook.
        ShowSignInAgain(GameServer.HasAddress && FacebookActions.CanLogOut && !FacebookActions.IsFacebookLoggedIn());
        UtilityTools.ShowUserImage(face, FacebookActions.Player);
        UpdateNameText();
        // There is none before the server has answered.
        codeButton.SetActive(GameServer.HasAddress && Game != null && GameServer.Instance.GetCurrentSessionId() != Constants.UNAUTHORIZED_SESSION);
        // Without an address the check stops before the server's instance is asked.
        copyIdButton.SetActive(GameServer.HasAddress && GameServer.Instance.GetActualId != "");
        shareButton.SetActive(Game != null && Game.GameSettings.sharingSettings.enableNativeShareSettingsWindow);
    }

    void ShowSignInAgain(bool isShown)
    {
        // The width changes only when the state does, so this must come before SetActive. With a
        // width of 300 and a signInWidth of 100, showing gives 200, showing again leaves 200, and
        // hiding gives 300 back.
        if (isShown != signInAgain.Active) signButton.Size -= new Vector2(isShown ? signInWidth : -signInWidth, 0);
        signInAgain.SetActive(isShown);
    }
}
