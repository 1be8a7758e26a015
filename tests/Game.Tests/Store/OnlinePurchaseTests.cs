/*
 * Checks purchases whose receipts a server has to accept before anything is granted. Each test
 * that needs a server starts one with a device, swaps the stage's game for the device's, and then
 * holds, refuses or cuts the deposit requests on the device's line. What has been paid but not
 * settled shows in Unconfirmed, and must reach the payer's record once, even if the game is killed
 * or another player signs in. SignInAsBo and PayAndDie set up the harder of these cases.
 */
using System.Linq;
using Brisvale.LocalServer.Tests;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class OnlinePurchaseTests : StoreStage
{
    const string Deposit = "track.deposit";
    const string OffersOfServer = """{ "data": { "list": [{ "id": "theirs", "type": "coins", "location": "None" }] } }""";

    [Fact]
    public void The_server_sees_each_purchase_and_only_what_it_accepts_is_granted()
    {
        using var server = new TestServer();
        using var device = new TestDevice(server);
        // Answers the request for offers in place of the server; null lets any other request
        // through to it.
        device.Line.Instead = request => TestLine.PathOf(request) == "offers.list" ? TestLine.Answer(OffersOfServer) : null;
        game.Dispose();
        game = device.Game;
        Arrive(level: 7);
        var coins = Coins;
        Assert.Equal("theirs", Assert.Single(Offers.All).Id);

        Buy("coins_2");
        var body = Assert.Single(device.Line.BodiesOf(Deposit));
        Assert.Equal(["level", "platform", "receipt", "gold", "iso", "amount"], body.Members.Select(x => x.Name));
        // Gold is the number of coins in the pack, 1100, and not the player's balance. The receipt
        // is left out here, as only its place among the fields is fixed.
        Assert.Equal(["7", "android", "1100", "USD", "1.99"], body.Members.Where(x => x.Name != "receipt").Select(x => x.Value.Text));
        Assert.Equal((coins + 1100, 0), (Coins, Unconfirmed));

        // Well formed, and signed by nobody whom the server knows.
        CloseAll();
        // A receipt is JSON within JSON: Payload holds another object as text, hence the two calls
        // of ToString. It can be read, so it gets as far as the server.
        var payload = new JsonTree().Add("json", """{"orderId":"9"}""").Add("signature", "forged");
        ((IStoreListener)Hub.PaymentSystem).ProcessPurchase(
            new() { ProductId = "coins_6", Receipt = new JsonTree().Add("Payload", payload.ToString()).ToString() });
        Settle();
        Assert.Equal((coins + 1100, "Validation_Failed"), (Coins, ((MobileStorePaymentSystem)Hub.PaymentSystem).FailReason));
        // The second deposit shows that the forged receipt was sent and turned down, not dropped
        // in the game.
        Assert.Equal(2, device.Line.BodiesOf(Deposit).Count);
    }

    [Theory]
    [InlineData("silent")]
    [InlineData("refusing")]
    [InlineData("killed")]
    public void What_the_server_cant_check_yet_is_on_its_way_and_comes_once(string what)
    {
        using var server = new TestServer();
        using var device = new TestDevice(server);
        game.Dispose();
        game = device.Game;
        Arrive(level: 7);
        var coins = Coins;
        // Refusing gives an answer, an error at once. The other two cases get none, because the
        // request is held until it is released.
        if (what == "refusing") device.Line.Instead = request => TestLine.PathOf(request) == Deposit ? TestLine.Answer("{}", 500) : null;
        else device.Line.Holds = request => TestLine.PathOf(request) == Deposit;
        Buy("coins_1");
        if (what != "refusing")
        {
            // The wait is still shown after 4 seconds, and AssertTold allows 2 more: without an
            // answer the game gives up waiting between the two.
            game.Play(4);
            Assert.True(Windows.IsWindowVisible(Waiting));
        }

        AssertTold();
        // Nobody pays twice for want of an answer.
        Hub.BuyProductID(Product("coins_1"));
        AssertTold();
        Assert.Equal((coins, 1), (Coins, Unconfirmed));

        if (what == "killed")
        {
            // Requests of the next run have to get through, so the hold goes before the game is
            // killed.
            device.Line.Holds = null;
            game.Kill();
            Arrive();
        }

        // An open window must not keep the coins back. They arrive behind the settings, and the
        // thanks wait until the player has left them.
        Hud.OnSettingsButtonClick();
        device.Line.Instead = null;
        device.Line.Release();
        game.Until(() => Coins > coins, "the purchase doesn't come", seconds: 45);
        game.Play(2);
        Assert.Equal((UIConstants.WINDOW_SETTINGS, Coins), (Windows.GetTopActiveWindowNameId(), game.Game.GetShownCurrency(SoftCurrencyType.Coins)));
        game.Escape();
        game.Await<UIThanksForPurchasePopup>(Thanks);
        CloseAll();
        // Time enough for a late answer or another try to grant the purchase again, which must not
        // happen.
        game.Play(20);
        Assert.Equal((coins + 500, 0), (Coins, Unconfirmed));

        void AssertTold()
        {
            game.Until(() => Windows.IsWindowVisible(UIConstants.POPUP_LOST_CONNECTION), "nobody tells", seconds: 2);
            Assert.StartsWith("Thank you", game.Await<UILostConnectionPopup>(UIConstants.POPUP_LOST_CONNECTION).titleTextElement.Text);
            Assert.False(Windows.IsWindowVisible(Waiting));
            CloseAll();
        }
    }

    /// <param name="name">None for who has never signed in.</param>
    /// <param name="isKilled">Between the payment and the store's answer.</param>
    [Theory]
    [InlineData("Ann", false)]
    [InlineData(null, false)]
    [InlineData(null, true)]
    public void What_the_server_cant_check_yet_waits_for_who_has_paid(string? name, bool isKilled)
    {
        using var server = new TestServer();
        using var device = new TestDevice(server, name is null ? null : server.NewClient().SignIn(name));
        game.Dispose();
        game = device.Start().Game;
        Arrive(level: 7);
        var coins = Coins;
        // Only deposits are cut off; signing in and loading the records still work.
        device.Line.Cut(Deposit);
        if (isKilled) PayAndDie();
        else Buy("coins_1");

        var bo = SignInAsBo(server, device);
        game.Play(20);
        // For 20 seconds the line is whole, but the wrong player is here. Bo keeps exactly the
        // 8000 coins of his record, and the purchase stays open.
        Assert.Equal((9, 8000, 1), (game.Progress.Match3Level, Coins, Unconfirmed));

        // Signing out is enough for who has never signed in; Ann has to sign in again before her
        // purchase comes.
        device.SignOut();
        if (name is not null) device.SignIn(name, bo.Password);
        game.Until(() => Unconfirmed == 0, "the purchase doesn't come");
        Assert.Equal((7, coins + 500), (game.Progress.Match3Level, Coins));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_removes_their_data_leaves_what_somebody_else_here_has_paid_for_and_the_settings(bool isKilled)
    {
        using var server = new TestServer();
        using var device = new TestDevice(server);
        game.Dispose();
        game = device.Start().Game;
        Arrive(level: 7);
        // A setting that differs from its state before shows at the end that removing the data has
        // left it alone.
        AudioManager.Instance!.SwitchSound(false, fromMatch3: false);
        var (coins, account) = (Coins, TestDevice.Client.GetActualId);
        device.Line.Cut(Deposit);
        if (isKilled) PayAndDie();
        else Buy("coins_1");

        SignInAsBo(server, device);
        var window = Windows.GetWindow<UIDataRemovePopup>(UIDataRemovePopup.NameId)!;
        window.OpenWindow();
        // The removal asks for this word to be typed before it is confirmed.
        window.inputField.Text = "CONFIRM";
        game.Press(UIDataRemovePopup.NameId, "panel/ok");
        game.Press(UIConstants.POPUP_LOST_CONNECTION, "panel/button");
        game.Close();

        Arrive();
        game.Until(() => Unconfirmed == 0, "the purchase doesn't come");
        // Bo's data are gone, and the first player is back with the same account, level and sound,
        // and with the 500 coins that were paid for.
        Assert.Equal((7, coins + 500, account, false), (game.Progress.Match3Level, Coins, TestDevice.Client.GetActualId, AudioManager.Instance!.IsSoundOn()));
    }

    /// <summary>The answer to the check comes at the start, in the middle and after the end of the change.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    [InlineData(300)]
    public void A_purchase_is_granted_once_while_another_record_takes_over_killed_at_any_moment(int answerAfter)
    {
        using var server = new TestServer();
        var ann = server.NewClient().SignIn("Ann");
        using var device = new TestDevice(server, ann);
        game.Dispose();
        game = device.Start().Game;
        // Three rounds, killed 1, 8 and 64 frames after the line is released; 512 would be too
        // many. The level rises each time, so the record from elsewhere is ahead of the one here.
        for (var (level, killAfter) = (9, 1); killAfter < 400; (level, killAfter) = (level + 1, killAfter * 8))
        {
            Arrive();
            var (coins, purchases) = (Coins, Purchases());
            device.Line.Holds = request => TestLine.PathOf(request) == Deposit;
            Buy("coins_1");
            // The other record gets the same number of coins, so a difference of 500 at the end
            // can only be the purchase.
            TestDevice.SaveElsewhere(ann, level, coins);
            // Uploading is what makes the game meet the record saved elsewhere and get ready to
            // change over to it.
            TestDevice.Client.UploadSave(TestDevice.Storage.GetLocalSaves());
            game.Until(() => game.Game.IsResetPending, "no record takes over");
            game.Step(answerAfter);
            device.Line.Release();
            game.Step(killAfter);
            game.Kill();

            Arrive();
            Settle();
            // Coins alone could hide a purchase that the new record doesn't know, so its history
            // has to have grown by one as well.
            Assert.Equal((level, coins + 500, purchases + 1, 0), (game.Progress.Match3Level, Coins, Purchases(), Unconfirmed));
        }

        AssertNoErrors();

        static int Purchases() => IAPHistory.Current.GetItems().Sum(x => x.PurchaseCount);
    }

    [Fact]
    public void The_popups_of_the_lives_lead_to_friends_only_where_there_is_a_server()
    {
        Arrive();
        Hud.OnHeartsButtonClick();
        Assert.Empty(Shown<UIFriendsLivesButtons>(game.Await<UILivesPopup>(UIConstants.POPUP_LIVES)).FindAll(x => x.buttonAsk.Active));
        CloseAll();

        // Having a base address is all it takes for the button to appear; nothing has to answer
        // there.
        ResourceManager.GetGeneralSettings().SetBaseURL("http://127.0.0.1:1/");
        Hud.OnHeartsButtonClick();
        game.Press(UIConstants.POPUP_LIVES, "panel/friends/ask");
        game.Await<UIBaseWindow>(UIConstants.POPUP_FB_LOGIN);
        Assert.False(Windows.IsWindowVisible(UIConstants.POPUP_LIVES));
    }

    /// <summary>He has a town on another device, and the line is whole again.</summary>
    TestClient SignInAsBo(TestServer server, TestDevice device)
    {
        Arrive();
        var bo = server.NewClient().SignIn("Bo");
        TestDevice.SaveElsewhere(bo, 9, 8000, static progress => progress.GiveFBGift = true);
        // A player who has never signed in can't log out, so Bo simply signs in.
        if (FacebookActions.CanLogOut) device.SignOut();
        device.SignIn(bo);
        Assert.Equal(9, game.Progress.Match3Level);
        // The line is mended only once Bo is in, or the purchase could be checked while its payer
        // is still here.
        device.Line.Instead = null;
        return bo;
    }

    /// <summary>The store has taken the money, and the game hasn't heard of it.</summary>
    void PayAndDie()
    {
        // The record must be on the disk before the payment, or the kill would take the level and
        // coins that the tests compare with.
        StorageController.Instance!.SaveAll(fromMatch3: false);
        Files.FinishWriting();
        Hub.BuyProductID(Product("coins_1"));
        // Offers that arrive meanwhile open the store once more.
        Hub.InitializePaymentSystem();
        Settle();
        game.Press(Till, "panel/buy");
        // Killed as soon as the payment is open, and before anything more is settled.
        game.Until(() => Unconfirmed == 1, "nobody pays");
        game.Kill();
    }
}
