/*
 * Checks the save record from its enciphered bytes up to whole restarts: its fixed form, what is
 * rescued from damaged files or a full disk, and how records of older and later builds are read.
 * The tests change the record through player.Game and read it again with Restart or Crash. Before
 * they touch the files through player.Disk, they let Files finish its writing, or a late save
 * could replace the damage. Beside the save lies the one before it, with ".old" at the end, and a
 * broken one is put aside with ".bad".
 */
using System.Linq;
using System.Text;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>The record on the disk: its form, and that nothing is lost.</summary>
public sealed class SaveTests : IDisposable
{
    readonly TestPlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void A_text_enciphered_elsewhere_is_read_and_ours_has_the_same_form()
    {
        const string phrase = "wren4harbour9oak";
        const string vector = "0123456789abcdef";
        const string elsewhere = "jno4gUJXypSvuq/EskCo22r3G63+ZwDVRbAHiJqi6M8AmVOAJG7fjTjxjUwDUaq9Ll6cFnJeofhwpM7+eybewatl6m/kp4gGguYvDHvEGC2zH3vEf2cGDoyOdysMGR4pJASj8YWI0sjDq/WyXbEedn0t4p20xP5n6o/Y078gvPmVj1SfVsrAxoJ31myJWq/7";
        var plain = StringCipher.Decrypt(Convert.FromBase64String(elsewhere), phrase, vector);
        var record = Json.Read<SaveUserData>(Encoding.UTF8.GetString(plain));
        Assert.Equal(512, record.progressData.Coins);
        Assert.Equal("Änn", record.userData.userInputs[0].name);
        // The same phrase and vector must give the same bytes, so that each side can read what the
        // other wrote.
        Assert.Equal(elsewhere, Convert.ToBase64String(StringCipher.EncryptToBytes(plain, phrase, vector)));
    }

    [Fact]
    public void A_new_player_is_written_enciphered_with_all_blocks_in_order()
    {
        var text = StringCipher.Decrypt(Encoding.UTF8.GetString(Files.ReadGood(TestPlayer.SaveFile)!), Constants.PP);
        string[] keys =
        [
            "progressData", "questData", "buildingData", "businessData", "characterData", "areaData", "adsData", "requestData", "userData",
            "iapData", "adjustData", "mailData", "fueData", "abData", "shopData", "trainingData", "SHBlock", "eventData", "dailyBonusData",
        ];
        // Looks for the name together with its opening brace, so that only a block matches. One
        // that is missing gives -1.
        var places = Array.ConvertAll(keys, key => text.IndexOf($"\"{key}\":{{", StringComparison.Ordinal));
        Assert.DoesNotContain(-1, places);
        // The places equal their sorted copy only if the blocks stand in the order of the keys
        // above.
        Assert.Equal(places, Enumerable.Order(places));
        // The first letter of this key is a Cyrillic one. Typed anew in Latin letters, it would no
        // longer match.
        Assert.Contains("\"сharacters\":[]", text);

        var progress = player.Progress;
        Assert.Equal((20, 1, 1, 10, 1533772800),
            (progress.CurrentP, progress.Match3Level, progress.MaxMatch3Level, progress.DegreeOfDifficulties, progress.OpenDate));
        Assert.Equal((5, 300, 0), (progress.Hearts, progress.Coins, progress.Stars));
        Assert.All(Enum.GetValues<BoosterType>(), type => Assert.Equal(0, progress.GetBooster(type)));
        Assert.Equal(-1, progress.LastSaveDate);
    }

    [Fact]
    public void What_was_earned_is_there_after_a_restart_and_after_a_crash()
    {
        player.Game.AddCoins(120, ignoreSave: false);
        player.Game.SetUserInput("name", "Ann");
        var before = player.Storage.data.ToString();
        player.Crash();
        // The 300 coins of a new player and the 120 earned.
        Assert.Equal(420, player.Progress.Coins);
        Assert.Equal("Ann", player.Game.GetUserInput("name"));
        player.Game.AddBooster(BoosterType.Hammer, 2);
        player.Restart();
        Assert.Equal(2, player.Game.GetBoosterCount(BoosterType.Hammer));
        Assert.NotEqual(before, player.Storage.data.ToString());
    }

    [Fact]
    public void A_broken_save_is_put_aside_and_its_backup_read()
    {
        player.Game.AddCoins(1, ignoreSave: false);
        // The second save moves the first to ".old": 302 coins in the file, 301 in the backup.
        // With the file broken, 301 is what can be rescued.
        player.Game.AddCoins(1, ignoreSave: false);
        // Waits for the writing, which would otherwise replace the garbage.
        Files.Has(TestPlayer.SaveFile);
        player.Disk.Write(TestPlayer.SaveFile, "garbage"u8);
        player.Crash();
        Assert.Equal(301, player.Progress.Coins);
        Assert.Equal("garbage"u8, player.Disk.Read(TestPlayer.SaveFile + ".bad")!);
    }

    [Fact]
    public void A_single_flipped_bit_is_found_out()
    {
        // Most is noticed by a broken number or key, and what falls into a text least of all.
        player.Game.SetUserInput("name", new string('a', 10_000));
        player.Game.AddCoins(1, ignoreSave: false);
        Files.FinishWriting();
        // The file holds 301 coins and the backup 300, so the amount that is read tells which of
        // them was taken.
        var (good, backup) = (player.Disk.Read(TestPlayer.SaveFile)!, player.Disk.Read(TestPlayer.SaveFile + ".old")!);
        // Tries about 200 places spread over the file, without its last four bytes.
        for (var place = 0; place < good.Length - 4; place += good.Length / 200)
        {
            var damaged = good.ToArray();
            damaged[place] ^= 1;
            player.Disk.Write(TestPlayer.SaveFile, damaged);
            // Both files are written anew in each round, since reading a damaged save may move
            // them.
            player.Disk.Write(TestPlayer.SaveFile + ".old", backup);
            // The place stands in the comparison only so that a failure tells which byte went
            // unnoticed.
            Assert.Equal((place, 300), (place, GlobalStorageController.Instance.LocalStorage.ReadLocalSaves().progressData.Coins));
        }
    }

    [Fact]
    public void Without_any_readable_save_the_empty_record_does_not_count_as_the_one_on_the_server()
    {
        GlobalStorageController.Instance.LocalStorage.SetLastSaveDate(1234567890123);
        player.Restart();
        Assert.Equal(1234567890123, player.Progress.LastSaveDate);
        player.Disk.Write(TestPlayer.SaveFile, "garbage"u8);
        player.Disk.Write(TestPlayer.SaveFile + ".old", "garbage"u8);
        player.Crash();
        Assert.Equal(300, player.Progress.Coins);
        // The date belongs to the record that was lost. If it stayed, the new record with its 300
        // coins would pass for the one that was saved at that date, so it goes back to -1, here
        // and in prefs.json.
        Assert.Equal(-1, player.Progress.LastSaveDate);
        Files.Has(TestPlayer.SaveFile);
        Assert.DoesNotContain("1234567890123", System.Text.Encoding.UTF8.GetString(player.Disk.Read("/player/prefs.json")!));
    }

    [Fact]
    public void A_full_disk_stops_nobody_and_the_next_save_has_everything()
    {
        player.Disk.StepsLeft = 0;
        Assert.True(player.Game.TrySpendCoins(100));
        player.Game.AddBooster(BoosterType.Bomb, 1);
        // Waits until the save has failed, so that the disk isn't mended too early.
        Files.Has(TestPlayer.SaveFile);
        player.Disk.StepsLeft = int.MaxValue;
        // Each save writes the whole record, so this one also brings what the failed ones held:
        // 300 - 100 + 5 = 205 coins and the bomb.
        player.Game.AddCoins(5, ignoreSave: false);
        player.Crash();
        Assert.Equal((205, 1), (player.Progress.Coins, player.Game.GetBoosterCount(BoosterType.Bomb)));
    }

    [Fact]
    public void A_pack_of_boosters_is_saved_with_its_payment()
    {
        Assert.True(player.Game.TryBuy3Boosters(BoosterType.Hammer, fromMatch3: false, 3));
        player.Crash();
        // The pack costs 250 of the 300 coins. The 50 that are left don't pay for a second one,
        // which must then give no boosters either.
        Assert.Equal((50, 3), (player.Progress.Coins, player.Game.GetBoosterCount(BoosterType.Hammer)));
        Assert.False(player.Game.TryBuy3Boosters(BoosterType.Hammer, fromMatch3: false, 3));
        Assert.Equal(3, player.Game.GetBoosterCount(BoosterType.Hammer));
    }

    [Fact]
    public void Removed_data_leaves_no_login_behind()
    {
        Logins.Keep(player.Progress.town, new GameServerAccount("17", "secret", session: ""));
        // Puts 305 coins into a save, so that the 300 after the restart show that the record is
        // gone, too.
        player.Game.AddCoins(5, ignoreSave: false);
        PlayerFiles.Wipe();
        player.Restart();
        Assert.Equal("", Logins.For(player.Progress.town).Token);
        Assert.Equal(300, player.Progress.Coins);
    }

    [Theory]
    [InlineData(true, "data.json", "thesis.txt")]
    [InlineData(true, "data.json.old", "thesis.txt")]
    [InlineData(true, "data-start.json", "thesis.txt")]
    [InlineData(true, "town.json", "thesis.txt")]
    [InlineData(true, "town-ANN.json.old", "thesis.txt")]
    [InlineData(false, "Log.txt", "thesis.txt")]
    [InlineData(true, "Log.txt", "Log.txt.old", "prefs.json.bad", "bundles_14.json", "level-7_12_Bot.json", "level-7_12_Bot.json.old")]
    [InlineData(true)]
    public void A_folder_with_other_files_is_only_taken_with_a_record_of_this_game(bool isOwn, params string[] files)
    {
        Files.Has(TestPlayer.SaveFile);
        var record = player.Disk.Read(TestPlayer.SaveFile)!;
        foreach (var ofAnotherProgram in new[] { false, true })
        {
            var disk = new QuietFiles();
            foreach (var file in files) disk.Write($"/player/{file}", ofAnotherProgram ? "{\"data\": 1}"u8 : record);
            // In the first round each file holds a record of this game, in the second the data of
            // another program. A foreign file such as thesis.txt is accepted only beside a real
            // record under a name that the game uses for one; Log.txt is no such name. Without a
            // foreign file the names are enough, and an empty folder is accepted as well.
            Assert.Equal(isOwn && !(ofAnotherProgram && files is [_, "thesis.txt"]), PlayerFiles.IsOwnFolder(disk));
        }
    }

    [Fact]
    public void A_booster_of_a_later_build_stays_for_it()
    {
        var later = string.Join(',', Enumerable.Range(1, 40));
        var record = Json.Read<SaveUserData>("{\"progressData\":{\"Boosters\":[" + later + "]}}");
        // The list must come out as long as it went in. Cut to the boosters known here, it would
        // lose those of the later build.
        Assert.Contains($"\"Boosters\":[{later}]", record.ToString());
    }

    [Fact]
    public void An_older_save_gets_what_it_lacks()
    {
        var record = Json.Read<SaveUserData>(
            """{"progressData":{"Match3Level":4,"Boosters":[0,2],"Currencys":[{"type":1000,"value":9}],"gone":1,"additionalMatch3Levels":[null]}}""");
        // The level comes from the text, while CurrentP and Coins are missing there and get the
        // values of a new player. The unknown key "gone" does no harm.
        Assert.Equal((4, 20, 300), (record.progressData.Match3Level, record.progressData.CurrentP, record.progressData.Coins));
        Assert.Equal([0, 2], record.progressData.Boosters.Take(2));
        // The text has only two boosters. The others must start at 0, so adding one gives 1, and
        // must not fail for want of a place.
        Assert.All(Enum.GetValues<BoosterType>().Skip(2), type => Assert.Equal(1, record.progressData.AddBooster(type, 1)));
        Assert.DoesNotContain(null, record.progressData.additionalMatch3Levels);
        record.progressData.Update();
        // The currency of a past event is kept for its return.
        Assert.Equal(9, record.progressData.GetAllCurrency()[0].value);
        Assert.False(record.progressData.HasCurrency(SoftCurrencyType.Hallowen));
    }

    [Fact]
    public void A_new_series_begins_at_level_1_and_stays_the_same()
    {
        // The first request for a series creates its entry and keeps it, so the second one gets
        // the same object and not a fresh level 1.
        var data = player.Progress.GetMatch3Data("Halloween", Match3Type.Event);
        Assert.Equal(1, data.level);
        Assert.Same(data, player.Progress.GetMatch3Data("Halloween", Match3Type.Event));
        Assert.Equal(1, player.Game.GetMatch3Level("Other", Match3Type.Event));
    }

    [Fact]
    public void Items_of_several_classes_come_back_as_they_were_but_only_allowed_ones()
    {
        Pet[] pets = [new Cat { name = "Thimble", naps = 9 }, new Dog { name = "Rex" }];
        var stored = SerializationHelper.Serialize<Pet>(pets);
        // Takes the stored cat and gives it the type name of Bomb, a Pet without the Stored
        // attribute.
        stored.Insert(1, stored[0] with { typeInfo = new() { fullName = typeof(Bomb).FullName! } });
        stored.Add(SerializationHelper.nullElement);
        var errors = Log.Errors;
        var back = SerializationHelper.Deserialize<Pet>(stored);
        Assert.Equal(2, back.Count);
        Assert.Equal(9, Assert.IsType<Cat>(back[0]).naps);
        Assert.Equal("Rex", Assert.IsType<Dog>(back[1]).name);
        Assert.Equal(0, Bomb.Made);
        // One error for the bomb and one for the null element. Both are skipped, and the cat and
        // the dog around them keep their order.
        Assert.Equal(errors + 2, Log.Errors);
    }

    [Fact]
    public void A_new_currency_and_the_time_of_the_daily_count_are_there_after_a_restart()
    {
        // Taken before the restart, which moves the clock on by 90 s, so a time that was set anew
        // would be noticed.
        var then = player.Now;
        player.Progress.SetAndAddCurrency(3, SoftCurrencyType.Hallowen);
        player.Progress.SetAndAddCurrency(7, SoftCurrencyType.Hallowen);
        DailyTaegetItem.Collect(1);

        player.Restart(seconds: 90);

        var stored = GlobalStorageController.Instance.LocalStorage;
        // The second call replaces the 3 by 7 instead of adding up to 10, and makes no second
        // entry.
        Assert.Equal(7, Assert.Single(player.Progress.GetAllCurrency(), x => x.type == SoftCurrencyType.Hallowen).value);
        Assert.Equal(then, stored.GetDailyTime());
        // Both must hold the same object, or a change made through one would be missing in the
        // other.
        Assert.Same(stored.GetLocalSaves().SHBlock, player.Storage.SessionsHistory);
    }

    public abstract class Pet
    {
        public string name = "";
    }

    /// <summary>
    /// Without this attribute Deserialize refuses the class.
    /// </summary>
    [Stored]
    public sealed class Cat : Pet
    {
        public int naps;
    }

    [Stored]
    public sealed class Dog : Pet;

    public sealed class Bomb : Pet
    {
        /// <summary>
        /// Counts the constructor calls, to show that a refused class isn't even created.
        /// </summary>
        public static int Made;

        public Bomb() => Made++;
    }
}
