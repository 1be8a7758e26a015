/*
 * Checks how journal, mail, shop and training data are read from XML or looked up by key. The
 * first two tests fill a JournalController of their own, while the others act on the game behind
 * the player field. xUnit makes a new instance of the class for each test and disposes it
 * afterwards, so one test's unlocks don't reach another through that field.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class JournalFileTests : IDisposable
{
    readonly TestPlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void The_last_section_and_the_first_entry_count_and_a_fault_keeps_what_stands_before_it()
    {
        // The second story section replaces the first, so "dropped" is gone. Of the two photos "a"
        // the first stays, with its padded " True " read as true, and "b" is found inside a group.
        // The "1" at osgood is no valid flag: reading ends there with false, tansy stays and
        // "late" is not reached.
        var journal = new JournalController();

        var read = journal.ReadXml("""
            <journal>
              <story><photo id="dropped" /></story>
              <story><photo id="a" unlocked=" True " /><photo id="a" /><group><photo id="b" /></group></story>
              <friends><photo id="tansy" /><photo id="osgood" unlocked="1" /><photo id="late" /></friends>
            </journal>
            """);

        Assert.False(read);
        Assert.Equal([("a", true), ("b", false)], journal.GetAllStoryPhotos().Select(x => (x.Id, x.Unlocked)));
        Assert.Equal(["tansy"], journal.GetAllJournalFriends().Select(x => x.Id));
    }

    [Fact]
    public void Only_locked_fragments_are_drawn_until_the_photo_is_whole()
    {
        var journal = new JournalController();
        journal.ReadXml("""
            <journal><historicalphotos>
              <photo id="mill"><fragment id="1" unlocked="true" /><fragment id="2" width="2" height="1" pointx="-7" /></photo>
              <photo id="blank" />
            </historicalphotos></journal>
            """);

        // The draw is random, but fragment 1 is unlocked and "blank" has none to offer, so 2 is
        // the sole candidate.
        var fragment = journal.GetRandomPhotoFragment()!;
        Assert.Equal(("mill", "2", -7, 301), (fragment.HistoricalPhotoId, fragment.Id, fragment.PointX, fragment.Size.FragmentType));
        journal.UnlockPhotoFragments([fragment]);

        Assert.Null(journal.GetRandomPhotoFragment());
        // A photo without fragments counts as whole, hence true for "blank" as well.
        Assert.Equal([true, true], journal.GetAllHistoricalPhotos().Select(x => x.IsAllFragmentsUnlocked()));
    }

    [Fact]
    public void Photos_friends_and_areas_stay_unlocked_when_the_game_is_killed()
    {
        // Tansy and Osgood have theirs from the beginning.
        player.Game.Journal.UnlockStoryPhoto("grass");
        player.Game.Journal.UnlockJournalFriend("etta");
        // An id that the journal lacks must neither throw nor add a friend.
        player.Game.Journal.UnlockJournalFriend("nobody");
        player.Game.Journal.UnlockAnimalArea("penguins");

        player.Crash();

        var journal = player.Game.Journal;
        Assert.Equal(["grass"], journal.GetUnlockedStoryPhotos().Select(x => x.Id));
        Assert.Equal(["tansy", "osgood", "etta"], journal.GetAllJournalFriends().Where(x => x.Unlocked).Select(x => x.Id));
        Assert.Equal(["penguins"], journal.GetAllJournalAnimalAreas().Where(x => x.Unlocked).Select(x => x.Id));
    }

    [Fact]
    public void A_letter_from_a_file_drops_a_broken_reward_and_stops_at_an_unknown_one()
    {
        // The later letter of the same name wins. Its "many" is no number and is skipped, 40 coins
        // and 3 hammers are kept, and "hat" ends the reading before the 999.
        var mail = new MailSystem("""
            <mails><mail name="hello" /><mail name="hello">
              <reward type="coins"><coins>many</coins></reward>
              <reward type="coins"><coins>40</coins></reward>
              <reward type="booster"><amount>3</amount><type>Hammer</type></reward>
              <reward type="hat" />
              <reward type="coins"><coins>999</coins></reward>
            </mail></mails>
            """).GetMailById("hello")!;
        var (coins, hammers) = (player.Game.GetCoins(), player.Game.GetBoosterCount(BoosterType.Hammer));

        var popup = UIMainController.Instance.GetWindow<UIMultiRewardPopup>("MultiRewardPopup")!;
        popup.OpenMailPopup(mail, _ => mail.ReceiveAllRewards());
        Assert.Equal(3, popup.layourGroup.ChildCount);
        Assert.Equal("40", popup.layourGroup.Child(0)!.Host.Get<UIRewardItem>()!.textElement.Text);
        popup.CloseWindow();
        // The second close must not run the callback again, or the coins would rise by 80.
        popup.CloseWindow();

        Assert.Equal((coins + 40, hammers + 3), (player.Game.GetCoins(), player.Game.GetBoosterCount(BoosterType.Hammer)));
    }

    [Fact]
    public void A_list_of_areas_opens_those_that_the_journal_has()
    {
        player.Game.Journal.ApplyAreaProgress(["penguins", "dragons"]);

        Assert.Equal(["penguins"], player.Game.Journal.GetJournalAnimalAreas().Where(x => x.Value.Unlocked).Select(x => x.Key));
    }

    [Fact]
    public void The_shop_finds_its_shelves_and_items_by_key_kind_and_place()
    {
        var storage = Shop.ShopController.Instance!.shopPacksStorage;
        var last = storage.GetAllShopPacks()[^1];

        Assert.All([storage.GetShopPack(last.key), storage.GetShopPack(last.type), storage.GetShopPack(storage.Length - 1)], x => Assert.Same(last, x));
        Assert.Same(last.GetShopItem(1), last.GetShopItem(last.shopItems[1].key));
        Assert.Null(last.GetShopItem("moon"));
        // A kind without a shelf gives an empty result, not null.
        Assert.Empty(storage.GetShopPacks(Shop.ShopPackType.Skins));
    }

    [Fact]
    public void Training_is_over_only_when_every_scene_has_played()
    {
        var training = Training.TrainingController.Instance!;
        foreach (var item in training.settings.trainings)
        {
            // Asked before each scene is finished, so an answer that turns true one scene too
            // early fails here.
            Assert.False(training.IsAllTrainingFinished());
            item.cutsceneState = Training.CutsceneState.Finished;
        }

        Assert.True(training.IsAllTrainingFinished());
    }
}
