/*
 * Gives broken and sound match-3 levels to the rules of the builder and looks for a piece of the
 * expected fault in the texts that come back. Small levels are put together from XML fragments or
 * drawn as rows of letters, and the samples of the game's tests are read as they are. One Check
 * overload runs five rules on a parsed level and also collects the errors logged meanwhile. The
 * other writes a level and its balance record into a content folder and runs the whole content
 * check. The portal drawings bypass both and ask LevelWaysRule alone.
 */
using System.IO;
using System.Linq;
using System.Text;
using Brisvale.Game.Tests;
using Match3Level;
using Xunit;

namespace Brisvale.Builder.Tests;

/// <summary>A level that can't be won, or that the game would have to mend, is named with the reason.</summary>
public sealed class LevelRulesTests
{
    /// <summary>
    /// Three colours, enough to keep clear of the fault "2 colours drop", which a case provokes by
    /// leaving the third one out.
    /// </summary>
    const string Colors = "<chip number=\"0\" /><chip number=\"1\" /><chip number=\"2\" />";
    /// <summary>
    /// Asks for 9 of goal 0, a colour that Colors drops, so a case that fails for another reason
    /// doesn't also lack a goal.
    /// </summary>
    const string Goal = "<CollectChip1 CollectChipColor1=\"0\" CollectChipCount1=\"9\" />";
    /// <summary>
    /// Two cells with isG. A case whose cell has no isG expects "nothing drops into column 0", so
    /// this row keeps the other cases free of that fault.
    /// </summary>
    const string Row = "<Line><Cell exists=\"true\" isG=\"true\" /><Cell exists=\"true\" isG=\"true\" /></Line>";
    /// <summary>
    /// Two cells wide and two high though written into one, so a Stone beside it or below it
    /// collides with it.
    /// </summary>
    const string Rock = "<Cell exists=\"true\" isG=\"true\" tile=\"40\" bx_lvl=\"2\" width=\"2\" height=\"2\" />";
    const string Stone = "<Cell exists=\"true\" isG=\"true\" stn=\"STONE\" />";
    /// <summary>
    /// Three of these in a line are a fault named at the middle one: cell 1,0 in a row and cell 0,1
    /// in a column, as x comes before y.
    /// </summary>
    const string Flake = "<Cell exists=\"true\" isG=\"true\" tile=\"1007\" />";
    /// <summary>
    /// Asks for two carried things of id 7, which the faults call goal 8. The case that leaves out
    /// chance and max has one such thing on the board, and expects "asks for 2 of goal 8, and there
    /// are only 1".
    /// </summary>
    const string Lamps = "<CarryChips dropsId=\"7\" chance=\"10\" max=\"1\" total=\"2\" />";

    /// <summary>
    /// Each case gives the chips, the rest of the level and a piece of the fault. Counts come from
    /// the board: one cell with grs="2" against a goal of two gives "asks for 2 of goal 18, and
    /// there are only 1".
    /// </summary>
    [Theory]
    [InlineData(Colors, Row, "it has no goal")]
    [InlineData("<chip number=\"0\" /><chip number=\"1\" />", Goal + Row, "2 colours drop")]
    [InlineData(Colors + "<chip number=\"6\" />", Goal + Row, "there is no colour 6")]
    [InlineData(Colors, "<CollectChip1 CollectChipColor1=\"4\" CollectChipCount1=\"9\" />" + Row, "asks for 9 of goal 4, and there are only 0")]
    [InlineData(Colors, "<CollectChip1 CollectChipColor1=\"18\" CollectChipCount1=\"2\" /><Line><Cell exists=\"true\" isG=\"true\" grs=\"2\" /></Line>",
        "asks for 2 of goal 18, and there are only 1")]
    [InlineData(Colors, Goal + "<CollectChip2 CollectChipColor2=\"0\" CollectChipCount2=\"9\" />" + Row, "goal 0 is there twice")]
    [InlineData(Colors, Lamps + Row, "cell 0,0 never reaches a collector")]
    [InlineData(Colors, Lamps + "<Line><Cell exists=\"true\" isG=\"true\" wr=\"true\" /><Cell exists=\"true\" isG=\"true\" isEx=\"true\" /></Line>",
        "cell 0,0 never reaches a collector")]
    [InlineData(Colors, "<CarryChips dropsId=\"7\" total=\"2\" /><Line><Cell exists=\"true\" isG=\"true\" isEx=\"true\" tile=\"7\" /></Line>",
        "asks for 2 of goal 8, and there are only 1")]
    [InlineData(Colors, "<CarryChips dropsId=\"8\" chance=\"10\" max=\"1\" total=\"2\" />" + Row, "id 8 can't be carried")]
    [InlineData(Colors, Goal + "<Line><Cell exists=\"true\" /></Line>", "nothing drops into column 0")]
    [InlineData(Colors, Goal + Row + "<Line><Cell exists=\"true\" /></Line>", "rows differ in length")]
    [InlineData(Colors, Goal + "<TrashChips chance=\"70\" max=\"3\" />" + Row, "70 % of the chips")]
    [InlineData(Colors, Goal + "<Line><Cell exists=\"true\" isG=\"true\" lcks=\"3\" /></Line>", "cell 0,0: ropes of power 3 that hold nothing")]
    [InlineData(Colors, Goal + "<Line><Cell exists=\"true\" isG=\"true\" tile=\"9\" /></Line>", "a firework without a colour")]
    [InlineData(Colors, Goal + "<Treasures><treasure x=\"0\" y=\"0\" type=\"1\" /></Treasures>" + Row, "isn't all under grass")]
    [InlineData(Colors, Goal + "<Line>" + Flake + Flake + Flake + "</Line>", "cell 1,0: three snowflakes in a line")]
    [InlineData(Colors, Goal + "<Line>" + Flake + "</Line><Line>" + Flake + "</Line><Line>" + Flake + "</Line>", "cell 0,1: three snowflakes in a line")]
    [InlineData(Colors, Goal + "<Line><Cell exists=\"true\" isG=\"true\" tile=\"39\" bottleCapacity=\"5\" bottleTargetColors=\"0,4\" /></Line>", "a bottle wants colour 4")]
    [InlineData(Colors, Goal + "<Line><Cell exists=\"true\" isG=\"true\" id=\"1001\" coloredItemTargetColors=\"5\" /></Line>", "a flower wants colour 5")]
    [InlineData(Colors, Goal + "<Trucks><Truck x=\"0\" y=\"0\" clr=\"3\" caps=\"5\" trkSpd=\"6\" /></Trucks>" + Row, "a lawnmower wants colour 3")]
    [InlineData(Colors, Goal + "<Line><Cell exists=\"true\" isG=\"true\" grs=\"1\" isChipBase=\"true\" tile=\"1\" /></Line>", "cell 0,0: what lies over the grass")]
    [InlineData(Colors, Goal + "<Line><Cell exists=\"true\" isG=\"true\" grs=\"1\" id=\"1002\" riddleBoxSpawnCount=\"1\" /></Line>", "cell 0,0: what lies over the grass")]
    [InlineData(Colors, Goal + "<Line>" + Rock + Stone + "</Line>" + Row, "cell 1,1: [FieldAssistant.GenerateBlocks] Bad field data")]
    [InlineData(Colors, Goal + "<Line>" + Rock + "</Line><Line>" + Stone + "</Line>", "cell 0,0: [FieldAssistant.GenerateBlocks] Bad field data")]
    [InlineData(Colors, Goal + "<Line><Cell exists=\"true\" isG=\"true\" id=\"1006\" lcks=\"1\" /></Line>", "cell 0,0: ropes of power 1 that hold nothing")]
    [InlineData(Colors, Goal + Row + "<Line><Cell exists=\"true\" box=\"BOX_EMPTY\" bx_lvl=\"1\" /><Cell exists=\"true\" box=\"BOX_EMPTY\" bx_lvl=\"1\" /></Line>"
        + "<Line><Cell exists=\"true\" /><Cell exists=\"true\" epdType=\"5\" /></Line>", "cell 1,0: a bomb, rainbow or rocket without")]
    public void Faults_of_a_level_are_named(string colors, string rest, string fault)
    {
        // The rest goes in behind the ChipSet as it stands, so a case can add goals, rows,
        // treasures or trucks in one string.
        var text = $"<root><Level Difficulty=\"1\"><ChipSet>{colors}</ChipSet>{rest}</Level></root>";
        var level = XmlRecords.Read<LevelDataXML>(new MemoryStream(Encoding.UTF8.GetBytes(text))).level!;
        // Looks for one fault among possibly several, since a level this small may break other
        // rules too.
        Assert.Contains(Check(level), x => x.Contains(fault));
    }

    /// <summary>
    /// Rows from the top: G gives birth, O and I are the way out of a portal and the way in, B has a box. The auto-player
    /// has tried each of these: it hangs in those that are named, and in no other.
    /// </summary>
    [Theory]
    [InlineData(true, "GGGGO", "ooooo", "ooooo", "ooooI")]
    [InlineData(false, "GGGGG", "ooooO", "ooooo", "ooooI")]
    [InlineData(true, "GGGG..", "ooooO.", "oooooI")]
    [InlineData(false, "GGGGG.", "ooooO.", "oooooI")]
    [InlineData(true, "GGGG..", "ooooO.", "ooooo.", "oooooI")]
    [InlineData(true, "GGGG.G", "ooooO.", "oooooI")]
    [InlineData(false, "GGGG.G", "ooooOo", "oooooI", "ooooo.")]
    [InlineData(true, "GGGG.G", "ooooOB", "oooooI", "ooooo.")]
    [InlineData(true, "GGGG.G", "ooooOG", "oooooB", "oooooI", "ooooo.")]
    [InlineData(false, "GGGGGG", "ooooOG", "oooooB", "oooooI", "ooooo.")]
    [InlineData(true, "GGGOGG", "oo.ooo", "oooooo", "oooooo", "ooIooo")]
    [InlineData(true, ".GG.", "..o.", "Ooo.", "oIo.")]
    [InlineData(false, "GGGGGG", "oooOoo", "oooooo", "oooooo", "ooIooo")]
    public void A_portal_that_feeds_only_itself_is_named(bool isNamed, params string[] rows)
    {
        // An o is a plain cell and a dot is a hole. In the first drawing column 4 has the way out
        // at its top, the way in at its bottom and no G, and the fault is expected there.
        var level = new FieldData();
        // Shorter rows are filled up with holes on the right, so an uneven drawing still makes a
        // rectangular board.
        foreach (var row in rows) level.lines.Add(new LineData { cells = [.. row.PadRight(rows.Max(x => x.Length), '.').Select(Cell)] });
        // The way in has the number -1 and its way out 1, so the fault is looked for under -1.
        // Other faults of the drawing don't matter here.
        Assert.Equal(isNamed, new LevelWaysRule().Check(level).Any(fault => fault.Contains("portal -1 can lead back into itself")));

        static CellData Cell(char letter) => new()
        {
            exists = letter != '.',
            birth = letter == 'G',
            portal = letter switch { 'O' => 1, 'I' => -1, _ => 0 },
            boxLevel = letter == 'B' ? 1 : 0,
        };
    }

    /// <summary>
    /// Guards both sides: a rule that grows too strict fails on a sample that the game accepts, and
    /// one that grows too lax fails on a refused one.
    /// </summary>
    [Fact]
    public void The_check_agrees_with_the_game_about_the_samples() => Assert.All(Samples.Names, name =>
    {
        var faults = Check(Samples.Read(name).Data);
        // A refused sample may have further faults beside its known reason, while a sample that
        // isn't listed must have none.
        if (Samples.Refused.TryGetValue(name, out var reason)) Assert.Contains(faults, x => x.Contains(reason));
        else Assert.Empty(faults);
    });

    /// <summary>
    /// The record holds the attributes of the level's entry in the balance. Null leaves the entry
    /// out, and a null fault means that nothing at all may be named.
    /// </summary>
    [Theory]
    [InlineData("steps=\"20\" time=\"30\" capacity=\"20\" coins=\"50\"", "either steps or time")]
    [InlineData("steps=\"20\" time=\"0\" capacity=\"20\" coins=\"0\"", "no coins")]
    [InlineData(null, "has no record for it")]
    [InlineData("steps=\"20\" time=\"0\" capacity=\"20\" coins=\"50\"", null)]
    public void A_level_has_a_sound_record_in_the_balance(string? record, string? fault)
    {
        // The level itself is the same in each case and has no fault, as the last case shows, so
        // what is named comes from the record.
        var faults = Check($"<root><Level><ChipSet>{Colors}</ChipSet>{Goal}{Row}</Level></root>", record);
        if (fault is null) Assert.Empty(faults);
        else Assert.Contains(faults, x => x.Contains(fault));
    }

    /// <summary>With the game's own templates; what the game logs while it builds the board counts too.</summary>
    static List<string> Check(FieldData level)
    {
        var faults = new List<string>();
        // Runs inside the rules, whenever the game logs something while a rule works on the board.
        void Take(LogLine line)
        {
            // Warnings and plain messages don't make a level faulty.
            if (line.Kind is LogKind.Error or LogKind.Exception) faults.Add(line.Text);
        }

        using var app = App.Headless();
        Log.Written += Take;
        // The spread runs a rule to its end before AddRange starts, because Take may add to the
        // same list while the rule is at work.
        foreach (var rule in (LevelRule[])[new LevelFormRule(), new LevelCellsRule(), new LevelGoalsRule(), new LevelWaysRule(), new TreasureMapsRule()])
            faults.AddRange([.. rule.Check(level)]);
        // Log.Written is shared by the whole process, so a handler left on it would go on filling
        // this list during later tests.
        Log.Written -= Take;
        return faults;
    }

    static List<string> Check(string level, string? record)
    {
        using var content = new ContentFolder();
        // The file name has to agree with file="st001" in the balance below, which ties the record
        // to the level.
        content.Write("resources/leveldesign/mainlevels/st001.xml", level);
        content.Write("resources/leveldesign/Match3Levels.xml",
            $"<root><LevelGroupData><LevelGroup type=\"Default\" key=\"\"><LevelData>{(record is null ? "" : $"<level file=\"st001\" {record} />")}</LevelData></LevelGroup></LevelGroupData></root>");
        // The folder holds nothing but these two files, so faults about other places are left out.
        return [.. content.Check().Where(x => x.StartsWith("resources/leveldesign/"))];
    }
}
