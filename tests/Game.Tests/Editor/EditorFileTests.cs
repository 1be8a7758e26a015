/*
 * Works the level editor through Designer and compares the files it saves with the ones it loaded
 * or with what was entered in the panels. Write and Read pass records through XmlRecords, and
 * Plain does both in turn, so that two files can be compared by content. The shipped files are
 * read through ContentFiles, while the editor saves to the designer's disk under /player, which
 * keeps the two apart. Questions and notes appear in a modal, and a test has to answer a question
 * before the editor carries out what it asks about.
 */
using System.IO;
using System.Linq;
using System.Text;
using Brisvale.Engine.Tests;
using Match3Engine;
using Match3Level;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class EditorFileTests
{
    static byte[] Write<T>(T record)
    {
        using var memory = new MemoryStream();
        XmlRecords.Write(memory, record);
        return memory.ToArray();
    }

    static T Read<T>(byte[] bytes) => XmlRecords.Read<T>(new MemoryStream(bytes));

    /// <summary>Without what is a matter of layout.</summary>
    static string Plain<T>(byte[] bytes) => Encoding.UTF8.GetString(Write(Read<T>(bytes)));

    /// <summary>
    /// Wraps the level on the board as a level file does, so that its state at two moments can be
    /// compared as text.
    /// </summary>
    static string Shown(Designer designer) => Encoding.UTF8.GetString(Write(new LevelDataXML { level = designer.Board.fieldData }));

    [Fact]
    public void Every_level_of_every_series_and_the_balance_are_the_same_after_loading_and_saving()
    {
        using var designer = new Designer();
        var balance = ContentFiles.Read("resources/leveldesign/Match3Levels.xml")!;
        // A number alone doesn't name a level, so type and key are set before the levels of the
        // series are loaded.
        foreach (var series in Read<LevelsBalance>(balance).groups!)
        {
            (LevelLoadController.Match3Type, LevelLoadController.LevelKey) = (series.type, series.key!);
            // The id has two letters before its number: "st005" gives "005", which is parsed as 5.
            foreach (var record in series.levels!) LoadAndSave(designer, int.Parse(record.levelId![2..]));
        }

        // Goes by the files and not by the records, so a level file that no series lists would
        // have no saved copy and fail here. The copy of "resources/leveldesign/…" is looked for at
        // "/player/leveldesign/…".
        foreach (var file in ContentFiles.List("resources/leveldesign", ".xml").Where(file => Path.GetFileName(file).StartsWith("st")))
            Assert.Equal(Plain<LevelDataXML>(ContentFiles.Read(file)!), Plain<LevelDataXML>(designer.Disk.Read("/player" + file["resources".Length..])!));
        Assert.Equal(Plain<LevelsBalance>(balance), Plain<LevelsBalance>(designer.Disk.Read(Designer.BalanceFile)!));
        // Searched in the raw text, because Plain writes both sides anew and would hide an empty
        // element that only one of them has.
        Assert.DoesNotContain("<levelRewards />", Encoding.UTF8.GetString(designer.Disk.Read(Designer.BalanceFile)!));
        Assert.Empty(designer.Errors);
    }

    [Fact]
    public void So_is_every_sample_also_with_elements_that_have_no_tool()
    {
        using var designer = new Designer();
        foreach (var name in Samples.Names)
        {
            var file = Write(new LevelDataXML { level = Samples.Read(name).Data });
            // Each sample takes the place of level 1 in turn, so it goes through the editor's
            // usual loading and saving.
            designer.Disk.Write(Designer.Levels + "st001.xml", file);
            LoadAndSave(designer, 1);
            Assert.Equal(Plain<LevelDataXML>(file), Plain<LevelDataXML>(designer.Disk.Read(Designer.Levels + "st001.xml")!));
        }
    }

    [Fact]
    public void A_level_saved_under_another_number_gets_a_record_of_its_own()
    {
        using var designer = new Designer();
        designer.Do("load", 5);
        var moves = designer.Field("settings/balance/moves").Value;
        designer.Enter("settings/balance/moves", 77);
        designer.Do("save", 9);
        // Level 900 is to have a time in place of moves: its record ends as (0, 60), although 77
        // moves were on the panel before.
        designer.Enter("settings/balance/time", 60);
        designer.Do("save", 900);

        var records = Read<LevelsBalance>(designer.Disk.Read(Designer.BalanceFile)!).groups![0].levels!.ToDictionary(x => x.levelId!, x => (x.steps, x.time));
        // Level 5 must keep the moves it was loaded with, since the 77 was saved under 9 only.
        Assert.Equal([(moves, 0), (77, 0), (0, 60)], new[] { records["st005"], records["st009"], records["st900"] });
    }

    [Fact]
    public void Saving_changes_one_line_of_the_records()
    {
        using var designer = new Designer();
        designer.Do("load", 5);
        designer.Enter("settings/balance/moves", 77);
        designer.Do("save", 5);

        // Raw lines rather than Plain, so the layout of the records that weren't touched is
        // checked too.
        var before = Lines(ContentFiles.Read("resources/leveldesign/Match3Levels.xml")!);
        var now = Lines(designer.Disk.Read(Designer.BalanceFile)!);
        // Zip stops at the shorter side, so lines added or lost at the end would go unnoticed
        // without this.
        Assert.Equal(before.Length, now.Length);
        var (_, changed) = Assert.Single(before.Zip(now), pair => pair.First != pair.Second);
        Assert.Matches("^        <level file=\"st005\" steps=\"77\" .*/>$", changed);
    }

    [Fact]
    public void The_game_offers_a_level_that_follows_the_last_one()
    {
        using var designer = new Designer();
        string[] settings = ["GeneralSettings.xml", "GameSettings.xml", "SettingsBundles/LevelBoostersSettingsPack.xml"];
        // The editor changes these files on its own disk, so they have to be there before the
        // first save.
        foreach (var file in settings) designer.Disk.Write("/player/" + file, ContentFiles.Read("resources/" + file)!);
        var last = ResourceManager.GetGeneralSettings().MaxLevelLimit;
        // Only the first of the three follows the last level. If that is 100, saving 101 makes
        // MaxLevelLimit 101 and AbLevels 102; 109 leaves a gap and 3 exists already, so neither
        // may move them again.
        designer.Do("save", last + 1);
        designer.Do("save", last + 9);
        designer.Do("save", 3);

        var (general, game) = (Text(settings[0]), Text(settings[1]));
        Assert.Contains($"MaxLevelLimit=\"{last + 1}\" AbLevels=\"{last + 2}\"", general);
        Assert.Contains($"<item type=\"Default\" key=\"\" level=\"{last + 2}\" />", game);
        // The line breaks and spaces are part of the check: the new item must stand right after
        // the old last one, indented alike, and end the list.
        Assert.Contains($"<item level=\"{last}\" byDefault=\"true\" />\n        <item level=\"{last + 1}\" byDefault=\"true\" />\n      </value>", Text(settings[2]));
        Assert.Contains($"<level file=\"st{last + 1:000}\"", Encoding.UTF8.GetString(designer.Disk.Read(Designer.BalanceFile)!));

        string Text(string file) => Encoding.UTF8.GetString(designer.Disk.Read("/player/" + file)!);
    }

    [Fact]
    public void Another_level_is_only_replaced_after_a_yes()
    {
        using var designer = new Designer();
        designer.Do("load", 5);
        designer.Enter("files/level", 9);
        designer.Press("page/files/save");
        Assert.Contains("Replace", designer.Message);
        // Looked at while the question is still open, so nothing may be written before the answer.
        Assert.False(designer.Disk.Has(Designer.Levels + "st009.xml"));
        designer.Step();
        designer.Press("modal/panel/buttons/ok");
        Assert.True(designer.Disk.Has(Designer.Levels + "st009.xml"));
    }

    [Theory]
    [InlineData("goal", "cells/source 1,8")]
    [InlineData("flame", "chips/lemon 1,8")]
    public void What_could_never_be_won_is_saved_with_a_note_and_not_played(string missing, string stroke)
    {
        using var designer = new Designer();
        designer.Draw(stroke);
        // A goal is set in this case, so that the message is about the flame and not about a
        // missing goal.
        if (missing == "flame") designer.Enter("settings/goals/first/count", 3);
        designer.Do("play", 900);
        Assert.Contains(missing, designer.Message);
        // Playing refuses the level and leaves no file. Saving the same board further down does
        // write one, with a note of what is missing.
        Assert.False(designer.Disk.Has(Designer.Levels + "st900.xml"));
        designer.Step();
        designer.Press("modal/panel/buttons/ok");
        designer.Enter("files/level", 900);
        designer.Press("page/files/save");
        designer.Press("modal/panel/buttons/ok");
        Assert.Matches($"^Saved.*{missing}", designer.Message);
        Assert.True(designer.Disk.Has(Designer.Levels + "st900.xml"));
    }

    [Fact]
    public void A_level_whose_colours_were_all_taken_out_is_saved_with_those_of_a_new_one()
    {
        using var designer = new Designer();
        var level = Samples.Read("golems").Data;
        level.tRatio = [new() { number = 2 }];
        designer.Disk.Write(Designer.Levels + "st001.xml", Write(new LevelDataXML { level = level }));
        designer.Do("load", 1);
        // Fruit 2 is the blue one and the only one in the level, so setting it to 0 leaves none.
        // The file must then hold the five colours at 100 each.
        designer.Enter("settings/fruit/blue", 0);
        designer.Do("save", 1);

        var saved = Read<LevelDataXML>(designer.Disk.Read(Designer.Levels + "st001.xml")!).level!;
        Assert.Equal([(0, 100), (1, 100), (2, 100), (3, 100), (4, 100)], LevelLoadController.GetColors(saved));
    }

    [Fact]
    public void The_panels_change_what_they_show_and_nothing_beside_it()
    {
        using var designer = new Designer();
        var level = Samples.Read("golems").Data;
        // Two of the entries have no probability, to see whether one that isn't touched stays that
        // way.
        level.tRatio = [new() { number = 4 }, new() { number = 1, probability = 80 }, new() { number = 2 }];
        (level.carryChips, level.goal1) = (new CarryChips { dropsId = 50, total = 2 }, new Goal1 { count = 5 });
        designer.Disk.Write(Designer.Levels + "st001.xml", Write(new LevelDataXML { level = level }));
        designer.Do("load", 1);
        foreach (var (field, number) in new[] { ("fruit/blue", 0), ("fruit/red", 30), ("lizards/total", 9), ("carried/total", 4), ("goals/first/count", 0) })
            designer.Enter("settings/" + field, number);
        designer.Press("page/settings/goals/third/icon");
        designer.Step();
        designer.Press("goals/panel/Boxes");
        designer.Enter("settings/goals/third/count", 12);
        designer.Do("save", 1);

        var saved = Read<LevelDataXML>(designer.Disk.Read(Designer.Levels + "st001.xml")!).level!;
        // Blue, number 2, was set to 0 and is gone; red, number 0, is added at the end with 30.
        // The entry for 4 stays at 0 and the 80 is kept.
        Assert.Equal([(4, 0), (1, 80), (0, 30)], saved.tRatio.Select(x => (x.number, x.probability)));
        // The golem flag and dropsId weren't entered in any field, so they must come through
        // unchanged beside the new totals.
        Assert.Equal((true, 9, 50, 4),
            (saved.lizardSettings!.isGolem, saved.lizardSettings.climberLevelTarget, saved.carryChips!.dropsId, saved.carryChips.total));
        // The first goal was set to 0 and is gone, which leaves the one picked as Boxes for the
        // third place.
        Assert.Equal([(27, 12)], saved.Goals().Select(x => (x.colorId, x.count)));
    }

    [Theory]
    [InlineData("load", "", "Enter the number")]
    [InlineData("save", "0", "Enter the number")]
    [InlineData("play", "5x", "\"5x\" is no whole number")]
    [InlineData("load", "999", "There is no level 999")]
    [InlineData("load", "2", "can't be read")]
    [InlineData("save", "7", "Level 7 can't be saved")]
    [InlineData("play", "7", "Level 7 can't be saved")]
    public void Bad_input_gets_a_message_and_the_board_stays(string button, string level, string message)
    {
        var disk = new FragileFiles();
        using var designer = new Designer(disk);
        // Breaks off in the middle of a tag, for the case that loads level 2.
        disk.Write(Designer.Levels + "st002.xml", "<root><Level"u8);
        designer.Do("load", 5);
        designer.Draw("chips/lemon 3,3");
        var before = Shown(designer);
        // Set only after the broken file is written and level 5 is loaded, so the disk fails at
        // the button under test and not in the preparation.
        disk.StepsLeft = 0;

        // Put straight into the field, because Enter takes a number and could type neither an
        // empty text nor "5x".
        designer.Field("files/level").input.Text = level;
        designer.Press("page/files/" + button);
        if (designer.Message.Contains('?')) designer.Press("modal/panel/buttons/ok");
        designer.Step(3);

        Assert.Contains(message, designer.Message);
        Assert.Equal(before, Shown(designer));
        // The lemon is still unsaved after the failure, so the board must go on counting as
        // changed.
        Assert.True(designer.Board.Ischanged);
    }

    [Theory]
    [InlineData(null, "\"many\" is no whole number")]
    [InlineData("cells/plate 1,1", "have no line")]
    [InlineData("lizards/any 1,1", "hole for lizards")]
    public void What_the_game_would_not_play_as_drawn_is_not_saved(string? stroke, string message)
    {
        using var designer = new Designer();
        // No stroke stands for the case where the fault is a word in a number field and not
        // something drawn.
        if (stroke is null) designer.Field("settings/fruit/red").input.Text = "many";
        else designer.Draw(stroke);
        designer.Do("save", 1);
        Assert.Contains(message, designer.Message);
        // The folder must be empty, so a refused save may not leave a partial file there either.
        Assert.Empty(designer.Disk.FilesIn(Designer.Levels.TrimEnd('/')));
    }

    [Fact]
    public void Changes_are_only_lost_after_a_yes()
    {
        using var designer = new Designer();
        designer.Draw("chips/lemon 3,3");
        designer.Press("page/files/clear");
        designer.Step();
        designer.Press("modal/panel/buttons/cancel");
        // A lemon is tile 3 and a cleared cell is -1, so cancelling has to keep the 3.
        Assert.Equal(3, designer[3, 3].tile);
        designer.Press("page/files/clear");
        designer.Press("modal/panel/buttons/ok");
        Assert.Equal(-1, designer[3, 3].tile);
    }

    [Fact]
    public void Closing_the_program_asks_once_when_something_is_not_saved()
    {
        using var designer = new Designer();
        Assert.False(UICreatorWindow.AsksBeforeEnd());
        designer.Draw("chips/lemon 3,3");
        Assert.True(UICreatorWindow.AsksBeforeEnd());
        designer.Step();
        designer.Press("modal/panel/buttons/cancel");
        Assert.False(designer.App.QuitAsked);
        // Cancelling ends the first question, so the next try asks again. One more try while that
        // question is open gets false and isn't held up a second time.
        Assert.True(UICreatorWindow.AsksBeforeEnd());
        Assert.False(UICreatorWindow.AsksBeforeEnd());
        designer.Press("modal/panel/buttons/ok");
        Assert.True(designer.App.QuitAsked);
    }

    /// <summary>A picture that is missing shows as a warning sign.</summary>
    static void LoadAndSave(Designer designer, int level)
    {
        designer.Window.inputField.Value = level;
        designer.Window.LoadLevel();
        List<Picture> pictures = [];
        designer.Board.Host.FindAll(pictures);
        Assert.DoesNotContain(pictures, x => x.Sprite == Assets.Load<Sprite>("icons/warning"));
        designer.Window.SaveLevel();
        // One of the faulty samples has no goal.
        Assert.True(designer.Message is "" || designer.Message.StartsWith("Saved"), designer.Message);
        // Closed so that the note can't be taken for the message of the next level.
        designer.Window.CloseModal();
    }

    static string[] Lines(byte[] file) => Encoding.UTF8.GetString(file).Split('\n');
}
