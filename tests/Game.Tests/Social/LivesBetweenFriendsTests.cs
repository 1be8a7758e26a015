/*
 * Plays the game of Ann against a test server on which friends such as Bo and Cy send lives, ask
 * for them or use invitation codes. SocialStage holds the device, the server and the line between
 * them, and is made anew for every test. Through the line a test replaces replies (Instead), keeps
 * them back until Release (Holds) or drops them (Lose). Most tests then open the inbox, press its
 * button for all, and compare hearts, rows and badge with what still waits on the server. Killing
 * the game and entering the town again shows what was really saved.
 */
using System.Linq;
using System.Text.Json;
using System.Threading;
using Xunit;
using static Brisvale.Game.Tests.SocialStage;
using static Brisvale.Game.Tests.TestDevice;

namespace Brisvale.Game.Tests;

public sealed class LivesBetweenFriendsTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new object of this class for every test and disposes of it afterwards, so no
    /// test sees the friends or saves of another.
    /// </summary>
    readonly SocialStage stage = new();

    HeadlessGame Game => stage.Game;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Only_who_has_ever_swapped_a_life_is_asked_to_invite_after_the_inbox()
    {
        FacebookActions.CheckForInviteFriendsAfterMessenges(0, 0);
        Assert.False(UIMainController.Instance.IsWindowVisible(UIConstants.POPUP_INVITE));
        // The second number alone makes the difference: with 0 the invitation stays away, with 1
        // it opens.
        FacebookActions.CheckForInviteFriendsAfterMessenges(0, 1);
        Game.Await<UIInvitePopup>(UIConstants.POPUP_INVITE);
    }

    [Fact]
    public void The_inviter_is_thanked_without_starting_the_game_again()
    {
        // Another client gives Ann's session id as its code while her game is running. CheckServer
        // has to fetch the news, without a restart.
        stage.Server.NewClient().LogIn().Ask("invite.claimreward", new { inviteUseId = GameServer.Instance.GetCurrentSessionId(), myGameName = "Dee" });
        GameServer.Instance.CheckServer();
        stage.Device.Settle();
        stage.OpenInbox();
        Assert.Equal("Dee has come, with your code.", Assert.Single(stage.Rows).SendHint.Text);
    }

    [Fact]
    public void The_thanks_of_a_guest_who_is_named_only_once_reach_every_record_once_whatever_ends_the_game()
    {
        var named = 0;
        // The exchange hands out the guest's number and puts 0 in its place in one step, so just
        // one reply names the guest and later ones carry 0. If the game loses that reply, nobody
        // repeats it.
        stage.Line.Instead = request => TestLine.PathOf(request) != "invite.list" ? null : TestLine.Answer(JsonSerializer.Serialize(
            new { status = "ok", data = new { listInvitedListFriendInfo = new[] { new { userID = Interlocked.Exchange(ref named, 0) } } } }));
        named = 77;
        stage.Device.Start().LogIn();
        Game.Kill();
        // Left while the town loads, and killed before and after the first save.
        foreach (var frames in new[] { 30, 120, 600 })
        {
            stage.Device.Start();
            Game.Press(UIConstants.WINDOW_START_SCREEN, "play");
            Game.Step(frames);
            Game.Kill();
        }

        stage.Device.EnterTown();
        Assert.Equal([77], Guests());

        // The next one is named while another device's record takes over.
        SaveElsewhere(stage.Ann, 9, 700);
        named = 78;
        Client.CheckServer();
        stage.Device.Upload();
        Game.Until(() => Game.IsInTown && Game.Progress.Match3Level == 9, "the further record doesn't come");
        Assert.Equal([78], Guests());
        Game.Kill();
        stage.Device.EnterTown();
        // Read once more after a kill, to show that the guest was saved with the new record and
        // not only held in memory.
        Assert.Equal([78], Guests());
        Assert.Empty(Game.Errors);

        static IEnumerable<long> Guests() => RequestsManager.Instance!.requests.Select(x => x.Sender!.UserId);
    }

    [Fact]
    public void Accept_all_answers_every_ask_and_takes_no_life_for_which_there_is_no_room()
    {
        var (bo, cy) = (stage.NewFriend("Bo"), stage.NewFriend("Cy"));
        foreach (var friend in new[] { bo, cy })
        {
            stage.SendToAnn(friend, ask: true);
            stage.SendToAnn(friend);
        }

        Game.Progress.Hearts = 4;
        stage.OpenInbox();
        // Two friends with an ask and a life each make four rows, and with 4 of 5 hearts there is
        // room, so the badge counts them all.
        Assert.Equal((4, "4"), (stage.Rows.Count, Badge));

        stage.Press(Inbox, "panel/all");

        // Both asks are answered in a single request.
        Assert.Single(stage.Line.BodiesOf("gifts.send"));
        Assert.All([bo, cy], friend => Assert.Equal([stage.Ann.Person], WaitingFor(friend)));
        Assert.Empty(WaitingFor(stage.Ann, asks: true));
        // Only one heart fitted in. Bo's life was taken, and Cy's stays on the server, where it
        // can be fetched later.
        Assert.Equal([cy.Person], WaitingFor(stage.Ann));
        // Full at 5 hearts, the badge shows 0 although a row is left, because that life can't be
        // used now. The row itself has to stay pressable.
        Assert.Equal((5, "0"), (Game.Progress.Hearts, Badge));
        Assert.True(Assert.Single(stage.Rows).IsInteractable);
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void A_friend_who_left_several_lives_has_one_row_until_the_last_is_taken()
    {
        var bo = stage.NewFriend("Bo");
        for (var i = 0; i < 2; i++) stage.SendToAnn(bo);
        Game.Progress.Hearts = 2;
        Client.CheckServer();
        stage.Device.Settle();
        Assert.Equal("1", Badge);
        var inbox = stage.OpenInbox();
        for (var taken = 0; taken < 2; taken++)
        {
            // Two lives from one friend share a row and count as one on the badge. Each press
            // takes one life, so the first round leaves row and badge as they were.
            Assert.Equal((1, "1", false), (stage.Rows.Count, Badge, inbox.NoMailsHintContent.Active));
            stage.Press(Inbox, "panel/all");
        }

        Assert.Equal((4, 0, "0", true), (Game.Progress.Hearts, stage.Rows.Count, Badge, inbox.NoMailsHintContent.Active));
        Assert.Empty(Game.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Before_the_inbox_closes_by_itself_it_looks_for_what_has_come_meanwhile(bool hasCome)
    {
        // A gift that doesn't come from a friend gives the inbox one row to accept, after which it
        // would be empty and close.
        RequestsManager.AddGift("AdsGifts", 0);
        stage.OpenInbox();
        // Sent after the inbox has read its list, so only another look at the server can find it.
        if (hasCome) stage.SendToAnn(stage.NewFriend("Bo"), ask: true);
        stage.Press(Inbox, "panel/all");
        Game.Play(1);
        Assert.Equal(hasCome, UIMainController.Instance.IsWindowVisible(Inbox));
        if (hasCome) Assert.Equal("Bo asks for a life", Assert.Single(stage.Rows).SendHint.Text);
    }

    [Fact]
    public void The_badge_counts_lives_only_while_there_is_room_whoever_they_are_from()
    {
        var bo = stage.NewFriend("Bo");
        stage.SendToAnn(bo);
        stage.SendToAnn(bo, ask: true);
        // This life waits in the game itself and not on the server. With Bo's life and his ask
        // there are now three things to count.
        UtilityTools.AddLives(1);
        Client.CheckServer();
        stage.Device.Settle();
        // At 5 hearts only the ask counts. With one heart less there is room, and both lives are
        // added: 1 + 2 = 3.
        Assert.Equal((5, "1"), (Game.Progress.Hearts, Badge));
        Game.Game.RemoveOneHeart();
        Assert.Equal("3", Badge);
    }

    [Fact]
    public void Who_has_no_lives_left_reads_of_those_from_friends_and_is_led_to_them()
    {
        const string Window = UIConstants.POPUP_MORE_LIVES;
        var bo = stage.NewFriend("Bo");
        stage.SendToAnn(bo, ask: true);
        UtilityTools.AddLives(1);
        Game.Progress.Hearts = 0;
        Game.Play(1);
        Game.Press(UIGameWindow.Current!.purse.Transform.Child("lives")!);
        var popup = Game.Await<UIMoreLivesPopUp>(Window);
        stage.Device.Settle();
        // The text counts lives only, so Bo's ask isn't in it.
        Assert.Equal("A life waits in the letterbox.", popup.inboxText.Text);

        for (var i = 0; i < 2; i++) stage.SendToAnn(bo);
        Client.CheckServer();
        stage.Device.Settle();
        // One life from the game and two from Bo. The open popup has to follow the news without
        // being opened again.
        Assert.Equal("3 lives wait in the letterbox.", popup.inboxText.Text);

        stage.Press(Window, "panel/inbox/open");
        Game.Await<UILivesInboxPopup>(Inbox);
        // Three rows again, but others than the three lives: the ask, the game's own life, and one
        // row for both of Bo's.
        Assert.Equal(3, stage.Rows.Count);
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void A_life_is_added_only_when_the_server_agrees_and_is_kept_when_there_is_no_room_by_then()
    {
        stage.SendToAnn(stage.NewFriend("Bo"));
        Game.Progress.Hearts = 4;
        stage.OpenInbox();
        // Every request is refused. The heart mustn't be added beforehand, and the row must be
        // free for another try.
        stage.Line.Instead = _ => TestLine.Answer("""{"status":"error","code":3}""", 404);
        stage.Press(Inbox, "panel/all");
        Assert.Equal((4, true), (Game.Progress.Hearts, Assert.Single(stage.Rows).IsInteractable));

        (stage.Line.Instead, stage.Line.Holds) = (null, _ => true);
        stage.Press(Inbox, "panel/all");
        stage.Press(Inbox, "panel/close");
        // The last free place is filled while the answer is on its way. When it comes, the server
        // has already given the life away, so the game must keep it.
        Game.Game.AddHearts(1);
        stage.Line.Release();
        stage.Device.Settle();
        Game.Kill();
        stage.Device.EnterTown();

        // Put aside as a common gift, it outlives the kill, while nothing is left on the server
        // that could bring it a second time.
        Assert.Equal(RequestsManager.CommonPack, Assert.Single(RequestsManager.Instance!.requests).Pack);
        Assert.Empty(WaitingFor(stage.Ann));
    }

    [Theory]
    [InlineData("lost, and pressed again")]
    [InlineData("lost")]
    [InlineData("lost, then killed")]
    [InlineData("killed before the answer")]
    [InlineData("killed while another record takes over")]
    public void A_life_that_was_accepted_comes_once_whatever_becomes_of_the_answer(string fate)
    {
        var bo = stage.NewFriend("Bo");
        stage.SendToAnn(bo);
        Game.Progress.Hearts = 3;
        // Saves the 3 hearts first, so that a killed game comes back with them and the count of 4
        // below is meaningful.
        StorageController.Instance!.SaveAll(fromMatch3: true);
        stage.Device.Settle();
        stage.OpenInbox();
        // Either way the server has carried out the request and only the answer is missing: for
        // good when it is lost, until Release when it is held.
        if (fate.StartsWith("lost")) stage.Line.Lose("gifts.accept");
        else stage.Line.Holds = request => TestLine.PathOf(request) == "gifts.accept";
        stage.Press(Inbox, "panel/all");
        // The dangerous state: the server has no life left for Ann, and her game hasn't added one
        // yet.
        Assert.Equal((3, 0), (Game.Progress.Hearts, WaitingFor(stage.Ann).Length));

        if (fate.EndsWith("again")) stage.Press(Inbox, "panel/all");
        stage.Press(Inbox, "panel/close");
        if (fate.EndsWith("takes over"))
        {
            // The answer is released when the reset to the further record is already pending, and
            // the game gets one more frame before it is killed.
            SaveElsewhere(stage.Ann, 9, 700);
            Client.UploadSave(Storage.GetLocalSaves());
            Game.Until(() => Game.Game.IsResetPending, "no record takes over");
            stage.Line.Release();
            Game.Step(1);
        }

        if (fate.Contains("killed"))
        {
            Game.Kill();
            // Otherwise the answers to the restarted game would be held back, too.
            stage.Line.Holds = null;
            stage.Device.EnterTown();
        }

        Client.CheckServer();
        stage.Device.Settle();
        Assert.Equal(4, Game.Progress.Hearts);

        // The next one is another one.
        stage.SendToAnn(bo);
        stage.OpenInbox();
        stage.Press(Inbox, "panel/all");
        Assert.Equal((5, 0), (Game.Progress.Hearts, WaitingFor(stage.Ann).Length));
        Game.Kill();
        stage.Device.EnterTown();
        Client.CheckServer();
        stage.Device.Settle();
        // After another start and another check neither life comes back.
        Assert.Equal((5, 0), (Game.Progress.Hearts, RequestsManager.Instance!.requests.Count));
        Assert.Empty(Game.Errors);
    }

    [Theory]
    [InlineData("me/friends", """{"status":"ok","data":{}}""")]
    [InlineData("gifts.list", """{"status":"ok"}""")]
    public void A_fetch_that_fails_in_any_part_says_so_loses_nothing_and_is_tried_again(string path, string reply)
    {
        stage.SendToAnn(stage.NewFriend("Bo"), ask: true);
        var spoilt = 0;
        // Of the two lists only the first fails.
        stage.Line.Instead = request => TestLine.PathOf(request) == path && spoilt++ == 0 ? TestLine.Answer(reply) : null;
        var inbox = stage.OpenInbox();
        // One failed part is enough: no half list is shown, and the waiting sign gives way to the
        // message about the connection.
        Assert.Equal((true, false, 0), (inbox._lostConnectionBlock.Active, inbox._waitBlock.Active, stage.Rows.Count));

        stage.Line.Instead = null;
        // Just over ten seconds, after which the inbox tries again by itself.
        Game.Play(10.2f);

        Assert.False(inbox._lostConnectionBlock.Active);
        Assert.Equal("Bo asks for a life", Assert.Single(stage.Rows).SendHint.Text);
    }

    [Fact]
    public void What_friends_have_sent_is_only_cleared_away_when_the_list_of_friends_is_whole()
    {
        var (bo, cy) = (stage.NewFriend("Bo"), stage.NewFriend("Cy"));
        stage.SendToAnn(bo);
        stage.SendToAnn(cy);
        var total = 2;
        // The list names Cy alone, but its total says 2, so it is incomplete. The total is read
        // when a reply is made, so changing it below changes later replies.
        stage.Line.Instead = request => TestLine.PathOf(request) == "me/friends" ? TestLine.Answer(JsonSerializer.Serialize(new
        {
            status = "ok",
            data = new { data = new[] { new { id = cy.Person, name = "Cy", first_name = "Cy" } }, summary = new { total_count = total } },
        })) : null;
        stage.OpenInbox();
        Assert.Equal("Cy sent you a life", Assert.Single(stage.Rows).SendHint.Text);
        // Bo's life isn't shown, yet it must stay on the server, since he may be the friend who is
        // missing from the list.
        Assert.Equal([bo.Person, cy.Person], WaitingFor(stage.Ann));

        stage.Press(Inbox, "panel/close");
        total = 1;
        stage.OpenInbox();
        // Now the list is whole with one friend. Bo isn't in it, and what he sent is cleared away.
        Assert.Equal([cy.Person], WaitingFor(stage.Ann));
    }

    [Fact]
    public void The_inbox_misses_no_connection_once_the_login_is_lost()
    {
        var inbox = stage.OpenInbox();
        stage.LoseLogin();
        stage.Line.Online = false;
        // Longer than the ten seconds to the next try. Without a login there is nothing to fetch,
        // so the inbox shows that it is empty and not that the line is down.
        Game.Play(11);
        Assert.Equal((false, true), (inbox._lostConnectionBlock.Active, inbox.NoMailsHintContent.Active));
    }

    [Fact]
    public void The_replies_to_an_earlier_fetch_are_dropped()
    {
        var bo = stage.NewFriend("Bo");
        stage.SendToAnn(bo);
        // Keeps the lists of the first opening back until the second one has shown its own. They
        // lack the ask, and must neither replace the rows nor add to them.
        stage.Line.Holds = request => TestLine.PathOf(request) == "gifts.list";
        stage.OpenInbox();
        stage.Press(Inbox, "panel/close");
        stage.Line.Holds = null;
        stage.SendToAnn(bo, ask: true);
        stage.OpenInbox();

        stage.Line.Release();
        stage.Device.Settle();

        Assert.Equal([RequestInfo.RequestType.Request, RequestInfo.RequestType.Gift], stage.Rows.Select(x => x.Origin.Type));
    }

    [Fact]
    public void Only_ticked_friends_are_asked_and_each_gets_one_life_in_a_local_day()
    {
        var (bo, cy) = (stage.NewFriend("Bo"), stage.NewFriend("Cy"));
        FacebookActions.TryOpenAskLives();
        // All friends are ticked at first, so this press takes the tick from Cy.
        Game.Press(Game.Await<UIAskLivesPopup>(UIConstants.POPUP_ASK_LIVES).FriendsContainer.Cells.Find(x => x.Origin.Key == cy.Person)!.Transform);
        stage.Press(UIConstants.POPUP_ASK_LIVES, "panel/buttons/go");
        Assert.Equal((1, 0), (WaitingFor(bo, asks: true).Length, WaitingFor(cy, asks: true).Length));

        // Half past two in the night, three hours east: Bo had his at 23:30, Cy at 00:10.
        (Game.Utc, Game.LocalOffset) = (new DateTime(2026, 6, 1, 23, 30, 0, DateTimeKind.Utc), TimeSpan.FromHours(3));
        var now = DateTimeUtils.GetCurrentTime();
        // 10800 seconds ago is three hours, still yesterday in local time. 8400 seconds is two
        // hours and twenty minutes, already today. In UTC both fall on the present day, so
        // counting by UTC would wrongly pass over Bo as well.
        var sent = $$"""{"status":"ok","data":[{"user":"{{bo.Person}}","unixtime":"{{now - 10800}}"},{"user":"{{cy.Person}}","unixtime":"{{now - 8400}}"}]}""";
        stage.Line.Instead = request => TestLine.PathOf(request) == "gifts.sendedlist" ? TestLine.Answer(sent) : null;
        FacebookActions.TryOpenSendLives();
        stage.Press(UIConstants.POPUP_SEND_LIVES, "panel/buttons/go");

        Assert.Equal((1, 0), (WaitingFor(bo).Length, WaitingFor(cy).Length));
    }

    [Fact]
    public void A_code_pays_the_guest_once_and_the_host_through_the_inbox()
    {
        const string Window = UIInviteFriendsWithCodePopup.WindowName;
        var (host, guest) = (stage.NewFriend("Bo"), stage.Server.NewClient().LogIn());
        var (coins, rainbows) = (Game.Progress.Coins, Game.Game.GetBoosterCount(BoosterType.Lightning));
        // Dee comes with Ann's code, which makes Ann a host. Below she is also a guest, with Bo's
        // code, and is paid for both.
        guest.Ask("invite.claimreward", new { inviteUseId = GameServer.Instance.GetCurrentSessionId(), myGameName = "Dee" });
        UIInviteFriendsWithCodePopup.Open();
        stage.Press(Window, "panel/tabs/theirs");
        // A blank, her own code, an unknown one, and that of a guest who came through her. None of
        // them may use up her single chance.
        foreach (var (code, message) in new[]
        {
            (" ", "Type the code first."), (GameServer.Instance.GetCurrentSessionId(), "This is your own code. It is meant for a friend."),
            ("123", "Nobody here has this code."), (guest.Code, "This friend came with your code. One of you is enough."),
        })
        {
            Enter(code);
            Assert.Equal(message, Game.Await<UILostConnectionPopup>(UIConstants.POPUP_LOST_CONNECTION).titleTextElement.Text);
            Game.Escape();
            Game.Play(0.3f);
        }

        Enter(host.Code);
        // Killed at once, so the 200 coins and the mark that a code was used must already be safe
        // by then.
        Game.Kill();
        stage.Device.EnterTown();
        Assert.Equal((coins + 200, true), (Game.Game.GetCoins(), Game.Progress.EverInputInviteCode));
        // The server has noted Ann just once with Bo.
        Assert.Single(host.Ask("invite.list")["listInvitedListFriendInfo"]!.AsArray());

        Game.Kill();
        stage.Device.EnterTown();
        stage.OpenInbox();
        Assert.Equal("Dee has come, with your code.", Assert.Single(stage.Rows).SendHint.Text);
        stage.Press(Inbox, "panel/all");
        Game.Kill();
        stage.Device.EnterTown();

        // 200 coins as a guest and 200 as a host, with two Lightning boosters in all. No request
        // is left that could pay again after the next start.
        Assert.Equal((coins + 400, rainbows + 2), (Game.Game.GetCoins(), Game.Game.GetBoosterCount(BoosterType.Lightning)));
        Assert.Empty(RequestsManager.Instance!.requests);

        void Enter(string code)
        {
            Game.Await<UIInviteFriendsWithCodePopup>(Window).InputInviteID.Text = code;
            stage.Press(Window, "panel/claim/go");
        }
    }

    /// <summary>Anybody can make up a hundred.</summary>
    [Fact]
    public void All_guests_who_are_accepted_together_thank_in_one_box()
    {
        foreach (var name in new[] { "Dee", "Eve", "Fay" })
            stage.Server.NewClient().LogIn().Ask("invite.claimreward", new { inviteUseId = GameServer.Instance.GetCurrentSessionId(), myGameName = name });
        GameServer.Instance.CheckServer();
        stage.Device.Settle();
        stage.OpenInbox();
        var coins = Game.Game.GetCoins();
        stage.Press(Inbox, "panel/all");
        // The box takes no tap before its items are out.
        Game.Until(() => Game.Await<UIShowGetAwardPopup>(UIShowGetAwardPopup.WindowName).TapToContinue.Active, "no items");
        Game.Press(UIShowGetAwardPopup.WindowName, "anywhere");
        Game.Until(() => Game.IsClosed(UIShowGetAwardPopup.WindowName), "it stays");
        Game.Play(1);
        // Three guests at 200 coins each. A second after the tap no other box has opened.
        Assert.Equal((coins + 600, true), (Game.Game.GetCoins(), Game.IsClosed(UIShowGetAwardPopup.WindowName)));
    }

    [Fact]
    public void A_player_who_has_used_a_code_on_another_device_reads_so()
    {
        var (bo, cy) = (stage.NewFriend("Bo"), stage.NewFriend("Cy"));
        // The same account, logged in from another client. This game has no record of it and must
        // learn it from the server's refusal.
        stage.Ann.LogIn().Ask("invite.claimreward", new { inviteUseId = bo.Code, myGameName = "Ann" });
        UIInviteFriendsWithCodePopup.Open();
        stage.Press(UIInviteFriendsWithCodePopup.WindowName, "panel/tabs/theirs");
        Game.Await<UIInviteFriendsWithCodePopup>(UIInviteFriendsWithCodePopup.WindowName).InputInviteID.Text = cy.Code;
        stage.Press(UIInviteFriendsWithCodePopup.WindowName, "panel/claim/go");
        Assert.Equal("You have entered a friend’s code before.", Game.Await<UILostConnectionPopup>(UIConstants.POPUP_LOST_CONNECTION).titleTextElement.Text);
    }

    [Fact]
    public void The_ranking_shows_what_a_friend_has_just_scored_and_a_late_reply_reaches_nobody()
    {
        const string Window = UIConstants.WINDOW_TASK_FOR_LEVEL;
        stage.NewFriend("Bo").Ask("score.upload", new { score = "0__1:9000" });
        Game.Game.ScoreData.SetMyScore(Match3Engine.Match3Type.Default, "", 1, 4000);
        Game.Progress.MaxMatch3Level = 14;
        stage.Line.Holds = request => TestLine.PathOf(request) == "score.download";
        UtilityTools.StartMatch3Game(1);
        var strip = Game.Await<UIMatch3TaskWindow>(Window).friends;
        stage.Press(Window, "panel/close");
        Game.Play(0.5f);
        stage.Line.Release();
        stage.Device.Settle();
        // The reply came after its window had been closed and must not fill the rows. Hidden rows
        // are searched as well, so a late entry couldn't go unnoticed.
        Assert.DoesNotContain(Rows(), row => row.playerName.Text == "Bo");

        UtilityTools.StartMatch3Game(1);
        Game.Await<UIMatch3TaskWindow>(Window);

        // Bo's 9000 points rank before Ann's 4000, and only her row has the frame that marks the
        // player.
        Assert.Equal([("1", "Bo", false), ("2", "Ann", true)], Rows().Select(x => (x.rank.Text, x.playerName.Text, x.playerIconFrameMe.Active)));
        // The strip was taken from the first opening and is in use again here.
        Assert.True(strip.MeIcon.Host.ActiveInScene);
        Assert.Empty(Game.Errors);

        List<RankFriendItem> Rows()
        {
            var rows = new List<RankFriendItem>();
            strip.Host.FindAll(rows, inactive: true);
            return rows;
        }
    }

    [Theory]
    [InlineData(200, true, true)]
    [InlineData(500, true, false)]
    [InlineData(200, false, false)]
    public void Only_a_good_reply_with_a_picture_is_shown_and_kept(int status, bool isPicture, bool taken)
    {
        // One pixel is enough for a real picture. The other body is a page that a server might
        // send with status 200.
        var body = isPicture ? new Texture(1, 1, [1, 2, 3, 255]).Png() : "<html>Sorry</html>"u8.ToArray();
        stage.Line.Instead = _ => new HttpResult(status, body);
        var icon = Templates.Make("Face").Get<Picture>()!;

        UtilityTools.ShowUserImage(icon, new() { Id = "7", PictureUrl = "http://localhost/pictures/7.png" });
        stage.Device.Settle();

        // Otherwise the plain face stays, and nothing is cached that would hide the true picture
        // the next time.
        Assert.Equal((taken, taken), (icon.Sprite != Avatars.Plain, FacebookActions.LoadFriendIconFormCache("7") != null));
    }
}
