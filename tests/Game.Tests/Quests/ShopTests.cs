/*
 * Buys things and guests in the journal's shop and checks coins, statuses and buildings, often
 * after a kill and a new start. A big thing is charged when the player accepts it in the question
 * window at the end of its scene, a guest as its scene starts. StoryStage plays the whole game up
 * to a given quest; the last test needs only a TestPlayer. Calls are doubled on purpose to show
 * that nothing is charged twice.
 */
using Shop;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class ShopTests
{
    const string Question = UIConstants.WINDOW_CUSTOMIZE_BUILDING_SHOP;

    [Theory]
    [InlineData(true, 50, Status.bought)]
    [InlineData(false, 150, Status.unlocked)]
    public void A_big_thing_is_paid_when_the_player_keeps_it(bool keeps, int coins, Status status)
    {
        // The statue costs 100, so keeping it leaves 50 of the 150 coins.
        using var stage = new StoryStage("door", coins: 150);
        stage.OpenJournal("shop");

        stage.App.Press(Card(stage, "statue").prices[0].Transform);
        // A second purchase while the first one's scene is on must not add to the price.
        Item("statue").Buy(Item("statue").prices[0]);
        var question = stage.WatchUntil<UICustomizeBuildingShopWindow>(Question);
        if (keeps) question.OnAcceptButtonClick();
        // After an acceptance this late refusal must change nothing; otherwise it is the player's
        // answer.
        question.OnDeclineButtonClick();
        stage.FinishScene();
        stage.KillAndStart();

        Assert.Equal((coins, status, keeps), (stage.Game.GetCoins(), Item("statue").status, Building.Named("statue")!.IsBuilt()));
    }

    [Fact]
    public void A_purchase_whose_scene_was_skipped_is_not_charged_with_the_next()
    {
        using var stage = new StoryStage("door", coins: 2000);
        stage.OpenJournal("shop");
        stage.App.Press(Card(stage, "statue").prices[0].Transform);
        // Skipping the scene leaves the question unanswered, so the statue stays unlocked. The
        // piano costs 1000; a statue still pending would bring the coins down to 900 instead of
        // 1000.
        stage.FinishScene();

        stage.OpenJournal("shop");
        stage.App.Press(Card(stage, "piano").prices[0].Transform);
        stage.WatchUntil<UICustomizeBuildingShopWindow>(Question).OnAcceptButtonClick();

        Assert.Equal((1000, Status.unlocked, Status.bought), (stage.Game.GetCoins(), Item("statue").status, Item("piano").status));
    }

    [Fact]
    public void A_guest_is_paid_once_as_the_scene_starts_and_only_with_enough_coins()
    {
        using var stage = new StoryStage("airmail", coins: 1199);
        stage.OpenJournal("shop");
        var guest = Item("flamingo");
        Assert.Equal((Status.unlocked, Status.locked), (guest.status, Item("elephant").status));
        // The flamingo costs 1600, so 1199 coins start no scene. Later 3000 - 1600 = 1400 remain,
        // although Buy is called twice.
        guest.Buy(guest.prices[0]);
        Assert.False(ActionManager.IsPlaying);

        stage.FinishScene();
        stage.Game.SetCurrency(3000, SoftCurrencyType.Coins);
        guest.Buy(guest.prices[0]);
        guest.Buy(guest.prices[0]);
        Assert.True(ActionManager.IsPlaying);
        stage.FinishScene();
        stage.KillAndStart();

        Assert.Equal((1400, Status.bought), (stage.Game.GetCoins(), Item("flamingo").status));
    }

    [Fact]
    public void A_guest_whose_scene_was_cut_off_moves_in_after_the_next_start_and_is_paid_once()
    {
        using var stage = new StoryStage("airmail", coins: 3000);
        stage.OpenJournal("shop");
        Item("flamingo").Buy(Item("flamingo").prices[0]);
        // Three seconds in, the scene is still unfinished but the coins are gone. The start after
        // the kill must hand over the guest without charging again, and the second start must find
        // nothing left to do.
        stage.App.Play(3);
        Assert.Equal(1400, stage.Game.GetCoins());

        stage.KillAndStart();
        Assert.Equal((1400, Status.bought), (stage.Game.GetCoins(), Item("flamingo").status));
        stage.KillAndStart();
        Assert.Equal((1400, Status.bought), (stage.Game.GetCoins(), Item("flamingo").status));
    }

    [Fact]
    public void The_shelf_turns_by_one_page_for_a_drag_and_rests_there()
    {
        using var stage = new StoryStage("door");
        var shelf = stage.OpenJournal("shop").shopTypeContainer.shopItemsPanel;
        var input = App.Current.Input;
        Assert.Equal((false, true), (shelf.back.Active, shelf.next.Active));

        input.Press(new Vector2(900, 400));
        // The pointer goes left from 900 to 550 in steps of 50, with a frame before each move so
        // that the shelf sees a drag and not a jump.
        for (var x = 900; x > 500; x -= 50)
        {
            stage.App.Step();
            input.Move(new Vector2(x, 400));
        }

        input.Release();
        stage.App.Play(2);

        // Of two pages the second, index 1, is shown; floatValue is the negative of that index
        // once the shelf rests.
        Assert.Equal((2, 1, -1f, false), (shelf.size, shelf.current, shelf.floatValue, shelf.movement));
        Assert.Equal((true, false), (shelf.back.Active, shelf.next.Active));

        // Cleared first, so that the text found afterwards must have been written by the turn back
        // to the statue's page.
        shelf.container.descriptionText.Text = "";
        shelf.PreviousTab();
        Assert.Equal(Item("statue").LocalizedShopItemDescription, shelf.container.descriptionText.Text);
    }

    [Fact]
    public void Another_save_inherits_neither_purchases_nor_steps()
    {
        using var player = new TestPlayer();
        // Held across the reset: finding 0 in it later shows that this very object was set back.
        var steps = Training.TrainingController.Instance!.trainingItems[0].upgrade.upgrade;
        ShopController.Instance!.BuyShopItem("piano");
        steps.currentProgress = 2;

        // Nothing of that was saved, so the record on the disk is another one.
        player.Game.Reset();

        Assert.Equal((Status.locked, 0), (Item("piano").status, steps.currentProgress));
        Assert.Empty(player.Storage.data.shopData.shopItems);
    }

    /// <summary>
    /// Looked up at each call, so that it follows the controller over a restart.
    /// </summary>
    static ShopItem Item(string key) => ShopController.Instance!.shopItems.Find(x => x.key == key)!;

    static UIShopItem Card(StoryStage stage, string key) => stage.Journal.shopTypeContainer.shopItemsPanel.container.GetAllItems()[key];
}
