using System.Linq;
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
        foreach (var id in (string[])["gate", "pool", "zebra", "paddock", "stairs"]) stage.Story.GetQuestByName(id)!.Status = state;
        var record = StorageController.Instance!.data;
        record.buildingData.buildings.RemoveAll(static x => x.Name is "gate" or "pool" or "paddock");
        record.buildingData.buildings.Find(static x => x.Name == "lighthouse")!.CurrentSkin = "1";
        record.characterData.сharacters.RemoveAll(static x => x.CharacterName == "quentin");
        (record.areaData.areas, record.areaData.friends, record.areaData.photos) = ([], [], ["training"]);
        stage.Story.SaveProgress();
        stage.KillAndStart();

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
        var look = pool.SkinOptions.GetAt(1).Value.Name;
        pool.ChangeCustomizeSkin(look, BuildingTransitionType.None);
        var quest = stage.Story.GetQuestByName("firestation")!;
        quest.Status = Quest.State.Building;
        Building.Named("gate")!.StartTimedBuild(quest);
        stage.Story.SaveProgress();
        stage.KillAndStart();
        Assert.Equal((look, true), (Building.Named("pool")!.CurrentSkin, Building.Named("gate")!.InBuilding()));
    }

    /// <summary>They come from walks through the whole game as it was then.</summary>
    [Theory]
    [InlineData("mid-game")]
    [InlineData("all-areas-open")]
    public void Whatever_a_players_town_had_is_as_it_was_after_a_start(string name)
    {
        using var game = new HeadlessGame();
        game.EnterTown();
        var snapshot = SaveSnapshots.Find(name)!;
        var before = Town(SaveUserData.Parse(snapshot.Text)!);
        SaveSnapshots.Use(snapshot);
        game.Until(() => !game.Game.IsResetPending && game.IsInTown, "the town doesn't come");
        Assert.Empty(before.Except(Town(StorageController.Instance!.data)));
        Assert.Empty(game.Errors);

        static IEnumerable<string> Town(SaveUserData record) =>
        [
            .. record.buildingData.buildings.Select(static x => $"{x.Name} {x.State} {x.CurrentSkin}"),
            .. record.characterData.сharacters.Select(static x => x.CharacterName),
            .. record.areaData.areas.Select(static x => $"{x.key} {x.unlocked}"), .. record.areaData.friends, .. record.areaData.photos,
        ];
    }
}
