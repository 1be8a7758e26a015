/*
 * Spoils or replaces the saved record, starts the game again and compares what the town and the
 * journal then hold. Two tests use StoryStage at the quest "firestation": one takes away what
 * finished quests had left, the other sets up things that the repair must not touch. The last test
 * feeds stored records of earlier versions to a HeadlessGame and looks for anything lost. Changes
 * have to be saved before KillAndStart, because the new start works from the save.
 */
using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Text;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>At each start the town and the journal hold what the finished quests left there, and the rest is the player's.</summary>
public sealed class TownRepairTests
{
    /// <param name="state">Complete when an earlier start has closed them already.</param>
    [Theory]
    [InlineData(Quest.State.Available)]
    [InlineData(Quest.State.Complete)]
    public void What_new_quests_of_past_days_would_have_left_is_there_at_the_next_start(Quest.State state)
    {
        using var stage = new StoryStage("firestation");
        // These quests lie before "firestation", so the stage has closed them. Available makes
        // them look like quests added to days already passed; Complete leaves just their results
        // missing.
        foreach (var id in (string[])["gate", "pool", "zebra", "paddock", "stairs"]) stage.Story.GetQuestByName(id)!.Status = state;
        var record = StorageController.Instance!.data;
        // Takes away what the quests had given: three buildings, the lighthouse's second skin, a
        // character, and the areas, friends and photos, apart from the photo of the first chapter.
        record.buildingData.buildings.RemoveAll(static x => x.Name is "gate" or "pool" or "paddock");
        record.buildingData.buildings.Find(static x => x.Name == "lighthouse")!.CurrentSkin = "1";
        record.characterData.сharacters.RemoveAll(static x => x.CharacterName == "quentin");
        (record.areaData.areas, record.areaData.friends, record.areaData.photos) = ([], [], ["training"]);
        stage.Story.SaveProgress();
        stage.KillAndStart();

        // The last value is the counterpart: "icehome" must stay unbuilt, as the repair may give
        // no more than the story has reached. The character and friend "etta" below serves the
        // same purpose.
        Assert.Equal((true, true, "2", false), (Building.Named("gate")!.IsBuilt(), Building.Named("pool")!.IsCustomizable(),
            Building.Named("lighthouse")!.CurrentSkin, Building.Named("icehome")!.IsBuilt()));
        Assert.Equal((true, false), (GameController.FindCharacter("quentin") != null, GameController.FindCharacter("etta") != null));
        Assert.True(stage.Game.Journal.GetAnimalArea("zebras")!.Unlocked);
        Assert.Equal(["training", "grass"], stage.Game.Journal.GetUnlockedStoryPhotos().Select(static x => x.Id));
        Assert.Equal((true, false), (Friend("quentin"), Friend("etta")));

        bool Friend(string id) => stage.Game.Journal.GetAllJournalFriends().Single(x => x.Id == id).Unlocked;
    }

    [Fact]
    public void A_site_stays_one_and_a_chosen_look_stays_on_at_the_next_start()
    {
        using var stage = new StoryStage("firestation");
        var pool = Building.Named("pool")!;
        // Index 1 is the second option, which the player would have had to choose.
        var look = pool.SkinOptions.GetAt(1).Value.Name;
        pool.ChangeCustomizeSkin(look, BuildingTransitionType.None);
        var quest = stage.Story.GetQuestByName("firestation")!;
        quest.Status = Quest.State.Building;
        // The gate is put back under a timer although its own quest is done. A repair that looked
        // at finished quests alone would complete it and end the site.
        Building.Named("gate")!.StartTimedBuild(quest);
        stage.Story.SaveProgress();
        stage.KillAndStart();
        Assert.Equal((look, true), (Building.Named("pool")!.CurrentSkin, Building.Named("gate")!.InBuilding()));
    }

    /// <summary>Players' records, as earlier versions have saved them. Whatever has a name there keeps it: none of them is ever made anew.</summary>
    public static TheoryData<string> EarlierSaves => [.. Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "Quests", "Samples")).Select(static x => Path.GetFileName(x)!)];

    [Theory]
    [MemberData(nameof(EarlierSaves))]
    public void Whatever_a_player_of_an_earlier_version_had_is_there_after_the_update(string file)
    {
        List<string> before = [];
        using var game = new HeadlessGame();
        // The sample has to be on the disk before the game reads its save, hence the callback and
        // not a plain call before EnterTown.
        game.OnStart = () =>
        {
            using var packed = new GZipStream(File.OpenRead(Path.Combine(AppContext.BaseDirectory, "Quests", "Samples", file)), CompressionMode.Decompress);
            var text = new StreamReader(packed).ReadToEnd();
            var record = SaveUserData.Parse(text)!;
            // Taken from the parsed sample before the game has had any chance to change it.
            before = [.. Belongings(record)];
            // The clock starts at the moment of saving, so no time has passed for timers or
            // seasons that depend on it.
            game.Utc = DateTimeUtils.UnixTimeToDateTime(record.progressData.SaveTime);
            // The samples are packed plain text, while the game expects its save encrypted.
            game.Disk.Write(TestPlayer.SaveFile, Encoding.UTF8.GetBytes(StringCipher.Encrypt(text, Constants.PP)));
        };
        game.EnterTown();

        // What the game doesn't know would stay in these, and do nothing.
        var now = StorageController.Instance!.data;
        // Both lists are filled again from the running game: the buildings by the loop, the
        // trainings by Update. An entry that was merely carried along in the record therefore
        // counts as lost.
        now.trainingData.trainings.Clear();
        now.buildingData.buildings.Clear();
        foreach (var building in game.Game.Locations.GetBuildings().Values) now.buildingData.Remember(building);
        now.Update();
        // Works in one direction: additions are welcome, but a line that is gone fails the test. A
        // changed value counts as gone too, such as a building with another skin.
        Assert.Empty(before.Except(Belongings(now)));
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// Turns a record into lines of text, each with its kind in front, so that two records can be
    /// compared as sets and a failure shows what is missing.
    /// </summary>
    static IEnumerable<string> Belongings(SaveUserData record) =>
    [
        $"chapter {record.questData.currentChapter} {record.questData.currentDay}",
        .. record.questData.quests.Select(static x => $"quest {x.Name} {x.State}"),
        .. record.shopData.shopItems.Select(static x => $"shop {x.key} {x.status}"),
        .. record.trainingData.trainings.Select(static x => $"training {x.key} {x.status} {x.progress}"),
        .. record.eventData.events.Select(static x => $"season {x.id} {x.progress}"),
        .. record.buildingData.buildings.Select(static x => $"building {x.Name} {x.State} {x.CurrentSkin}"),
        .. record.buildingData.buildings.SelectMany(static x => x.Skins.Select(look => $"look {x.Name} {look}")),
        .. record.characterData.сharacters.Select(static x => $"character {x.CharacterName}"),
        .. record.areaData.areas.Select(static x => $"area {x.key} {x.unlocked}"),
        .. record.areaData.friends.Select(static x => $"friend {x}"),
        .. record.areaData.photos.Select(static x => $"photo {x}"),
        .. record.mailData.known.Select(static x => $"letter {x}"),
    ];
}
