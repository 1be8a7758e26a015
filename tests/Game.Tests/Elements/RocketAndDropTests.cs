/*
 * Plays boards one to seven cells wide and checks what rockets, dropping things, hidden gnomes,
 * bottles and wells leave behind. A test changes the level data through the callback of the
 * TestBoard constructor, and that has to happen before Begin adds a third goal and brings the
 * board to rest. After that the cells are struck, mostly through Hit, and the goals, the chips and
 * the picture of the board are compared with plain counts.
 */
using System.Linq;
using Match3Engine;
using Match3Level;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Fireworks, dragon rockets, and the things that drop in or lie hidden.</summary>
public sealed class RocketAndDropTests
{
    /// <summary>
    /// One cell wide and six high, so y runs from 0 to 5.
    /// </summary>
    const string Column = ".+ \n . \n . \n . \n . \n .";

    [Fact]
    public void A_firework_sends_its_three_rockets_to_the_earth()
    {
        // Seven chips lose the firework and the three its rockets strike, which leaves three. Four
        // cells have the ground that is counted, so three collected means three rockets that hit
        // different cells.
        using var board = new TestBoard("r g b y p o r", change: level =>
        {
            (level[0, 0].id, level[0, 0].helpBonusColor) = (9, 2);
            for (var x = 3; x < 7; x++) level[x, 0].ground = "GROUND_WITH_DIAMONDS";
        });
        var level = Begin(board);
        Assert.Equal(2, board.Chip(0, 0)!.id);
        Hit(board, 0, 0);
        Assert.Equal((3, 3), (level.GetTask(12)!.Collected, board.CountChips()));
    }

    [Fact]
    public void A_dragon_rocket_counts_once_and_blows_up_at_a_chip_that_a_goal_wants()
    {
        using var board = new TestBoard("r b y b y b g", change: level =>
        {
            level[0, 0].id = 1010;
            (level.goal1, level.goal2) = (new Goal1 { colorId = 1010, count = 2 }, new Goal2 { colorId = 1, count = 2 });
        });
        var level = Begin(board);
        // The cell is struck twice, here and again in Hit after a new step, and yet the goal
        // counts one rocket.
        board[0, 0].ProcessExplode();
        Hit(board, 0, 0);
        Assert.Equal((1, 1), (level.GetTask(1010)!.Collected, level.GetTask(1)!.Collected));
        // The chips at x 1 and 2 are still there, so the rocket passed its neighbours and went off
        // further along.
        Assert.StartsWith(". b y", board.Picture());
    }

    [Theory]
    [InlineData(6)]
    [InlineData(9)]
    [InlineData(1007)]
    [InlineData(1010)]
    public void Things_drop_in_up_to_their_most_and_again_when_one_has_gone(int id)
    {
        using var board = new TestBoard(Column, change: level =>
        {
            // Each kind has its own source in the level data, but all get a chance of 100 and a
            // limit of two on the board.
            if (id == 6) level.trashChips = new TrashChips { chance = 100, max = 2 };
            else if (id == 9) level.helpBonusChips = new HelpBonusChips { chance = 100, max = 2 };
            else level.collectibleItems.Add(new CollectibleItem { id = id, chance = 100, maxOnField = 2, total = 3 });
        });
        Begin(board);
        Assert.Equal(2, Things().Count);
        Things()[0].HideChip();
        board.Settle();
        // Emptying the cell at (0, 5) as well leaves a place to fill, through which the next thing
        // can come.
        board.Remove(0, 5);
        board.Settle();
        Assert.Equal(2, Things().Count);
        foreach (var thing in Things()) thing.HideChip();
        board.Settle();
        // A collectible has a total of 3: two at first and one as a replacement. The other kinds
        // have no total, so nothing is claimed for them here.
        if (id > 1000) Assert.Empty(Things());

        static List<Chip> Things() => TestBoard.Field.allChips.FindAll(chip => chip.chipType != Chip.GEM_CHIP_TYPE);
    }

    [Fact]
    public void A_gnome_is_found_when_its_last_grass_goes()
    {
        using var board = new TestBoard("r \n g", change: level =>
        {
            level[0, 0].grass = level[0, 1].grass = 1;
            level.goal1 = new Goal1 { colorId = Gnome.Goal, count = 2 };
        });
        var gnome = TestBoard.Field.GetNewGnome(0, 0, type: 3);
        var level = Begin(board);
        Hit(board, 0, 1);
        Assert.True(gnome != null);
        Hit(board, 0, 0);
        // The variable still holds its reference. It equals null only because an engine object
        // compares equal to null once it is destroyed, which is also why the check after the first
        // hit means that the gnome is alive.
        Assert.True(gnome == null && level.GetTask(Gnome.Goal)!.Collected == 1);
    }

    [Fact]
    public void A_bottle_gives_gold_for_each_hit()
    {
        using var board = new TestBoard(".", change: level => level.goal1 = new Goal1 { colorId = 13, count = 9 });
        var bottle = ContentAssistant.main.GetItem<Bottle>("Bottle");
        // The bottle is put in by hand, so the slot and the block are linked both ways before
        // Initialize runs.
        bottle.slot = board[0, 0];
        board[0, 0].SetBlock(bottle);
        bottle.Initialize();
        var level = Begin(board);
        // Four hits bring three pieces of gold, so one of the four pays nothing, and the cell has
        // its gravity back at the end.
        for (var i = 0; i < 4; i++) Hit(board, 0, 0);
        Assert.True(bottle == null && board[0, 0].gravity && level.GetTask(13)!.Collected == 3);
    }

    [Fact]
    public void A_dry_well_throws_five_chips_of_its_colour()
    {
        using var board = new TestBoard("r g b y p o g", change: level => level[0, 0].isWell = true);
        // The wells are made from the isWell marks, so the mark comes first and the start of the
        // board after.
        TestBoard.Field.GenerateWells();
        Begin(board);
        // A set, because a chip that is still on the board in the next round must not be counted
        // again.
        var made = new HashSet<Chip>();
        for (var i = 0; i < 3; i++)
        {
            board.NextStep();
            board[0, 0].ProcessExplode();
            made.UnionWith(TestBoard.Field.allChips.Where(chip => chip.id == 0));
        }

        Assert.Equal(5, made.Count);
    }

    static CollectLevelLogic Begin(TestBoard board)
    {
        // This overwrites goal3, so a test can use only goal1 and goal2 for its own goals.
        board.Level.goal3 = new Goal3 { colorId = 29, count = 1 };
        return board.StartAtRest();
    }

    static void Hit(TestBoard board, int x, int y)
    {
        // Each call is a step of its own. The board must come to rest without errors after it, so
        // every test that strikes through here checks that too.
        board.NextStep();
        board[x, y].ProcessExplode();
        Assert.True(board.Settle());
        Assert.Empty(board.Errors);
    }
}
