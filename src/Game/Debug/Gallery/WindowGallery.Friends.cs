using Match3Engine;

namespace Brisvale.Game;

// What needs a server and other players.
public sealed partial class WindowGallery
{
    void VisitFriends()
    {
        EnterTown("mid-game");
        ResourceManager.GetGeneralSettings().SetBaseURL(MadeUpFriends.Address);
        Show("FacebookSignIn", "BackForFb", "InvitePopup", "PushEnablePopup", "RateUsPopup", "FollowUSPopup");
        Show<UISignInDialog>("SignInDialog", _ => FacebookActions.LoginToFbWithoutWindow());
        Show<UIMatch3TaskWindow>("TasksForLevel", _ => Hud.OnStartMatch3ButtonClick(), "signed-out");
        Show<UILivesInboxPopup>("LivesInboxPopup", x => x.OpenWindow(), "empty");
        ShowSharing();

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
        Show<UIMoreLivesPopUp>("GetMoreLives", x =>
        {
            game.Game.AddHearts(-1);
            x.OpenWindow();
        }, "friends");
        GameServer.Instance.Scores.Apply(MadeUpFriends.Scores(game.Progress.Match3Level));
        EnterLevel("friends");
        WinLevel("friends");
    }

    void ShowSharing()
    {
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
            // The photo is written off the frame; asking for a file waits for that.
            game.Until(() => !Files.Has("") && x.windowBlockTrans.Active, "the photo isn't taken");
        }, "photo");
    }
}
