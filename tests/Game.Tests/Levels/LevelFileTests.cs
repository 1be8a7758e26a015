/*
 * Tests level files and the rules drawn from them: reading and writing XML, saving to a disk that
 * fails, goals, colours, variants for groups of players, conditions on levels and the weights of
 * drops. The helpers Read and Write turn records into text and back in memory, so tests can
 * compare plain text. Much of the state is static, such as the scheme, the balance and ChipSet; a
 * test therefore sets up what it uses, and each gets a headless App of its own.
 */
using System.IO;
using System.Text;
using Brisvale.Engine.Tests;
using Match3Engine;
using Match3Level;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class LevelFileTests : IDisposable
{
    readonly App app = App.Headless();

    public void Dispose() => app.Dispose();

    [Theory]
    [InlineData("mainlevels/st001")]
    [InlineData("mainlevels/st015")]
    public void A_level_that_is_written_comes_back_the_same(string name)
    {
        var level = Read<LevelDataXML>(Encoding.UTF8.GetString(Assets.Load<TextAsset>("leveldesign/" + name)!.Bytes));
        var cell = level.level!.GetCell(1, 1);
        // A negative colour and a nested list are put in so that the round trip has to carry them
        // too.
        cell.lizardColor = -1;
        cell.riddleBoxItems = [new RiddleBoxItems { itemId = 3, weight = 0.5f }];
        var text = Write(level);
        // Comparing texts covers each setting that is written, without equality on the records. A
        // setting lost by both writings would go unnoticed, hence the separate look for the
        // colour.
        Assert.Equal(text, Write(Read<LevelDataXML>(text)));
        Assert.Contains("clb_clr=\"-1\"", text);
    }

    [Fact]
    public void What_is_left_out_has_its_default_and_isnt_written()
    {
        var level = Read<LevelDataXML>("""
            <root><Level><Line><Cell /><Cell clb_clr="x" new="1" exists="true" /></Line><Line><Cell /><Cell id="3" /></Line></Level></root>
            """).level!;
        Assert.Equal((2, 2), (level.width, level.height));
        var plain = level.GetCell(0, 0);
        Assert.Equal((-1, -1, -1, 1, 1), (plain.tile, plain.id, plain.boxColor, plain.toyBoxPowerLevel, plain.hp));
        // A value that isn't a number reads as null instead of failing the whole level.
        Assert.Null(level.GetCell(1, 0).lizardColor);
        var text = Write(new LevelDataXML { level = level });
        Assert.Contains("<Cell />", text);
        // Neither the unreadable colour nor the setting "new" is written back; only what differs
        // from its default remains.
        Assert.Contains("<Cell exists=\"true\" />", text);
        Assert.DoesNotContain("Treasures", text);
        Assert.DoesNotContain("ChipSet", text);
    }

    [Fact]
    public void A_level_in_which_too_few_colours_drop_is_refused()
    {
        var level = LevelLoadController.GetFieldData(1, cached: false)!;
        // The level has no faults to begin with, so the single one found below must come from the
        // colours taken away.
        Assert.Empty(LevelForm.Faults(level));
        level.tRatio.RemoveAll(chip => chip.number > 1);
        Assert.Contains("colours drop", Assert.Single(LevelForm.Faults(level)));
    }

    [Fact]
    public void A_level_that_cant_be_written_whole_stays_as_it_was()
    {
        var disk = new FragileFiles();
        using var editor = new App(new Platform { Files = disk });
        var level = LevelLoadController.GetFieldData(1, cached: false)!;
        LevelLoadController.currLevelBalance!.steps = 33;
        // This save has no limit set on its steps and leaves a whole level and balance, against
        // which the broken saves are measured.
        LevelLoadController.SaveFieldData(level, 1);
        Assert.Contains("steps=\"33\"", Encoding.UTF8.GetString(disk.Read("/player/leveldesign/Match3Levels.xml")!));

        var rows = level.height;
        // One row fewer lets the height tell the old level from the new one.
        level.lines.RemoveAt(0);
        for (var steps = 0; steps < 8; steps++)
        {
            // Breaks the save after 0 to 7 steps, so each point of failure gets its turn. With 0
            // or 1 the old level must remain; from 2 on the new level is in place even if the
            // balance fails. A save that gets through checks nothing here.
            disk.StepsLeft = steps;
            try
            {
                LevelLoadController.SaveFieldData(level, 1);
            }
            catch (IOException)
            {
                var kept = Read<LevelDataXML>(Encoding.UTF8.GetString(Files.ReadGood("/player/leveldesign/mainlevels/st001.xml")!));
                // The level's own two steps come before those of the balance.
                Assert.Equal(steps < 2 ? rows : rows - 1, kept.level!.height);
            }
        }
    }

    [Fact]
    public void Colours_without_a_weight_count_fully_and_unknown_ones_are_left_out()
    {
        var level = new FieldData
        {
            tRatio =
            [
                new TileRatios { number = 4 }, new TileRatios { number = 7, probability = 50 },
                new TileRatios { number = 1, probability = 30 }, new TileRatios { number = 4, probability = 60 },
            ],
        };
        // Colour 4 keeps the place of its first entry but takes the weight 60 of its last, and 7
        // is dropped as unknown.
        Assert.Equal([(4, 60), (1, 30)], LevelLoadController.GetColors(level));
    }

    [Fact]
    public void The_goals_of_a_level_are_listed_in_their_order()
    {
        var level = new FieldData
        {
            goal1 = new Goal1 { colorId = 3, count = 9 },
            goal2 = new Goal2 { colorId = 4 },
            carryChips = new CarryChips { dropsId = 7, total = 2 },
            lines = [new LineData { cells = [new CellData { ground = "GROUND_WITH_DOUBLE_DIAMONDS" }, new CellData { ground = "GROUND_WITH_DIAMONDS" }] }],
        };
        // The carried chips come first as goal 8 with their total of 2, then colour 3 with 9. Goal
        // 12 counts the diamonds in the ground: 2 for the double cell and 1 for the other. The
        // second goal has no count and is left out.
        Assert.Equal([(8, 2), (3, 9), (12, 3)], LevelLoadController.GetTasks(level).ConvertAll(x => (x.Id, x.Amount)));
    }

    [Fact]
    public void Groups_of_players_find_their_versions_of_a_level()
    {
        LevelLoadController._scheme = Read<LevelsScheme>("""
            <root><LevelGroups><LevelGroup type="Default" key=""><ABGroups><ABGroup name="b"><Levels>
              <Level key="st002"><Variants><Variant filename="st002b" /></Variants></Level>
            </Levels></ABGroup></ABGroups></LevelGroup></LevelGroups></root>
            """);
        Assert.Equal(new ABTestVariant(0, "st002b"), LevelLoadController.GetABTestVariant(Match3Type.Default, "", "b", "st002"));
        // This and the next two lines each change one part of the key that was found above: the
        // group, the type, then the level.
        Assert.Null(LevelLoadController.GetABTestVariant(Match3Type.Default, "", "a", "st002"));
        Assert.Null(LevelLoadController.GetABTestVariant(Match3Type.Event, "", "b", "st002"));
        Assert.Null(LevelLoadController.GetABTestVariant(Match3Type.Default, "", "b", "st003"));
        // The scheme is static and would otherwise stay in force for tests that run later.
        LevelLoadController._scheme = null;
    }

    [Theory]
    [InlineData(ComparerType.Equal, false, true, false)]
    [InlineData(ComparerType.GreaterEqual, false, true, true)]
    [InlineData(ComparerType.LessEqual, true, true, false)]
    [InlineData(ComparerType.Greater, false, false, true)]
    [InlineData(ComparerType.Less, true, false, false)]
    public void Levels_compare_within_their_series(ComparerType comparer, bool below, bool same, bool above)
    {
        var condition = new LevelCondition { match3Level = 10 };
        Assert.Equal(below, condition.IsReady(comparer, Match3Type.Default, "", 9));
        Assert.Equal(same, condition.IsReady(comparer, Match3Type.Default, "", 10));
        Assert.Equal(above, condition.IsReady(comparer, Match3Type.Default, "", 11));
        // The same number in another series doesn't count, whichever comparer is used.
        Assert.False(condition.IsReady(comparer, Match3Type.Event, "", 10));
    }

    [Fact]
    public void The_favoured_colours_change_with_each_move()
    {
        var rates = new SceneObject("rates").Add<DodController>();
        rates.InitRoundPhaseDropList([2, 0, 4, 1, 3]);
        // Three of the five colours weigh 117 and two 75, about 500 together, so favouring some
        // leaves the average near 100. The sixth weight is 0, as the list above names only colours
        // 0 to 4.
        Assert.Equal([75, 75, 117, 117, 117, 0], Round(rates.GetDropList(0)));
        Assert.Equal([75, 117, 117, 117, 75, 0], Round(rates.GetDropList(6)));
        Assert.Equal([117, 75, 75, 117, 117, 0], Round(rates.GetDropList(4)));

        static int[] Round(float[] weights) => Array.ConvertAll(weights, x => (int)MathF.Round(x));
    }

    [Fact]
    public void Other_kinds_drop_by_their_chance()
    {
        ChipSet.Clear();
        ChipSet.AddChip(2, 100);
        ChipSet.AddExtraChip(6, 30);
        ChipSet.AddExtraChip(9, 10);
        new SceneObject("session").Add<SessionAssistant>();
        var drawn = new int[10];
        for (var i = 0; i < 4000; i++) drawn[ChipSet.GetRandomChipId()]++;
        // The chance is a percentage of all drops: 30 of 100 gives about 1200 in 4000. Were it a
        // weight beside the others, 30 of 140 would give about 857 and fail.
        Assert.InRange(drawn[6], 1050, 1350);
        Assert.InRange(drawn[9], 320, 480);
        // The ordinary chip takes the remainder, and no other kind may turn up.
        Assert.Equal(4000, drawn[2] + drawn[6] + drawn[9]);
        ChipSet.RemoveChip(6);
        Assert.False(ChipSet.HasChip(6));
    }

    static T Read<T>(string text) => XmlRecords.Read<T>(new MemoryStream(Encoding.UTF8.GetBytes(text)));

    static string Write<T>(T record)
    {
        using var stream = new MemoryStream();
        XmlRecords.Write(stream, record);
        return Encoding.UTF8.GetString(stream.ToArray());
    }
}
