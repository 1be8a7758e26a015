/*
 * Checks when a rewarded film is offered, what it pays and what outlives a restart. Some tests
 * press through the windows with IsOfferedForLives and Watch; others hand the ad manager a
 * ScriptedService and send its events themselves. The scripted order is to ask for readiness, tell
 * Loaded, step, show, tell the ending and step again, because the events come from another thread
 * and take effect at a step. Arrive puts the game in the town before the ad manager is used.
 */
using System.Threading;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class VideoTests : StoreStage
{
    const string Film = UIFilmWindow.WindowName;
    const string MoreLives = UIConstants.POPUP_MORE_LIVES;

    static AdvertisementManager Ads => AdvertisementManager.Instance!;

    [Fact]
    public void A_film_pays_lives_when_it_is_watched_to_its_end_and_within_the_limit_of_the_day()
    {
        // Seven hours behind UTC, so the player's day turns at 07:00 UTC. The last two checks
        // stand on either side of that: 06:59 UTC is 23:59 for the player, and a minute later the
        // films are offered again.
        game.LocalOffset = TimeSpan.FromHours(-7);
        Arrive(level: 7);
        Assert.False(IsOfferedForLives());
        game.Progress.Match3Level = 8;
        Assert.False(Ads.IsReadyByWatchLimitsEachDay(PlayType.OnGetMoreLives));

        // Closed early, with the game silent meanwhile.
        Assert.True(IsOfferedForLives());
        game.Press(MoreLives, "panel/video/card/watch");
        game.Play(3);
        Assert.True(AudioManager.Instance!.gameMusic.Mute);
        game.Press(Film, "panel/leave");
        game.Step(2);
        // Leaving early pays nothing and gives the music back. It doesn't use up the day either,
        // since two whole films still follow.
        Assert.Equal((0, false), (game.Game.GetHearts(), AudioManager.Instance.gameMusic.Mute));

        for (var watched = 0; watched < 2; watched++)
        {
            Assert.True(IsOfferedForLives());
            Watch(MoreLives);
            // The helper empties the hearts before each film, so the count is 2 both times, not 2
            // and then 4.
            Assert.Equal(2, game.Game.GetHearts());
        }

        game.Kill();
        Arrive();
        Assert.Equal(2, game.Game.GetHearts());
        game.Utc = new DateTime(2026, 6, 2, 6, 59, 0, DateTimeKind.Utc);
        // The helper has emptied the hearts again, so it's the two films counted before the
        // restart that hold the offer back.
        Assert.False(IsOfferedForLives());
        game.Utc = game.Utc.AddMinutes(1);
        Assert.True(IsOfferedForLives());
        AssertNoErrors();
    }

    [Fact]
    public void A_life_for_which_there_is_no_room_waits_in_the_letterbox()
    {
        Arrive(level: 8);
        Assert.True(IsOfferedForLives());
        // Set after the helper, which empties the hearts. The film pays two: 4 + 2 is one above
        // the full five, and that one goes to the letterbox.
        game.Progress.Hearts = 4;
        Watch(MoreLives);
        Assert.Equal((5, 1), (game.Game.GetHearts(), RequestsManager.Instance!.LivesWaiting));
        AssertNoErrors();
    }

    [Fact]
    public void A_film_that_ends_while_another_record_takes_over_pays_the_record_that_stays()
    {
        var service = UseScriptedService();
        // Asking for readiness starts the load, so it comes before Loaded is told.
        Ads.IsReadyRewardVideo();
        service.Tell(VideoEvent.Loaded);
        game.Step();
        Ads.Show(PlayType.OnGetMoreLives);
        var storage = GlobalStorageController.Instance.LocalStorage;
        var next = storage.GetSavedCopy();
        next.progressData.Hearts = 2;
        // The saved record now differs from the one in play, and the soft reset brings it in. The
        // reward arrives while that reset is pending. Ending at 3, one above the saved 2, shows
        // that it went to the new record and wasn't lost with the old one.
        storage.SaveUserProgress(next);
        SceneLoader.Instance!.LoadGarden();
        game.Game.SoftReset();
        service.Tell(VideoEvent.Rewarded, VideoEvent.Closed);
        game.Step();
        Assert.True(game.Game.IsResetPending);
        game.Until(() => game.IsInTown && !game.Game.IsResetPending, "the town doesn't come back");
        Assert.Equal(3, game.Game.GetHearts());
        AssertNoErrors();
    }

    [Fact]
    public void A_film_gives_a_level_three_more_moves()
    {
        Arrive(level: 8);
        // Read before the level starts, so that moves paid for with coins would show in the last
        // check.
        var coins = Coins;
        StartLevel();
        RunOutOfMoves();
        game.Play(1);
        Watch(UIConstants.WINDOW_OUT_OF_MOVES);
        game.Until(() => SessionAssistant.MovesCount == 3 && !ControlAssistant.IsLocked, "the level doesn't go on");
        Assert.Equal(coins, Coins);
        AssertNoErrors();
    }

    /// <summary>
    /// The areas expected in the film's four shots. A level's area is (level - 1) / 10, so 10 gives
    /// 0, 11 gives 1, 21 gives 2 and 101 gives 10. The shots want areas 0, 2, 1 and 10, and area 0
    /// stands in for one not yet reached.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 0, 0, 0)]
    [InlineData(11, 0, 0, 1, 0)]
    [InlineData(21, 0, 2, 1, 0)]
    [InlineData(101, 0, 2, 1, 10)]
    public void A_film_plays_where_the_player_has_been(int level, params int[] areas)
    {
        Arrive(level);
        AreaController.Instance!.ResetArea();
        var film = Windows.GetWindow<UIFilmWindow>(Film)!;
        film.OpenWindow();
        // Half a shot in, then whole shots on, so each look falls mid-shot, away from the cuts.
        // After the fourth look the clock is at 4.5 shots, past the end.
        game.Play(film.secondsOfShot / 2f);
        foreach (var area in areas)
        {
            Assert.Equal($"scenery/level-area{area}", film.screen.Child(0)!.Child("set")!.Host.Get<Picture>()!.Sprite!.Name);
            game.Play(film.secondsOfShot);
        }

        Assert.True(game.IsClosed(Film));
        AssertNoErrors();
    }

    [Fact]
    public void A_video_that_rewards_and_leads_out_of_the_game_completes_once_and_on_the_main_thread()
    {
        var service = UseScriptedService();
        var threads = new List<int>();
        Ads.OnRewardComplete += _ => threads.Add(Environment.CurrentManagedThreadId);
        Ads.IsReadyRewardVideo();
        service.Tell(VideoEvent.Loaded);
        game.Step();
        Ads.Show(PlayType.OnOutOfMoves);
        service.Tell(VideoEvent.Rewarded, VideoEvent.LeftApplication, VideoEvent.Closed, VideoEvent.Rewarded);
        // Tell has waited for its thread, so all four events are in. An empty list means they are
        // held for the step, not that they are late.
        Assert.Empty(threads);
        game.Step();
        Assert.Equal([Environment.CurrentManagedThreadId], threads);
    }

    [Fact]
    public void Our_own_devices_ask_for_trial_videos()
    {
        var service = UseScriptedService();
        // The source already exists, so this passes only if the list is read when the load is
        // asked for.
        ResourceManager.GetAdmobSettings().testDevices = ["ours"];
        Ads.IsReadyRewardVideo();
        Assert.Equal(["SIMULATOR", "ours"], service.Request!.TestDevices);
    }

    [Fact]
    public void The_pause_after_a_failed_load_grows_however_often_a_window_asks()
    {
        var service = UseScriptedService();
        service.Fails = true;
        game.OnStep = () => Ads.IsReadyRewardVideo();
        game.Play(15);
        // Loads fall near 0, 2, 6 and 14 seconds. A fifth within the 15 would lengthen the list
        // and fail.
        Assert.Equal([2, 4, 8], service.Loads[1..].ConvertAll(x => Math.Round(x - service.Loads[service.Loads.IndexOf(x) - 1])));
    }

    [Fact]
    public void The_business_asks_shows_a_film_lets_the_player_pick_a_gift_and_then_rests()
    {
        Arrive();
        Ads.UseSource(new KilnAdsImpl(Ads));
        var board = new Business.AdsTimedActionBusinessNode { state = Business.BusinessItem.State.Built }.GetBuilding();
        Assert.False(board.Ready());
        game.Utc = game.Utc.AddDays(1);
        StorageController.Instance!.data.adsData.showAskPopup = true;
        CloseAll();
        board.businessBuilding = new SceneObject("board").Add<Business.BusinessBuilding>();
        var poster = new SceneObject("poster");
        board.businessBuilding.Host.Add<RandomHolon>().objects = [poster];
        poster.SetActive(false);
        // Only GetCloudInfo runs between hiding the poster and reading it, and a tuple is
        // evaluated from left to right, so that call is what shows the poster.
        Assert.Equal(("Ready", true), (board.GetCloudInfo(), poster.Active));

        board.Action();
        game.Press(UIConstants.POPUP_ASK_ADS, "panel/close");
        // Declining the film doesn't start the rest; watching it does.
        Assert.True(board.Ready());
        board.Action();
        game.Press(UIConstants.POPUP_ASK_ADS, "panel/watch");
        game.Await<UIAdvertisementPopup>(UIConstants.POPUP_ADVERTISEMENT);
        Assert.Equal(("Not yet", false), (board.GetCloudInfo(), poster.Active));
        game.Utc = game.Utc.AddHours(4);
        Assert.True(board.Ready());

        // The game ends before the player has chosen.
        game.Kill();
        Arrive();
        // The popup comes back by itself after the restart, as the gift is still owed. Once
        // picked, it must not return after the next one.
        game.Press(game.Await<UIAdvertisementPopup>(UIConstants.POPUP_ADVERTISEMENT).Gifts[0].giftButton!.Transform);
        game.Kill();
        Arrive();
        game.Play(3);
        Assert.True(game.IsClosed(UIConstants.POPUP_ADVERTISEMENT));
    }

    [Fact]
    public void The_journal_offers_the_film_of_a_business_only_while_one_waits()
    {
        Arrive();
        Ads.UseSource(new KilnAdsImpl(Ads));
        game.Utc = game.Utc.AddDays(1);
        StorageController.Instance!.data.adsData.showAskPopup = false;
        Assert.False(IsOffered());
        game.Game.BuildManager.items.Add(new Business.AdsTimedActionBusinessNode { state = Business.BusinessItem.State.Built }.GetBuilding());
        Assert.True(IsOffered());

        game.Press(UIConstants.WINDOW_JOURNAL, "panel/video");
        game.Await<UIAdvertisementPopup>(UIConstants.POPUP_ADVERTISEMENT);
        Assert.False(Windows.IsWindowVisible(UIConstants.WINDOW_JOURNAL));
        Assert.False(IsOffered());

        bool IsOffered()
        {
            // Reopens the journal from a free screen, so the helper's state is worked out afresh
            // and not left from an earlier opening.
            CloseAll();
            Windows.GetWindow(UIConstants.WINDOW_JOURNAL)!.OpenWindow();
            return game.Await<UIQuestJournalWindow>(UIConstants.WINDOW_JOURNAL)._questsHelpers.Find(x => x is UIJournalAdvertismentHelper)!.Host.Active;
        }
    }

    [Fact]
    public void Of_two_gift_boxes_only_the_first_opens_and_then_closes_its_popup()
    {
        Arrive();
        var popup = Windows.GetWindow(UIConstants.POPUP_LIVES_FULL)!;
        popup.OpenWindow();
        var boxes = Array.ConvertAll([0, 1], _ => Templates.Make("AdvertisementGift", popup.Transform).Get<UIAdvertisementGift>()!);
        // Both clicks come without a step between them, so the first must lock out the second at
        // once.
        Array.ForEach(boxes, x => x.OnGiftClick());
        Assert.Equal(["GiftOpen", "GiftClose"], Array.ConvertAll(boxes, x => x.animController.Current.Name));
        game.Play(3);
        Assert.True(Windows.IsScreenFree());
        popup.OpenWindow();
        game.Step();
        Assert.Equal("GiftClose", boxes[0].animController.Current.Name);
        AssertNoErrors();
    }

    ScriptedService UseScriptedService()
    {
        Arrive(level: 8);
        var service = new ScriptedService();
        Ads.UseSource(new AdmobAds(Ads, service));
        return service;
    }

    /// <summary>Opens the window of a player without lives, and waits for a video to load.</summary>
    bool IsOfferedForLives()
    {
        game.Step();
        CloseAll();
        game.Progress.Hearts = 0;
        Hud.OnHeartsButtonClick();
        game.Play(3);
        return Windows.FindWindow(MoreLives)!.Host.Find<UIAdvertisementButton>()!.button.Active;
    }

    /// <summary>
    /// Sees a film through. It's still on top after 14 seconds, and the window that offered it
    /// closes by itself once it is paid.
    /// </summary>
    void Watch(string window)
    {
        game.Press(window, "panel/video/card/watch");
        game.Play(14);
        Assert.Equal(Film, Windows.GetTopActiveWindowNameId());
        game.Until(() => game.IsClosed(window), "the window stays");
    }

    sealed class ScriptedService : IVideoService
    {
        Action<VideoEvent> tell = null!;

        public bool Fails { get; set; }

        public VideoRequest? Request { get; private set; }

        public List<double> Loads { get; } = [];

        public void Initialize(string appId, Action<VideoEvent> tell) => this.tell = tell;

        public void Load(string adUnit, VideoRequest request)
        {
            Request = request;
            Loads.Add(Clock.RealNow);
            if (Fails) Tell(VideoEvent.FailedToLoad);
        }

        /// <summary>
        /// Does nothing, as the test itself tells how the film ends.
        /// </summary>
        public void Show() { }

        public void Tell(params VideoEvent[] events)
        {
            // Runs the callbacks in order on a thread of their own, as a video service may, and
            // joins it so that they have all been made when Tell returns. Initialize must have
            // come first.
            var thread = new Thread(() => Array.ForEach(events, tell));
            thread.Start();
            thread.Join();
        }
    }
}
