/*
 * Pictures the windows that depend on an account, on friends or on sharing. VisitFriends enters
 * the town from a snapshot, sends the game's requests to the made-up server, and goes through the
 * signed-out windows before it logs in, because their looks can't be had afterwards. With the
 * login in place it shows gifts, invitations and lives, and ends with a whole level played among
 * the friends' scores. ShowSharing belongs to the signed-out half and waits for real photos
 * through AwaitPhoto.
 */
using Match3Engine;

namespace Brisvale.Game;

// What needs a server and other players.
public sealed partial class WindowGallery
{
    void VisitFriends()
    {
        EnterTown("all-areas-open");
        ResourceManager.GetGeneralSettings().SetBaseURL(MadeUpFriends.Address);
        Show("FacebookSignIn", "BackForFb", "InvitePopup", "InviteFriends", "PushEnablePopup", "RateUsPopup", "FollowUSPopup");
        Show<UISignInDialog>("SignInDialog", _ => FacebookActions.LoginToFbWithoutWindow());
        Show<UIMatch3TaskWindow>("TasksForLevel", _ => Hud.OnStartMatch3ButtonClick(), "signed-out");
        var town = StorageController.Instance!.data.progressData;
        town.GiveFBGift = false;
        Show<UIFacebookloginPopUp>("FacebookSignIn", x => x.OpenWindow(), "first");
        town.GiveFBGift = true;
        // An owner without a login makes the state "login-lost". The name is taken away again
        // below, so that the inbox and the sharing windows are shown for a town without an owner.
        town.owner = "Bartholomew";
        Show<UISettingsWindow>("Settings", x => x.OpenWindow(), "login-lost");
        Show<UIDataRemovePopup>("DataRemovePopup", x => x.OpenWindow(), "login-lost");
        town.owner = "";
        Show<UILivesInboxPopup>("LivesInboxPopup", x => x.OpenWindow(), "empty");
        ShowSharing();

        // This line divides the visit: what needs a signed-out player has to stand above it. The
        // time played after the profile and the gift are sent lets the answers come in before the
        // inbox opens.
        GameServer.Instance.SocialLogin = new SocialLogin(MadeUpFriends.OwnId, MadeUpFriends.OwnId);
        FacebookActions.SendUserProfile(forceUpdate: true);
        RequestsManager.AddGift("AdsGifts", 0);
        game.Play(SettleSeconds);
        Show("AskLivesPopup", "SendLivesPopup", "LivesInboxPopup", "InviteFriendsPopup", "InviteFriendsWithCodePopup");
        Show<UIInviteFriendsWithCodePopup>("InviteFriendsWithCodePopup", x =>
        {
            x.OpenWindow();
            x.ClaimRewardsTap.Value = true;
        }, "claim");
        Show<UISettingsWindow>("Settings", x => x.OpenWindow(), "signed-in");
        town.owner = "Bartholomew";
        Show<UIDataRemovePopup>("DataRemovePopup", x => x.OpenWindow(), "signed-in");
        town.owner = "";
        ShowLives("friends");
        // The scores are for the level that is entered next, so they must be applied before
        // EnterLevel opens its task window.
        GameServer.Instance.Scores.Apply(MadeUpFriends.Scores(game.Progress.Match3Level));
        EnterLevel("friends");
        WinLevel("friends");
    }

    void ShowSharing()
    {
        // There are links to share only where the real server has pages for them.
        SharingManager.Instance.ogSettings.production = true;
        ResourceManager.GetGeneralSettings().serverBaseUrls[(int)GeneralSettings.Environment.Production] = MadeUpFriends.Address;
        Show<UICopyIDPopup>("CopyIDPopup", _ => UICopyIDPopup.Tell(SocialTexts.Get("Share.LinkCopied")), seconds: 0.5f);
        Show<UIMatch3FBSharingWindow>("Match3FBSharingWindow", x =>
        {
            x.SetLevelInfo("", Match3Type.Default, game.Progress.Match3Level);
            x.OpenPopup();
        });
        Show<UIZooShareWindow>("ZooShareWindow", _ => Hud.OnShareButtonClick());
        Show<UIZooShareWindow>("ZooShareWindow", x =>
        {
            Hud.OnShareButtonClick();
            x.OnSubmitButtonAction();
            // Submitting starts the photo, and the picture may be taken only once the window shows
            // its blocking layer.
            AwaitPhoto(() => x.windowBlockTrans.Active);
        }, "photo");
        Show<UIMatch3ShareWindow>("Match3ShareWindow", x =>
        {
            var item = SharingManager.Instance.settings.GetItem(SharingManager.SharingType.Match3)!;
            x.SetData(item);
            // The screenshot runs as a coroutine and calls x.Open when it is done, so the window
            // isn't open yet when Run returns; hence the wait.
            Hud.Run(SharingManager.GetScreenShot(item.imagePath, Camera.Main!, x.Open));
            AwaitPhoto(x.IsWindowVisible);
        });
    }

    void AwaitPhoto(Func<bool> isShown) => game.Until(() =>
    {
        // It is written off the frame, and asking for any file waits for that.
        Files.Has(Files.Persistent);
        return isShown();
    }, "the photo isn't taken");
}
