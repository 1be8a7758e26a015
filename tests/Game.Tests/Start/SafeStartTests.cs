/*
 * Interrupts the start, spoils the saved files or asks for a level that has no file, and checks
 * that coins, hearts and level survive. The constructor takes each test into the town with 4000
 * coins saved, so finding 4000 later means that the record was kept. Files are changed only after
 * Kill, when the game can't write over them any more, and the next EnterTown has to cope with what
 * it finds.
 */
using System.Text;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Whatever happens to the game or its files on the way into the town, the player keeps what was earned.</summary>
public sealed class SafeStartTests : IDisposable
{
    const string Save = "/player/data.json";

    readonly HeadlessGame game = new();

    public SafeStartTests()
    {
        game.EnterTown();
        ActionManager.Instance!.Stop();
        // AddCoins takes a difference, so this ends at 4000 whatever a new player begins with.
        // With ignoreSave false it is also written to the disk.
        game.Game.AddCoins(4000 - game.Game.GetCoins(), ignoreSave: false);
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Ending_the_game_at_any_step_of_the_start_loses_nothing(bool killed)
    {
        // The numbers of frames lie close together at first, where the start changes from step to
        // step. One record goes through all nine attempts, so a loss in any of them is still
        // visible at the end.
        foreach (var frames in (int[])[0, 1, 2, 3, 4, 6, 9, 15, 30])
        {
            game.Start();
            SceneLoader.Instance!.HideSplashScreen();
            SceneLoader.Instance.StartGame();
            game.Step(frames);
            if (killed) game.Kill();
        }

        game.EnterTown();
        Assert.Equal((4000, 5), (game.Game.GetCoins(), game.Game.GetHearts()));
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("""{"progressData": {}}""")]
    [InlineData("""{"progressData": {"Match3Level": 0}}""")]
    [InlineData("""{"progressData": {"Match3Level": 3, "Hearts": -1}}""")]
    public void A_record_without_sense_gives_way_to_the_backup(string json)
    {
        // Saves once more without a change, so that the backup holds the 4000 coins too before the
        // main file is overwritten.
        game.Game.AddCoins(0, ignoreSave: false);
        // Encrypted and written as Base64 like a real save, so that it can be decoded and only its
        // content is at fault.
        var secret = StringCipher.EncryptToBytes(Encoding.UTF8.GetBytes(json), Constants.PP, StringCipher.initVector);
        game.Kill();
        game.Disk.Write(Save, Encoding.UTF8.GetBytes(Convert.ToBase64String(secret)));
        game.EnterTown();
        Assert.Equal(4000, game.Game.GetCoins());
        Assert.Contains("makes no sense", Assert.Single(game.Errors));
    }

    [Fact]
    public void With_save_and_backup_lost_the_last_good_start_is_taken_and_is_not_the_one_on_the_server()
    {
        game.EnterTown();
        ActionManager.Instance!.Stop();
        GlobalStorageController.Instance.LocalStorage.SetLastSaveDate(1234);
        // Three saves take both the save and the backup past 4000. Finding exactly 4000 later
        // proves that the record comes from the start before them.
        for (var i = 0; i < 3; i++) game.Game.AddCoins(1, ignoreSave: false);
        game.Kill();
        // Makes sure that the date had really been stored. Otherwise the -1 below, which marks the
        // restored record as not the one on the server, would prove nothing.
        Assert.Contains("1234", Encoding.UTF8.GetString(game.Disk.Read("/player/prefs.json")!));
        game.Disk.Write(Save, "garbage"u8);
        game.Disk.Delete(Save + ".old");

        game.EnterTown();
        Assert.Equal((4000, -1), (game.Game.GetCoins(), game.Progress.LastSaveDate));
    }

    [Fact]
    public void A_record_replaced_in_the_town_is_taken_over_and_saving_goes_on()
    {
        var resets = 0;
        game.Game.OnSoftReset += () => resets++;
        game.Game.SoftReset();
        // The new record is put in place between the reset and the loading of the town, which must
        // then show level 2 instead of the old progress.
        GlobalStorageController.Instance.LocalStorage.SaveUserProgress(new SaveUserData(init: true) { progressData = { Match3Level = 2 } });
        SceneLoader.Instance!.LoadGarden();
        game.Until(() => game.IsInTown, "no town");
        Assert.Equal((1, 2), (resets, game.Game.GetMatch3Level()));

        ActionManager.Instance!.Stop();
        // Coins are changed after the exchange and read back after a kill, which shows that saving
        // goes to the new record.
        game.Game.AddCoins(77 - game.Game.GetCoins(), ignoreSave: false);
        game.Kill();
        game.EnterTown();
        Assert.Equal((77, 2), (game.Game.GetCoins(), game.Game.GetMatch3Level()));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_level_whose_file_is_missing_is_logged_and_leads_back()
    {
        game.Progress.Match3Level = 999;
        SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false);
        game.Until(() => Scenes.IsLoaded(SceneLoader.Level), "no level");
        game.Until(() => game.IsInTown, "no town");
        game.Play(2);
        Assert.All(game.Errors, error => Assert.StartsWith("there is no file", error));
        // Needed beside the check above, which would also pass with no errors at all.
        Assert.NotEmpty(game.Errors);
        Assert.Equal(5, game.Game.GetHearts());
    }

    [Fact]
    public void A_dictionary_is_stored_as_two_lists()
    {
        var text = Json.Write(new SerializableDictionary<int, string> { Entries = { [1] = "one", [2] = "two" } });
        Assert.Equal("""{"_keys":[1,2],"_values":["one","two"]}""", text);
        // Without "two" there are two keys but one value. Keys and values belong together by
        // position, so the key 2 has no partner and is left out.
        Assert.Equal(new Dictionary<int, string> { [1] = "one" }, Json.Read<SerializableDictionary<int, string>>(text.Replace(",\"two\"", "")).Entries);
    }
}
