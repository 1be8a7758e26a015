/*
 * Drives a headless game from the town to the points where it hands something to the world
 * outside: saved pictures, links, mail, notifications, games services and logins. xUnit makes a
 * new instance for every test case, so the constructor enters the town afresh and Dispose clears
 * up after it. The tests press windows by id and path, let game time pass with Step, Play or
 * Until, and then read files, the clipboard or a fake. Service is the fake games service; it has
 * to be installed through an adapter before the calls it should hear.
 */
using System.Linq;
using Match3Engine;
using Xunit;
using static Brisvale.Game.SocialServices;

namespace Brisvale.Game.Tests;

/// <summary>Photos, links, reminders, achievements and the prompts that lead out of the game.</summary>
public sealed class OutsideServicesTests : IDisposable
{
    /// <summary>
    /// Local time runs two hours ahead of UTC, so the reminder times below tell the two apart.
    /// </summary>
    readonly HeadlessGame game = new() { LocalOffset = TimeSpan.FromHours(2) };

    public OutsideServicesTests() => game.EnterTown();

    /// <summary>
    /// These services are static and would outlive the test, so they go back to null; otherwise the
    /// next test would begin with this one's fakes.
    /// </summary>
    public void Dispose()
    {
        (INotificationSystem.Current, SocialServicesPlatform, IGameCenter.Current) = (null, null, null);
        game.Dispose();
    }

    [Fact]
    public void A_photo_is_saved_and_the_town_comes_back_without_its_logo()
    {
        game.Press(UIConstants.WINDOW_GAME_UI, "elements/top/share");
        game.Press(UIConstants.WINDOW_SHARE, "aim/shoot");
        Assert.NotNull(Texture.From(Files.ReadGood(SharingManager.GetFullPath("my-brisvale.png"))));
        game.Play(0.5f);
        game.Press(UIConstants.WINDOW_SHARE, "photo/panel/buttons/share");
        game.Play(0.5f);

        // A closed window isn't enough: the game's own controls have to be back on top, and the
        // logo object must be gone from the scene.
        Assert.True(game.IsClosed(UIConstants.WINDOW_SHARE) && UIGameWindow.Current!.IsTopShown && App.FindObject("PhotoLogo") == null);
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// With HasBrowser off, neither a folder nor a mail program can be opened. Both ways then end
    /// in a text on the screen that closes with the file's full path or the mail address, so the
    /// player can go on by hand.
    /// </summary>
    [Fact]
    public void Where_no_program_shows_folders_or_links_the_player_reads_where_to_look()
    {
        game.HasBrowser = false;
        game.Press(UIConstants.WINDOW_GAME_UI, "elements/top/share");
        game.Press(UIConstants.WINDOW_SHARE, "aim/shoot");
        var window = game.Await<UIZooShareWindow>(UIConstants.WINDOW_SHARE);
        // Reading waits for what is still being written.
        Assert.NotNull(Files.ReadGood(SharingManager.GetFullPath("my-brisvale.png")));
        game.Until(() => window.windowBlockTrans.Active, "no picture is shown");
        game.Play(0.5f);
        game.Press(window.sharingButton.Transform);
        Assert.True(window.place.Host.ActiveInScene);
        Assert.EndsWith(SharingManager.GetFullPath("my-brisvale.png"), window.place.Text);

        AppUtils.SendEmail("help@town.test", "Fruit", "It fell.");
        Assert.EndsWith(" help@town.test", game.Await<UILostConnectionPopup>(UIConstants.POPUP_LOST_CONNECTION).titleTextElement.Text);
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// The screenshot is saved first, under the item's own path. Pressing post opens the sign-in,
    /// and post.png is written only after the login. The check that it is still absent while the
    /// dialog is open proves that order.
    /// </summary>
    [Fact]
    public void A_picture_is_posted_only_after_a_login()
    {
        game.Game.GameSettings.sharingSettings.enableFBShare = true;
        // GiveFBGift marks the coins for signing in as already given, so no award window gets in
        // the way after the login.
        game.Progress.EverShowInputDialog = game.Progress.GiveFBGift = true;
        var item = SharingManager.Instance.settings.GetItem(SharingManager.SharingType.Match3)!;
        var window = UIMainController.Instance.GetWindow<UIMatch3ShareWindow>(UIConstants.WINDOW_MATCH3_SHARE)!;
        window.SetData(item);
        InvokeHelper.Invoke(SharingManager.GetScreenShot(item.imagePath, Camera.Main!, window.Open));
        game.Until(() => Files.Has(SharingManager.GetFullPath(item.imagePath)), "no picture is saved");
        game.Play(0.5f);
        game.Press(window.nameId, "photo/panel/buttons/post");
        game.Await<UISignInDialog>(UISignInDialog.WindowName).nameField.Text = "Ann";
        Assert.False(Files.Has(SharingManager.GetFullPath("post.png")));

        game.Step();
        game.Press(UISignInDialog.WindowName, "panel/go");
        game.Step(5);

        Assert.Equal(Files.ReadGood(SharingManager.GetFullPath(item.imagePath)), Files.ReadGood(SharingManager.GetFullPath("post.png")));
        game.Until(() => game.IsClosed(window.nameId), "the window stays");
    }

    /// <summary>
    /// The production flag decides whether the popup offers sharing. With it, pressing share copies
    /// a link made from the base address and the gift's id, ending in neighbours/zebras. Without it
    /// the share block is hidden, but the popup's other buttons still have to be there.
    /// </summary>
    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "https://town.test/share/EN/neighbours/zebras")]
    public void A_gift_can_be_shared_only_where_the_server_has_a_page_for_it(bool hasPages, string link)
    {
        ResourceManager.GetGeneralSettings().SetBaseURL("https://town.test/");
        SharingManager.Instance.ogSettings.production = hasPages;
        var popup = UIMainController.Instance.GetWindow<UIAreaRewardPopup>(UIConstants.POPUP_AREA_REWARD)!;
        popup.SetData("zebras", 10, SoftCurrencyType.Coins);
        popup.OpenPopup();
        Assert.Equal(hasPages, popup.shareButtonsBlock.Active);

        if (hasPages) game.Press(popup.nameId, "panel/sharing/share");
        game.Step(2);

        Assert.Equal((link, true), (Device.Clipboard, popup.buttonsBlock.Active));
    }

    /// <summary>
    /// Due is read just before and just after each expected time: a lost heart is back after about
    /// half an hour, the turnplate reminder follows at 24 hours and the daily gift at 30, as 14:00
    /// plus 30 hours is 20:00. A later reminder takes the place of the earlier one. A player who
    /// declined gets null throughout.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Reminders_come_due_while_the_window_is_away_if_the_player_has_agreed(bool agreed)
    {
        var title = new TitleNotifications();
        INotificationSystem.Current = title;
        UIMainController.Instance.GetWindow(UIConstants.POPUP_PUSH_ENABLE)!.OpenWindow();
        game.Press(UIConstants.POPUP_PUSH_ENABLE, agreed ? "panel/go" : "panel/no");
        game.Game.RemoveOneHeart();
        (game.Progress.MaxMatch3Level, game.Progress.OpenDate) = (12, DateTimeUtils.GetCurrentLocalTime());
        DailyBonusController.Instance!.lastTime = DateTimeUtils.GetCurrentUtcDate0HourTime();
        // The moment of leaving is kept because the loop counts its hours from here; adding them
        // to the moving clock would sum them up.
        var left = game.Utc;
        App.Current.Pause(true);

        // It is two in the afternoon; the daily gift is told at eight on the next evening.
        foreach (var (hours, key) in new[] { (0.4, null), (0.6, "HeartsRecovered"), (23.9, "HeartsRecovered"),
            (24.1, "Turnplate"), (29.9, "Turnplate"), (30.1, "DailyBonus") })
        {
            game.Utc = left.AddHours(hours);
            Assert.Equal(agreed && key is not null ? Language.Get(key + ".Text", "Notifications") : null, title.Due?.notificationText);
        }

        App.Current.Pause(false);
        Assert.Null(title.Due);
    }

    /// <summary>
    /// Level 25 calls for a rating and level 35 for following, but a prompt opens only if
    /// redirectUrl gives it somewhere to lead. The two flags in Progress change when the player
    /// accepts, so they stay false where nothing was shown.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("https://town.test/", true)]
    public void Nobody_is_asked_to_rate_or_follow_without_an_address(string site, bool asked)
    {
        ResourceManager.GetGeneralSettings().redirectUrl = site;
        foreach (var (level, window) in new[] { (25, UIConstants.POPUP_RATE_US), (35, UIConstants.POPUP_FOLLOW_US) })
        {
            Tooltips.TooltipsController.Instance!.ShowTooltip(level);
            Assert.Equal(asked, !game.IsClosed(window));
            if (asked) game.Press(window, "panel/go");
            game.Play(0.5f);
        }

        Assert.Equal((asked, asked), (game.Progress.EverRatedUs, game.Progress.EverFollowUs));
    }

    /// <summary>
    /// Levels 1, 2, 2 are only two different levels, so repeating one doesn't make a row of three.
    /// The lost heart then breaks the row: 3 and 4 stay silent, and 5 completes 3, 4, 5. The first
    /// Hammer is silent as well; the second one earns own_booster.
    /// </summary>
    [Fact]
    public void A_lost_life_ends_the_row_and_a_games_service_hears_of_each_achievement_once()
    {
        var (service, achievements) = (new Service(), Achievements.Instance!);
        SocialServicesPlatform = new IOSGameCenterSocialServicesPlatform(service);
        foreach (var level in new[] { 1, 2, 2 }) achievements.LevelComleted(level);
        game.Game.RemoveOneHeart();
        foreach (var level in new[] { 3, 4 }) achievements.LevelComleted(level);
        achievements.TrackUseBooster(BoosterType.Hammer);
        Assert.Empty(service.Heard);

        achievements.LevelComleted(5);
        achievements.TrackUseBooster(BoosterType.Hammer);
        achievements.BoosterUnlocked(BoosterType.Lightning);
        achievements.BoosterUnlocked(BoosterType.DynamiteAndLightning);

        Assert.Equal(["row_of_3=100", "own_booster=100", "rainbow=100", "rainbow_and_bomb=100"], service.Heard);
    }

    /// <summary>
    /// The reminders are planned once, and then only the clock moves, in rising order of days, so
    /// that each step finds the newest one due. The extra 0.1 day is 2.4 hours, enough to be past
    /// the due time.
    /// </summary>
    [Fact]
    public void Each_length_of_absence_has_a_reminder_of_its_own()
    {
        var title = new TitleNotifications();
        INotificationSystem.Current = title;
        var left = game.Utc;
        new NotificationsController(game.Game).ScheduleMissingForNDaysNotifications();
        Assert.Null(title.Due);

        foreach (var days in game.Game.GameSettings.rewardDays.Order())
        {
            game.Utc = left.AddDays(days + 0.1);
            Assert.True(Language.Has($"MissingFor{days}Days.Text", "Notifications"));
            Assert.Equal(Language.Get($"MissingFor{days}Days.Title", "Notifications"), title.Due?.notificationTitle);
        }
    }

    /// <summary>
    /// The callback runs when a connection is attempted. An unasked start tries only if the player
    /// was connected before and hasn't left since; a manual one needs no such past, but does
    /// nothing while a user is already there. So two of the five calls are noted.
    /// </summary>
    [Fact]
    public void The_games_service_is_joined_unasked_only_by_who_was_there_before_and_then_hears_the_level()
    {
        var attempts = new List<string>();
        GplayServices.InitAndConnect(isManually: false, () => attempts.Add("first start"));
        GplayServices.InitAndConnect(isManually: true, () => attempts.Add("asked"));
        GplayServices.OnPlayerConnected();
        GplayServices.InitAndConnect(isManually: false, () => attempts.Add("next start"));
        GplayServices.OnPlayerDisconnected();
        GplayServices.InitAndConnect(isManually: false, () => attempts.Add("after leaving"));

        var service = new Service();
        SocialServicesPlatform = new KilnNativeSocialServicesPlatform(service);
        GplayServices.InitAndConnect(isManually: true, () => attempts.Add("while there"));
        PostLevelToLeaderBoard(12);
        CompleteAchievement(AchievementIds.CompleteTutorial);

        Assert.Equal(["asked", "next start"], attempts);
        Assert.Equal([ConstantsSocial.LEADERBOARD_LEVELS_ID_ANDROID + "=12"], service.Heard);
        Assert.Equal("7", SocialServicesPlatform.GetLocalUserId());
        Assert.Equal(("Device", "7"), (UserAccountController.GetServerAuthType(), UserAccountController.GetActualUserToken()));
    }

    /// <summary>
    /// For level 4, Match3Level begins at 3 and the first win goes unheard, as nobody is signed in.
    /// After Init the next win reports rank 4 and the way to level 5: 4 / 5 = 80 percent. Level 6
    /// counts towards 15, 6 / 15 = 40, and at 16 no such goal is left.
    /// </summary>
    [Theory]
    [InlineData(4, "LevelRank=4 LevelComplete5=80")]
    [InlineData(6, "LevelRank=6 LevelComplete15=40")]
    [InlineData(16, "LevelRank=16")]
    public void A_level_that_is_won_goes_to_the_game_center_once_the_player_is_signed_in(int level, string heard)
    {
        var service = new Service { LocalUser = null };
        var center = new IOSGameCenter(service);
        IGameCenter.Current = center;
        game.Progress.Match3Level = level - 1;
        game.Game.AddMatch3Level();
        center.ShowLeaderboardUI();
        center.Init();
        game.Game.AddMatch3Level();
        center.ShowLeaderboardUI();
        center.ShowAchievementsUI();
        Assert.Equal(heard + " leaderboard achievements", string.Join(' ', service.Heard));
        Assert.Equal((true, "Username: Ann\nUser ID: 7\nIsUnderage: False"), (center.GameCenterState, center.userInfo));
    }

    [Fact]
    public void A_testers_settings_lead_to_the_game_center_and_to_the_cheats()
    {
        UISettingsWindow Open()
        {
            UIMainController.Instance.GetWindow(UIConstants.WINDOW_SETTINGS)!.OpenWindow();
            return game.Await<UISettingsWindow>(UIConstants.WINDOW_SETTINGS);
        }

        var window = Open();
        Assert.False(window.testButton.Active || window.rankButton.Active || window.achievementButton.Active || window._gpButton.Active);
        // The window is closed and given time to leave, because the buttons are looked at again on
        // a new opening, once the services and the test build are in place.
        window.CloseWindow();
        game.Play(1);

        var service = new Service();
        (IGameCenter.Current, SocialServicesPlatform) = (new IOSGameCenter(service), new KilnNativeSocialServicesPlatform(service));
        DebugTools.MakeTestBuild();
        Assert.True(Open()._gpButton.Active);
        game.Press(UIConstants.WINDOW_SETTINGS, "panel/own/rank");
        game.Press(UIConstants.WINDOW_SETTINGS, "panel/own/achievements");
        Assert.Equal(["leaderboard", "achievements"], service.Heard);
        game.Press(UIConstants.WINDOW_SETTINGS, "panel/own/test");
        Assert.True(DebugTools.Instance!.popup.Host.Active);
    }

    /// <summary>
    /// In Production the flag has no effect, so it is set again after the change to Development.
    /// The five friends arrive through the event, which is why the handler is added before
    /// GetFbFriends and the game plays on before the list is read.
    /// </summary>
    [Fact]
    public void The_made_up_player_signs_in_only_to_a_test_build_and_finds_friends_to_ask()
    {
        var settings = ResourceManager.GetGeneralSettings();
        settings.environment = GeneralSettings.Environment.Production;
        FacebookActions.DebugLoginFacebook = true;
        Assert.False(FacebookActions.IsFacebookLoggedIn());

        settings.environment = GeneralSettings.Environment.Development;
        FacebookActions.DebugLoginFacebook = true;
        List<FacebookActions.FriendInfo>? friends = null;
        FacebookActions.OnFacebookFriendsReady += list => friends = list;
        FacebookActions.GetFbFriends();
        game.Play(0.5f);
        Assert.Equal(("789", "DebugName"), (FacebookActions.GetUserId(), FacebookActions.Me!.Name));
        Assert.Equal(["1", "2", "3", "4", "5"], friends!.Select(x => x.Id));

        FacebookActions.DebugLoginFacebook = false;
        Assert.Equal((false, null), (FacebookActions.IsFacebookLoggedIn(), FacebookActions.Me));
    }

    /// <summary>
    /// The first check makes sure that there is a series besides the default one, or the loop would
    /// prove little. Levels run from 1 to one below the maximum of the series, and the message
    /// names the series and level that fails.
    /// </summary>
    [Fact]
    public void A_series_with_robots_has_three_for_each_of_its_levels()
    {
        var robots = ResourceManager.GetRobotLevelScoreSettings().listRobotLevelScore;
        Assert.Contains(robots, x => x.match3Type != Match3Type.Default);
        foreach (var (type, key) in robots.Select(x => (x.match3Type, x.key)).Distinct())
            for (var level = 1; level < game.Game.GameSettings.GetMaxMatch3Level(type, key); level++)
                Assert.True(GameServer.Instance.Scores.GetRank(type, key, level, showRobot: true).Count(x => x.isRobot) == 3, $"{type}/{key} {level}");
    }

    [Fact]
    public void Inviting_without_a_login_leads_to_the_sign_in()
    {
        UIMainController.Instance.GetWindow(UIInviteFriendsWindow.WindowName)!.OpenWindow();
        game.Press(UIInviteFriendsWindow.WindowName, "panel/go");
        game.Await<UIFacebookloginPopUp>(UIConstants.POPUP_FB_LOGIN);
        Assert.False(UIMainController.Instance.IsWindowVisible(UIInviteFriendsWindow.WindowName));
    }

    sealed class Service : IGamesService
    {
        static readonly GamesUser Ann = new("7", "Ann", IsUnderage: false);

        public List<string> Heard { get; } = [];

        public GamesUser? LocalUser { get; set; } = Ann;

        public void Authenticate(Action<bool> done)
        {
            LocalUser = Ann;
            done(true);
        }

        /// <summary>
        /// Scores are heard in the same id=value form as percentages, so a test compares a single
        /// list. A whole number stays whole as a double: 12 is noted as 12.
        /// </summary>
        public void ReportScore(long score, string board, Action<bool> done) => ReportProgress(board, score, done);

        public void ReportProgress(string achievementId, double percent, Action<bool> done)
        {
            Heard.Add($"{achievementId}={percent}");
            done(true);
        }

        public void ShowAchievementsUI() => Heard.Add("achievements");

        public void ShowLeaderboardUI() => Heard.Add("leaderboard");
    }
}
