/*
 * Follows the training cards in the journal: steps are bought with coins or won in levels, and a
 * full card starts a scene. Tests of the display use StoryStage and press the real buttons, while
 * those of saving call the first TrainingItem directly through a TestPlayer. Restarts and crashes
 * in between show which progress has reached the save.
 */
using Match3Engine;
using Training;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class TrainingTests
{
    [Fact]
    public void Steps_are_bought_or_won_and_lead_to_the_scene()
    {
        using var stage = new StoryStage("stairs", coins: 500);
        var cards = stage.OpenJournal("training").trainingContainer.GetAllItems();
        Assert.Equal(["sentence"], cards.Keys);
        var card = cards["sentence"];

        stage.App.Press(card.price.Transform);
        // The second press follows without any time between and buys nothing: the first step costs
        // 100 of the 500 coins, and the next one would cost 150.
        stage.App.Press(card.price.Transform);
        Assert.Equal((400, "1/3", "150"), (stage.Game.GetCoins(), card.currentProgress.Text, card.price.priceText.Text));

        stage.App.Play(1);
        stage.App.Press(card.play.Transform);
        stage.FinishScene();
        // The type and the key tell CompleteMatch3Level which training to credit. Two wins bring
        // the card from 1/3 to 3/3 without touching the coins.
        LevelLoadController.SetMatch3Type(Match3Type.Training);
        LevelLoadController.SetKey("sentence");
        stage.Game.CompleteMatch3Level([]);
        stage.Game.CompleteMatch3Level([]);
        stage.OpenJournal("training");
        stage.App.Press(card.readyButtonPanel.Transform);
        // The ready button starts the scene and closes the journal, so the journal has to be
        // opened again afterwards.
        Assert.Equal((true, false), (ActionManager.IsPlaying, stage.Journal.IsWindowVisible()));
        stage.FinishScene();
        stage.KillAndStart();

        card = stage.OpenJournal("training").trainingContainer.GetAllItems()["sentence"];
        Assert.Equal(("3/3", true, 400), (card.currentProgress.Text, card.finishedPanel.Active, stage.Game.GetCoins()));
    }

    [Fact]
    public void A_step_costs_nothing_when_the_coins_are_short_and_the_levels_won_lead_at_a_restart()
    {
        using var player = new TestPlayer();
        // One coin short of the first step's price of 100.
        player.Game.SetCurrency(99, SoftCurrencyType.Coins);
        First.BuyAction();
        Assert.Equal((99, 0), (player.Game.GetCoins(), First.upgrade.upgrade.currentProgress));

        // Level 3 stands for two levels won, so the restart raises the progress from 0 to 2.
        player.Game.GetMatch3Data(First.key, Match3Type.Training).level = 3;
        player.Restart();

        Assert.Equal(2, First.upgrade.upgrade.currentProgress);
    }

    [Fact]
    public void A_step_that_was_paid_for_outlives_a_kill()
    {
        using var player = new TestPlayer();
        player.Game.SetCurrency(100, SoftCurrencyType.Coins);
        First.BuyAction();
        // Nothing here saves between the purchase and the crash, so BuyAction itself must have
        // stored both the coins and the step.
        player.Crash();
        Assert.Equal((0, 1), (player.Game.GetCoins(), First.upgrade.upgrade.currentProgress));
    }

    [Fact]
    public void One_home_is_chosen_at_a_time_and_its_cards_come_first()
    {
        using var stage = new StoryStage("wood");
        var journal = stage.OpenJournal("training");
        var kinds = journal.trainingTypeContainer.GetAllItems();
        Assert.Equal(["zebras", "rhinos"], kinds.Keys);

        stage.App.Press(kinds["zebras"].Transform);
        stage.App.Play(1);
        // Choosing the rhinos puts the zebras back to their default state and moves the card
        // "tiptoe" to the front.
        stage.App.Press(kinds["rhinos"].Transform);

        Assert.Equal((true, true), (kinds["zebras"].DefaultState, kinds["rhinos"].SelectedState));
        Assert.Equal(0, journal.trainingContainer.GetAllItems()["tiptoe"].Transform.Index);
    }

    [Fact]
    public void What_a_save_has_open_stays_open_when_it_would_open_later_now()
    {
        using var stage = new StoryStage("stairs");
        // At this point of the story "sentence" alone would be open. Unlocking "entrance" by hand
        // makes a save that is ahead of the story, and the restart must not lock it again.
        TrainingController.Instance!.UnlockTrainingItem("entrance");
        StorageController.Instance!.SaveAll(fromMatch3: false);
        stage.KillAndStart();
        Assert.Equal(["sentence", "entrance"], stage.OpenJournal("training").trainingContainer.GetAllItems().Keys);
        Assert.True(TrainingController.Instance.IsTrainingAvailable(AnimalType.panthers));
    }

    /// <summary>
    /// Looked up at each use, so that after a restart or a crash the current item is read.
    /// </summary>
    static TrainingItem First => TrainingController.Instance!.trainingItems[0];
}
