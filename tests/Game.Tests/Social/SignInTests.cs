/*
 * Plays the sign-in from the places that lead to it, such as the settings, the title, a won level
 * or a request for lives, and checks what becomes of the record, coins, name, face and login.
 * Tests that need a server or other people build a SocialStage with the player Ann; the rest run a
 * HeadlessGame alone. SignIn fills in the dialog and confirms it without judging the outcome, so
 * the caller waits for its own sign of success. Where the award for signing in comes up, TakeCoins
 * clears it before the test goes on.
 */
using System.Linq;
using Brisvale.LocalServer.Tests;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class SignInTests
{
    const string Dialog = UISignInDialog.WindowName;
    const string Settings = UIConstants.WINDOW_SETTINGS;

    /// <summary>
    /// This way of logging in shows the dialog without the cover behind it. Escape counts as giving
    /// up; the flag is checked before and after, so that a value left from earlier can't pass for
    /// the result.
    /// </summary>
    [Fact]
    public void A_login_without_the_cover_that_is_given_up_is_noted()
    {
        using var stage = new SocialStage(signedIn: false);
        FacebookActions.LoginToFbWithInternetCheckingWithoutWindow(FacebookActions.FbLoginRewardedType.None);
        stage.Device.Settle();
        stage.Game.Await<UISignInDialog>(Dialog);
        Assert.False(FacebookActions.UserIgnoredFBLogin || UIMainController.Instance.IsWindowVisible(UIConstants.WINDOW_FACEBOOK_BACKGROUND));
        stage.Game.Escape();
        stage.Game.Play(0.5f);
        Assert.True(FacebookActions.UserIgnoredFBLogin);
    }

    /// <summary>
    /// A wrong password is refused, and straight afterwards the right one is put off too, until the
    /// server's clock has moved on by two seconds. The login then has to outlast a new entry into
    /// the town, reach the saved copy, and end when the player logs out.
    /// </summary>
    [Fact]
    public void A_name_needs_its_password_and_the_login_lasts_until_it_is_ended()
    {
        using var stage = new SocialStage(signedIn: false);
        var (game, lines) = (stage.Game, new List<string>());
        stage.Ann.SignIn("Ann", "right horse");
        stage.PlayOn();
        var coins = game.Game.GetCoins();
        // Log lines are gathered from before the first attempt until the login is through. Both
        // passwords contain "horse", so one search covers the refused and the accepted one.
        Log.Written += Hear;
        game.Press(UIConstants.WINDOW_GAME_UI, "elements/top/settings");
        game.Press(Settings, "panel/player/signIn");
        SignIn(game, "Ann", "wrong horse");
        Assert.False(FacebookActions.IsFacebookLoggedIn());
        game.Escape();
        game.Play(0.5f);

        game.Press(Settings, "panel/player/signIn");
        SignIn(game, "Ann", "right horse");
        Assert.Contains("Try again in a moment", game.Await<UISignInDialog>(Dialog).hint.Text);
        stage.Server.Clock.Pass(seconds: 2);
        game.Press(Dialog, "panel/go");
        stage.TakeCopy();
        Log.Written -= Hear;
        UIGameWindow.Current!.OnSettingsButtonClick();
        var (token, settings) = (GameServer.Instance.SocialLogin!.Token, game.Await<UISettingsWindow>(Settings));
        Assert.Equal(("Sign out", "Ann", coins + 200), (settings._fbButtonText.Text, settings.nameText.Text, game.Game.GetCoins()));
        Assert.True(settings.face.Sprite == Avatars.At("avatars/5"));
        Assert.DoesNotContain(lines, line => line.Contains(token) || line.Contains("horse") || line.Contains("Ann"));

        stage.Device.EnterTown();
        Assert.Equal(stage.Ann.Person, FacebookActions.Me?.Id);
        StorageController.Instance!.SaveAll(fromMatch3: false);
        var saved = GlobalStorageController.Instance.LocalStorage.GetSavedCopy().userData;
        Assert.Equal((stage.Ann.Person, "Ann"), (saved.facebookid, saved.facebookName));
        FacebookActions.FacebookLogout();
        stage.Device.Settle();
        // The old token is sent straight to the server: a code other than 0 shows that logging out
        // ended it there too, and not only in the game.
        Assert.NotEqual(0, stage.Ann.CodeOf("gifts.list", null, $"Facebook {token}"));
        stage.Device.EnterTown();
        Assert.False(FacebookActions.IsFacebookLoggedIn());
        Assert.Empty(game.Errors);

        void Hear(LogLine line) => lines.Add(line.Text);
    }

    /// <summary>
    /// The award goes by the record and not by the device. Ann's record from elsewhere has 700
    /// coins: with GiveFBGift set it stays at 700, and without it becomes 700 + 200 = 900 and the
    /// award window opens. The coins are already counted while that window is still up.
    /// </summary>
    [Theory]
    [InlineData(true, 700)]
    [InlineData(false, 900)]
    public void The_coins_for_signing_in_go_to_the_record_that_the_account_brings_unless_it_had_them(bool hadThem, int coins)
    {
        using var stage = new SocialStage(signedIn: false);
        var game = stage.Game;
        game.Progress.EverShowInputDialog = true;
        StorageController.Instance!.SaveAll(fromMatch3: false);
        stage.Ann.SignIn("Ann", "right horse");
        TestDevice.SaveElsewhere(stage.Ann, 9, 700, record => record.GiveFBGift = hadThem);

        game.Press(UIConstants.WINDOW_GAME_UI, "elements/top/settings");
        game.Press(Settings, "panel/player/signIn");
        SignIn(game, "Ann", "right horse");
        game.Until(() => game.IsInTown && game.Progress.Match3Level == 9, "her record doesn't come");
        if (!hadThem) game.Await<UIShowGetAwardPopup>(UIShowGetAwardPopup.WindowName);
        // The counter waits for the coins that are still in the box.
        Assert.Equal(700, game.Game.GetShownCurrency(SoftCurrencyType.Coins));
        game.Play(3);
        Assert.Equal((coins, hadThem), (game.Game.GetCoins(), game.IsClosed(UIShowGetAwardPopup.WindowName)));
        Assert.Empty(game.Errors);
    }

    /// <summary>The cover lies over the button that leaves the level until it is clear whose town is next.</summary>
    [Fact]
    public void Who_signs_in_over_a_won_level_takes_the_win_along()
    {
        using var stage = new SocialStage(signedIn: false);
        var game = stage.Game;
        stage.PlayOn();
        SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false);
        // The win is forced only after the level is running and takes the player's moves; until
        // then Bot.Listen is called at each check.
        game.Until(() =>
        {
            Bot.Listen();
            return SessionAssistant.IsPlaying && SessionAssistant.main.enableUserMoveRound;
        }, "the level doesn't begin");
        SessionAssistant.ForceWin();
        game.Await<UIBaseWindow>("LevelComplete", seconds: 60);
        game.Play(6);
        FacebookActions.LoginToFbWithInternetChecking(FacebookActions.FbLoginRewardedType.None);
        SignIn(game, "Ann", "secret");
        stage.TakeCopy();
        // Both have to hold at once: the level reached by the win and Ann as owner. A copy of the
        // state before the win would show a lower level.
        Assert.Equal((6, "Ann"), (game.Progress.Match3Level, game.Progress.owner));
    }

    /// <summary>
    /// The first device uploads level 9 with 777 coins, and the second fetches them with the name
    /// in small letters, so capitals don't matter there. The login is tied to the server's address:
    /// a start with another address finds nobody signed in.
    /// </summary>
    [Fact]
    public void Signing_in_at_the_title_brings_the_town_of_that_person_and_no_other_server_hears_the_token()
    {
        using var stage = new SocialStage();
        stage.Device.Reach(level: 9, coins: 777).Upload();
        using var second = new TestDevice(stage.Server).Start();
        second.Game.Press(UIConstants.WINDOW_START_SCREEN, "sign-in");
        SignIn(second.Game, "ann", "open sesame");
        second.Game.Until(() => second.Game.IsInTown, "the town doesn't come");
        Assert.Equal((9, 777), TestDevice.Figures);

        using var other = new TestServer();
        second.Game.OnStart = () => ResourceManager.GetGeneralSettings().SetBaseURL(other.Address);
        second.Start();
        Assert.False(FacebookActions.IsFacebookLoggedIn());

        // Her town is still here, and whoever sends her away there doesn't meet her again at home.
        FacebookActions.FacebookLogout();
        // Set before Start, so that the game comes up with the home address already in place.
        second.Game.OnStart = () => ResourceManager.GetGeneralSettings().SetBaseURL(stage.Server.Address);
        second.Start();
        Assert.False(FacebookActions.IsFacebookLoggedIn());
    }

    /// <summary>
    /// Without a login, TryOpenAskLives shows the login popup and keeps the wish for later. Closing
    /// the popup drops the wish, so a login by another button opens nothing more; going on through
    /// the popup keeps it, and the list of friends follows.
    /// </summary>
    [Fact]
    public void The_window_that_was_asked_for_follows_the_login_unless_the_player_declined()
    {
        using var stage = new SocialStage(signedIn: false);
        var game = stage.Game;
        stage.PlayOn();
        stage.NewFriend("Bo");
        FacebookActions.TryOpenAskLives();
        game.Press(UIConstants.POPUP_FB_LOGIN, "panel/close");
        game.Play(0.5f);
        game.Press(UIConstants.WINDOW_GAME_UI, "elements/sides/right/signIn");
        SignIn(game, "Ann", "secret");
        stage.TakeCopy();
        Assert.True(FacebookActions.IsFacebookLoggedIn() && game.IsClosed(UIConstants.POPUP_ASK_LIVES));

        TakeCoins(game);
        stage.Device.SignOut();
        game.Press(UIConstants.POPUP_LOST_CONNECTION, "panel/button");
        FacebookActions.TryOpenAskLives();
        game.Press(UIConstants.POPUP_FB_LOGIN, "panel/go");
        SignIn(game, "Ann", "secret");

        Assert.Equal("Bo", Assert.Single(game.Await<UIAskLivesPopup>(UIConstants.POPUP_ASK_LIVES).FriendsContainer.Cells).nameTextElement.Text);
    }

    /// <summary>
    /// With no hearts left, play leads to the window for more lives instead of the level, and
    /// asking friends leads to the login. The list then opens while the level's window stays, and
    /// that window no longer offers to connect.
    /// </summary>
    [Fact]
    public void Friends_who_are_asked_for_lives_open_over_the_window_of_the_level()
    {
        using var stage = new SocialStage();
        var game = stage.Game;
        stage.NewFriend("Bo");
        stage.LoseLogin();
        (game.Progress.EverShowInputDialog, game.Progress.Hearts) = (true, 0);
        ResourceManager.GetGeneralSettings().facebookOpenLevel = 1;
        UIGameWindow.Current!.OnStartMatch3ButtonClick();
        game.Press(UIConstants.WINDOW_TASK_FOR_LEVEL, "panel/play");
        game.Press(UIConstants.POPUP_MORE_LIVES, "panel/friends/ask");
        SignIn(game, "Ann", stage.Ann.Password);

        Assert.Single(game.Await<UIAskLivesPopup>(UIConstants.POPUP_ASK_LIVES, seconds: 3).FriendsContainer.Cells);
        Assert.True(UIMainController.Instance.IsWindowVisible(UIConstants.WINDOW_TASK_FOR_LEVEL));
        Assert.False(UIMainController.Instance.FindWindow(UIConstants.WINDOW_TASK_FOR_LEVEL)!.Host.Find<FriendsRanking>()!.ConnectFacebookPanel.Active);
    }

    /// <summary>
    /// Bo has no row for this level, so without robots the list is empty. showRobot brings in three
    /// rows that aren't friends, and the title has to change with them.
    /// </summary>
    [Theory]
    [InlineData(true, "Scores")]
    [InlineData(false, "Friends")]
    public void A_list_that_the_games_own_people_fill_up_isnt_called_friends(bool isFilledUp, string title)
    {
        using var stage = new SocialStage();
        stage.NewFriend("Bo");
        FacebookActions.SendUserProfile(forceUpdate: true);
        FacebookActions.GetFbFriends();
        stage.Device.Settle();
        (stage.Game.Progress.MaxMatch3Level, ResourceManager.GetGeneralSettings().facebookOpenLevel) = (13, 1);
        var list = Templates.Make("FriendsRanking", UIMainController.Instance.windowsRoot).Get<FriendsRanking>()!;
        list.showRobot = isFilledUp;
        list.Show(Match3Type.Default, "", 12);
        stage.Device.Settle();
        Assert.Equal((title, isFilledUp ? 3 : 0), (list.title.Host.Get<Label>()!.Text, list.RankFriendItemRoot.ChildCount));
    }

    [Fact]
    public void The_window_that_was_asked_for_disturbs_no_scene_that_began_while_the_server_was_slow()
    {
        using var stage = new SocialStage();
        var game = stage.Game;
        stage.NewFriend("Bo");
        stage.LoseLogin();
        game.Progress.EverShowInputDialog = true;
        FacebookActions.TryOpenAskLives();
        // The line is held before the sign-in is confirmed, so the answer is still out when the
        // scene starts. After Release the wish may neither break into the scene nor get lost: the
        // window opens once the last stage is over.
        stage.Line.Holds = static _ => true;
        SignIn(game, "Ann", stage.Ann.Password);
        ActionManager.Instance!.ReadFromDatacard("autumnBegins", null, clear: true);
        Assert.True(ActionManager.Instance.Start());
        stage.Line.Release();
        game.Play(1);
        Assert.True(ActionManager.IsPlaying);
        Assert.True(game.IsClosed(UIConstants.POPUP_ASK_LIVES));

        while (ActionManager.IsPlaying) ActionManager.Instance.NextStage();
        game.Await<UIAskLivesPopup>(UIConstants.POPUP_ASK_LIVES);
    }

    /// <summary>
    /// The login brings a record that is further on, at level 9, and it replaces the town in which
    /// the wish was made. The wish has to survive that change.
    /// </summary>
    [Fact]
    public void The_window_that_was_asked_for_opens_in_the_further_town_that_comes_with_the_login()
    {
        using var stage = new SocialStage(signedIn: false);
        stage.NewFriend("Bo");
        stage.Ann.SignIn("Ann", "secret");
        TestDevice.SaveElsewhere(stage.Ann, 9, 700);
        FacebookActions.TryOpenAskLives();
        stage.Game.Press(UIConstants.POPUP_FB_LOGIN, "panel/go");
        SignIn(stage.Game, "Ann", "secret");

        stage.Game.Until(() => stage.Game.IsInTown && stage.Game.Progress.Match3Level == 9, "the further town doesn't come");
        // Progress now belongs to the record that came with the login. Set before that, the flag
        // would have gone with the old town.
        stage.Game.Progress.EverShowInputDialog = true;
        TakeCoins(stage.Game);
        Assert.Equal("Bo", Assert.Single(stage.Game.Await<UIAskLivesPopup>(UIConstants.POPUP_ASK_LIVES).FriendsContainer.Cells).nameTextElement.Text);
        Assert.Empty(stage.Game.Errors);
    }

    /// <summary>
    /// Without a server the sign-in still gives the player a name and a face. What depends on other
    /// people stays away: the invitation, the inbox button, the code button and the friends beside
    /// a level.
    /// </summary>
    [Fact]
    public void Without_a_server_a_name_and_a_face_do_and_what_needs_others_is_hidden()
    {
        using var game = new HeadlessGame();
        game.EnterTown();
        game.Progress.MaxMatch3Level = 14;
        game.Progress.Match3Level = 12;
        game.Press(UIConstants.WINDOW_GAME_UI, "elements/top/settings");
        game.Press(Settings, "panel/player/signIn");
        SignIn(game, "Ann", "");
        game.EnterTown();
        Assert.Equal("Ann", FacebookActions.Me?.FirstName);

        FacebookActions.CheckForInviteFriendsByLevelCompleted();
        var inboxButton = UIGameWindow.Current!.notificationsPanel.heartsNotificationElement.Host;
        Assert.True(game.IsClosed(UIConstants.POPUP_INVITE) && !inboxButton.Active);
        UIGameWindow.Current.OnSettingsButtonClick();
        Assert.False(game.Await<UISettingsWindow>(Settings).codeButton.Active);
        game.Escape();
        UtilityTools.StartMatch3Game(1);
        Assert.False(game.Await<UIMatch3TaskWindow>(UIConstants.WINDOW_TASK_FOR_LEVEL).friends.Host.Active);
        game.Escape();

        game.Progress.Hearts = 4;
        // Two lives are offered at 4 hearts. Only one fits, as taking them stops at 5, so the
        // other stays among the requests.
        UtilityTools.AddLives(2);
        game.Play(1);
        game.Press(inboxButton.Transform);
        game.Press(SocialStage.Inbox, "panel/all");
        // The other one waits, and doesn't call for the player meanwhile.
        Assert.Equal((5, 1, "0"), (game.Progress.Hearts, RequestsManager.Instance!.requests.Count, SocialStage.Badge));
    }

    /// <summary>
    /// While somebody is signed in, the same button signs out, so the second press ends the login.
    /// Name and face stay behind: the settings show them, the dialog offers them after a new start,
    /// and dialogue texts go on using the name.
    /// </summary>
    [Fact]
    public void Name_and_face_outlast_signing_out_and_the_next_sign_in_begins_with_them()
    {
        using var game = new HeadlessGame();
        game.EnterTown();
        game.Press(UIConstants.WINDOW_GAME_UI, "elements/top/settings");
        game.Press(Settings, "panel/player/signIn");
        SignIn(game, "Ann", "");
        StorageController.Instance!.SaveAll(fromMatch3: false);
        game.Press(Settings, "panel/player/signIn");
        game.Step(2);
        Assert.Equal(("Sign in", "Ann", Avatars.At("avatars/5")), Shown());

        game.Close();
        game.Start();
        game.Press(UIConstants.WINDOW_START_SCREEN, "sign-in");
        var dialog = game.Await<UISignInDialog>(Dialog);
        // The tick sits inside the chosen face, so the name of its parent tells which face is
        // preselected.
        Assert.Equal(("Ann", "face5"), (dialog.nameField.Text, dialog.tick.Parent!.Name));
        game.Escape();
        game.Play(0.5f);
        game.EnterTown();
        game.Press(UIConstants.WINDOW_GAME_UI, "elements/top/settings");
        Assert.Equal(("Sign in", "Ann", Avatars.At("avatars/5")), Shown());
        Assert.Equal("Hello Ann.", Markup.Plain(TextUtils.ReplaceDialogueTextByUserInput("Hello %name%.")));

        (string Button, string Name, Sprite? Face) Shown()
        {
            var settings = game.Await<UISettingsWindow>(Settings);
            return (settings._fbButtonText.Text, settings.nameText.Text, settings.face.Sprite);
        }
    }

    /// <summary>
    /// The first typing replaces a name that was already there, but picking a face afterwards must
    /// not make the next typing do so again. From "kid", typing "mum" leaves "mum", and "ma" after
    /// another face gives "mumma", not "ma".
    /// </summary>
    [Theory]
    [InlineData("", "mumma")]
    [InlineData("kid", "mumma")]
    public void Who_picks_a_face_while_typing_goes_on_where_the_text_ended(string known, string text)
    {
        using var game = new HeadlessGame();
        game.EnterTown();
        game.Press(UIConstants.WINDOW_GAME_UI, "elements/top/settings");
        game.Press(Settings, "panel/player/signIn");
        var field = game.Await<UISignInDialog>(Dialog).nameField;
        (field.Text, field.Selected) = (known, true);
        game.Press(Dialog, "panel/faces/face3");
        foreach (var typed in (string[])["mum", "ma"])
        {
            App.Current.Input.Type(typed);
            game.Step();
            game.Press(Dialog, "panel/faces/face5");
        }

        Assert.Equal(text, field.Text);
    }

    /// <summary>
    /// The dialog is filled in by hand because SignIn picks face5 itself, which would spoil the
    /// case without a choice. In that case the account's own picture, avatars/Ann, has to stay.
    /// </summary>
    [Theory]
    [InlineData(false, "avatars/Ann")]
    [InlineData(true, "avatars/5")]
    public void On_another_computer_a_face_changes_only_when_one_is_picked(bool picks, string picture)
    {
        using var stage = new SocialStage(signedIn: false);
        stage.Ann.SignIn("Ann", "right horse");
        stage.Game.Progress.EverShowInputDialog = true;
        stage.Game.Press(UIConstants.WINDOW_GAME_UI, "elements/top/settings");
        stage.Game.Press(Settings, "panel/player/signIn");
        var dialog = stage.Game.Await<UISignInDialog>(Dialog);
        (dialog.nameField.Text, dialog.passwordField.Text) = ("Ann", "right horse");
        if (picks) stage.Game.Press(Dialog, "panel/faces/face5");
        stage.Game.Press(Dialog, "panel/go");
        stage.Game.Until(() => FacebookActions.Me is not null, "nobody is signed in");
        Assert.Equal(picture, FacebookActions.Me!.PictureUrl);
    }

    /// <summary>
    /// Halving 2 to 161 as whole numbers gives the levels 1, 1, 2, 2 up to 80, 80. The reminder
    /// comes at 14 and then 15 levels apart, at 29 and 44. Since the run goes on to 80, it would
    /// show at 59 and 74 too if it weren't limited to three.
    /// </summary>
    [Fact]
    public void The_reminder_comes_at_its_level_then_after_each_gap_and_not_more_often_than_allowed()
    {
        using var game = new HeadlessGame();
        game.EnterTown();
        var shownAt = new List<int>();

        // Each level twice, as after a loss.
        foreach (var level in Enumerable.Range(2, 160).Select(x => x / 2))
        {
            game.Progress.Match3Level = level;
            FacebookActions.TryOpenFacebookReminder();
            if (game.IsClosed(UIConstants.POPUP_FB_LOGIN)) continue;
            shownAt.Add(level);
            // Taken away at once, because a window left open would count as shown at the next
            // level as well.
            UIMainController.Instance.FindWindow(UIConstants.POPUP_FB_LOGIN)!.HideWindowImmediately();
        }

        Assert.Equal([14, 29, 44], shownAt);
    }

    /// <summary>
    /// Balance and display are apart here: the 200 coins are there with the login, while the award
    /// window waits until the greeting's dialogue is over. The greeting in turn doesn't end before
    /// that window is closed, and closing it must not pay a second time.
    /// </summary>
    [Fact]
    public void One_who_signs_in_before_the_greeting_has_the_coins_at_once_and_sees_them_at_its_end()
    {
        using var game = new HeadlessGame();
        game.EnterTown();
        var coins = game.Game.GetCoins();
        game.Press(UIConstants.WINDOW_GAME_UI, "elements/top/settings");
        game.Press(Settings, "panel/player/signIn");
        SignIn(game, "Ann", "");
        Assert.Equal(coins + 200, game.Game.GetCoins());

        game.Escape();
        game.Until(() => ActionManager.IsPlaying, "nobody greets her");
        Assert.True(game.IsClosed(UIShowGetAwardPopup.WindowName));
        game.Play(2);
        ActionManager.Instance!.SkipDialogActions();
        var popup = game.Await<UIShowGetAwardPopup>(UIShowGetAwardPopup.WindowName);
        Assert.True(ActionManager.IsPlaying);

        popup.CloseWindow();
        game.Until(() => !ActionManager.IsPlaying, "the greeting doesn't end");
        Assert.Equal(coins + 200, game.Game.GetCoins());
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// The level is read from the settings, so the test follows if it changes. Winning it brings up
    /// the login popup, and the greeting has to play in the record that Ann owns after the login.
    /// </summary>
    [Fact]
    public void Who_signs_in_at_the_window_after_a_win_is_greeted_in_their_copy()
    {
        using var stage = new SocialStage(signedIn: false);
        var game = stage.Game;
        stage.Device.Reach(ResourceManager.GetGeneralSettings().DialogWelcomRepeatLevel, coins: 500);
        game.Game.CompleteMatch3Level([]);
        game.Press(UIConstants.POPUP_FB_LOGIN, "panel/go");
        SignIn(game, "Ann", "secret");
        stage.TakeCopy();
        TakeCoins(game);
        game.Until(() => ActionManager.IsPlaying, "nobody greets her");
        Assert.Equal("Ann", game.Progress.owner);
    }

    /// <summary>
    /// Finding the window isn't enough: it is tapped only once TapToContinue is shown, which may
    /// come later than the window itself.
    /// </summary>
    static void TakeCoins(HeadlessGame game)
    {
        var popup = game.Await<UIShowGetAwardPopup>(UIShowGetAwardPopup.WindowName);
        game.Until(() => popup.TapToContinue.Active, "the award never asks for a tap");
        game.Press(UIShowGetAwardPopup.WindowName, "anywhere");
    }

    /// <summary>
    /// Serves refused logins too, so the one thing it checks is that the password's label doesn't
    /// show what was typed. It picks face5, which is why callers expect avatars/5. The twelve steps
    /// give the answer some time, but a caller that expects another town or a copy still has to
    /// wait for it.
    /// </summary>
    static void SignIn(HeadlessGame game, string name, string password)
    {
        var dialog = game.Await<UISignInDialog>(Dialog);
        (dialog.nameField.Text, dialog.passwordField.Text) = (name, password);
        game.Press(Dialog, "panel/faces/face5");
        Assert.DoesNotContain("horse", dialog.passwordField.label.Text);
        game.Press(Dialog, "panel/go");
        game.Step(12);
    }
}
