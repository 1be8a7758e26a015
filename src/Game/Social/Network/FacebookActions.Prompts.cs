/*
 * Decides when to bring up the windows for inviting, signing in and trading lives, and opens them.
 * Prompts by level go through IsDue, which weighs limits from Rules against the history in
 * Progress; that history is updated and saved before the window opens. Windows that need a login
 * go through WithLogin, which opens them at once or leaves the wish in Now.AfterLogin until
 * EndAttempt sees a successful login.
 */
namespace Brisvale.Game;

/// <summary>The ways that lead a player to friends.</summary>
public static partial class FacebookActions
{
    static ProgressData Progress => StorageController.Instance!.Progress;

    static GameSettings Rules => ResourceManager.GetGameSettings();

    static UIFacebookloginPopUp? SignInPopup => UIMainController.Instance.GetWindow<UIFacebookloginPopUp>(UIConstants.POPUP_FB_LOGIN);

    public static void CheckForInviteFriendsByLevelCompleted()
    {
        var isDue = IsDue(Rules.inviteFriendsMinLevel, Rules.levels_between_invite_friends, Rules.max_display_attempts_invite_friends,
            Progress.InviteFriendsAttemtsCount, Progress.LastLevelWithInviteFriends);
        // Without a server address no attempt is used up, since the counters below stay as they
        // are.
        if (!isDue || !GameServer.HasAddress) return;
        Progress.LastLevelWithInviteFriends = Progress.Match3Level;
        Progress.InviteFriendsAttemtsCount++;
        StorageController.Instance!.SaveAll(fromMatch3: false);
        Open(UIConstants.POPUP_INVITE);
    }

    /// <summary>
    /// Changes nothing, so asking uses up no attempt; CanLogOut also rules out a player whose town
    /// is open without a login.
    /// </summary>
    public static bool CheckForFacebookReminder() => !CanLogOut && IsDue(
        Rules.facebook_reminder_min_level, Rules.levels_between_facebook_reminder, Rules.max_display_attempts_facebook_reminder,
        Progress.FacebookReminderAttemtsCount, Progress.LastLevelWithFacebookReminder);

    public static void TryOpenFacebookReminder()
    {
        if (!CheckForFacebookReminder()) return;
        Progress.LastLevelWithFacebookReminder = Progress.Match3Level;
        Progress.FacebookReminderAttemtsCount++;
        StorageController.Instance!.SaveAll(fromMatch3: false);
        SignInPopup?.OpenWindowWithShowButton();
    }

    /// <summary>For a player who has ever accepted or sent a life.</summary>
    public static void CheckForInviteFriendsAfterMessenges(int acceptedMessenges, int sendedMessenges)
    {
        // Sticks once set: later calls with 0 and 0 still open the invitation.
        Progress.UsedMessegesEver |= acceptedMessenges + sendedMessenges > 0;
        if (Progress.UsedMessegesEver && GameServer.HasAddress) Open(UIConstants.POPUP_INVITE);
    }

    public static void TryOpenAskLives() => WithLogin(OpenAskLives, asReminder: true);

    public static void TryOpenSendLives() => WithLogin(OpenSendLives, asReminder: false);

    public static void TryOpenInviteFriends() => WithLogin(OpenFbInviteFriends, asReminder: false);

    public static void OpenAskLives() => Open(UIConstants.POPUP_ASK_LIVES);

    public static void OpenSendLives() => Open(UIConstants.POPUP_SEND_LIVES);

    public static void OpenFbInviteFriends() => Open(UIConstants.POPUP_INVITE_FRIENDS);

    static void Open(string nameId) => UIMainController.Instance.GetWindow<UIBaseWindow>(nameId)?.OpenWindow();

    /// <summary>At its first level, and then after every gap, but not twice at one level; a most of 0 is no limit.</summary>
    static bool IsDue(int firstLevel, int gap, int most, int shown, int lastLevel)
    {
        var level = Progress.Match3Level;
        if (most != 0 && shown >= most || level < firstLevel || level == lastLevel) return false;
        // With first level 10, gap 5 and last level 10, level 14 is refused and 15 is due. With
        // last level 0, 12 is due as well, so passing the first level unprompted loses nothing.
        return level == firstLevel || level >= lastLevel + gap;
    }

    static void WithLogin(Action open, bool asReminder)
    {
        if (IsFacebookLoggedIn())
        {
            open();
            return;
        }

        // Set before the login starts, because EndAttempt takes it from there; a later wish
        // replaces an earlier one.
        Now.AfterLogin = open;
        if (Progress.EverLoginToFacebook) LoginToFbWithInternetChecking(FbLoginRewardedType.None);
        else if (asReminder) SignInPopup?.OpenWindowWithShowButton();
        else SignInPopup?.OpenWindow();
    }
}
