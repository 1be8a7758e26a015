/*
 * Checks tutorial steps against a small board with TutorialsRule: swaps that must match, and steps
 * that the player could never finish.
 */
using System.Linq;
using Match3Engine.FUE;
using Match3Level;
using Xunit;

namespace Brisvale.Builder.Tests;

public sealed class TutorialsRuleTests
{
    /// <summary>
    /// Rows are counted from the bottom. Swapping 2,1 with 2,0 brings the strawberry down beside
    /// those at 0,0 and 1,0, which makes three. Swapping it up to 2,2 makes nothing, and at 4,4 the
    /// chips are left to chance.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 2, 0, null)]
    [InlineData(9, 1, 2, 0, "there is no cell 9,1")]
    [InlineData(2, 1, 2, 2, "its swap makes no match")]
    [InlineData(4, 4, 3, 4, "its swap makes no match")]
    public void A_swap_has_to_match_whatever_chance_puts_around_it(int x, int y, int toX, int toY, string? fault)
    {
        using var app = App.Headless();
        Vector2 from = new(x, y), to = new(toX, toY);
        var step = new FUEMatchSlotsAction { data = { popupTextKey = "boxes", centerSlot = from, nearSlot = to, availSlots = [from, to] } };

        var faults = TutorialsRule.Check([step], Level());

        if (fault is null) Assert.Empty(faults);
        else Assert.Contains(faults, text => text.Contains(fault));
    }

    [Fact]
    public void Steps_that_could_never_end_are_named()
    {
        using var app = App.Headless();
        var tap = new FUETapBombAction { data = { popupTextKey = "boxes", centerSlot = new(1, 1), availSlots = [new(1, 1)] } };
        var goal = new FUETaskPanelAction { data = { popupTextKey = "lost", id = 27 } };

        // Steps are numbered from 1, and one step can have several faults. The whole list is
        // compared, so an extra fault or another order fails too.
        Assert.Equal(["step 1: there is no bomb in its cell", "step 2: there is no text \"lost\"", "step 2: the level has no goal 27"],
            TutorialsRule.Check([tap, goal], Level()));
    }

    /// <summary>Two strawberries on the floor, and a third one above the cell beside them.</summary>
    static FieldData Level()
    {
        var level = new FieldData { LevelId = "test" };
        // The top row comes first. A dot becomes tile -1, a chip left to chance, and a digit
        // becomes its own value.
        foreach (var row in new[] { ".....", ".....", ".....", "..0..", "001.." })
            level.lines.Add(new LineData { cells = [.. row.Select(x => new CellData { exists = true, tile = x == '.' ? -1 : x - '0' })] });
        return level;
    }
}
