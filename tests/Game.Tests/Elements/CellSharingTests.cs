/*
 * Checks what happens when a chip, a climber, a blast or a new powerup wants a cell that something
 * else holds. Most tests build a small board from a picture, start it with Begin, and make moves
 * by lowering SessionAssistant.MovesCount, without swapping any chips. WithLizard adds a hole in
 * the second row and calls Begin itself. The level counts rows from the top and the board from the
 * bottom, so level[0, 0] in a picture of two rows is the board's cell 0,1.
 */
using Match3Engine;
using Match3Level;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Two things want one cell.</summary>
public sealed class CellSharingTests
{
    [Fact]
    public void A_chip_that_loses_its_cell_is_named_in_the_log()
    {
        using var board = new TestBoard("r g");
        board.Settle();
        board[0, 0].SetChip(board.Chip(1, 0));
        Assert.True(board.Settle());
        Assert.Contains("has lost its cell 0,0", Assert.Single(board.Errors));
    }

    [Fact]
    public void Nothing_falls_or_slides_into_a_reserved_cell_until_its_owner_goes()
    {
        // The gap is at the bottom of the middle column, with g above it and chips on both sides.
        // The picture has to stay as it is while the owner lives, so neither a fall nor a slide
        // may fill the gap.
        using var board = new TestBoard("r g b \n y . p");
        var owner = new SceneObject("owner");
        board[1, 0].Reserve(owner.Transform);
        board.Settle();
        Assert.Equal("r g b\ny . p", board.Picture());
        EngineObject.Destroy(owner);
        board.Settle();
        Assert.True(board.Chip(1, 0) != null);
    }

    [Fact]
    public void Nobody_swaps_through_a_wall()
    {
        // Without the wall between columns 2 and 3 the swap would give r r r g, a match of three.
        // The unchanged picture shows that nothing was swapped.
        using var board = new TestBoard("r r g| r");
        board.Settle();
        board.Swap(3, 0, Side.Left);
        board.Settle();
        Assert.Equal("r r g r", board.Picture());
    }

    /// <summary>The thing lies where the golem would land, or below that cell.</summary>
    [Theory]
    [InlineData(-1, 0, true, true)]
    [InlineData(7, 0, false, false)]
    [InlineData(1006, 0, false, false)]
    [InlineData(1003, 1, true, false)]
    [InlineData(20, 0, true, true)]
    [InlineData(41, 0, true, true)]
    public void A_golem_leaves_a_stone_and_spares_what_the_level_needs(int id, int row, bool hops, bool leavesStone)
    {
        using var board = new TestBoard("r g \n b y", change: level =>
        {
            level.lizardSettings = new ClimberSettings { isGolem = true, maxOnField = 1, climberLevelTarget = 1 };
            (level[1, 0].lizardBirth, level[1, 0].lizardColor) = (true, 11);
            // An id of -1 stands for an ordinary chip and is written as 0, and 41 goes into the
            // bomb power instead of the id.
            if (id == 41) level[0, row].bombPower = id;
            else level[0, row].id = id == -1 ? 0 : id;
        });
        Begin(board);
        // Row 0 of the level is y = 1, where the golem lands when it hops left from 1,1; row 1 is
        // y = 0, the cell that may get the stone.
        var thing = board.Chip(0, 1 - row)!;
        Move(board);
        Move(board);
        Assert.Equal((hops, leavesStone), (board.Chip(0, 1)?.chipType == Chip.GOLEM_CHIP_TYPE, board[0, 0].GetBlock() is Stone));
        Assert.Equal(leavesStone, thing == null);
        Assert.Empty(board.Errors);
    }

    [Fact]
    public void A_lizard_waits_below_what_cannot_be_swapped()
    {
        // The ground covers the top cell, right above the hole at the bottom, so after the move
        // the lizard still stands on 0,0.
        using var board = WithLizard("r \n g", level => level[0, 0].ground = "GROUND");
        Move(board);
        Assert.Equal(Chip.LIZARD_CHIP_TYPE, board.Chip(0, 0)!.chipType);
    }

    [Fact]
    public void A_bomb_above_a_lizard_goes_off_whole()
    {
        // The bomb's goal goes into goal2, because Begin overwrites goal1 after this change has
        // run.
        using var board = WithLizard("r b y p \n g # # #", level => (level[0, 0].bombPower, level.goal2) = (4, new Goal2 { colorId = 24, count = 1 }));
        board.NextStep();
        board.Chip(0, 1)!.DestroyChip();
        Move(board);
        Assert.Equal(1, ((CollectLevelLogic)SessionAssistant.logic!).GetTask(24)!.Collected);
        Assert.Equal(0, board.CountChips());
    }

    [Fact]
    public void The_rainbow_of_the_bottle_spares_what_came_into_its_cell()
    {
        using var board = new TestBoard("r g b y", change: level => level[3, 0].id = 7);
        Begin(board).CollectEnergy(30, board[0, 0].Transform);
        var lamp = board.Chip(3, 0)!;
        while (!TestBoard.Field.allChips.Exists(chip => chip.matching)) board.Step();
        // The chip marked as matching is the one about to give way to the rainbow. Swapping the
        // lamp with it at that moment puts the lamp into the chosen cell, and both the lamp and
        // one rainbow have to be there at the end.
        AnimationAssistant.SwapTwoItemNow(lamp, TestBoard.Field.allChips.Find(chip => chip.matching));
        board.Play(2);
        Assert.True(lamp != null && board.CountChips(chip => chip.powerup == Chip.PowerupType.Rainbow) == 1);
    }

    [Fact]
    public void A_flower_keeps_its_cell_when_a_rainbow_makes_bombs()
    {
        using var board = new TestBoard("g g r", colors: 1, change: level =>
        {
            (level[0, 0].bombPower, level[1, 0].bombPower) = (5, 1);
            (level[2, 0].id, level[2, 0].coloredItemTargetColors) = (1001, "0,1,2");
        });
        Begin(board);
        board.Swap(0, 0, Side.Right);
        board.Play(2);
        Assert.True(board.Chip(2, 0) is ColoredItem && board[2, 0].locked);
    }

    [Fact]
    public void No_fruit_lies_behind_a_pumpkin()
    {
        using var board = TestBoard.OfSample("faulty/pumpkin-unmarked");
        board.Settle();
        Assert.Equal(4, board.CountChips(chip => chip.GetAbility<Pumpkin>() != null));
        Assert.Empty(board.Errors);
    }

    [Fact]
    public void Honey_grows_for_each_move_also_for_one_made_while_it_flows()
    {
        using var board = new TestBoard("r g b y p", change: level => level[0, 0].slime = 1);
        Begin(board);
        // The first move is followed by only 0.6 of play, so the second comes while the honey
        // still flows. One patch at the start and one for each move make 3.
        SessionAssistant.MovesCount--;
        board.Play(0.6f);
        Move(board);
        Assert.Equal(3, TestBoard.Field.GetCachedItemsCount(typeof(HoneyAbility)));
    }

    [Fact]
    public void An_ice_bomb_without_a_countdown_bursts_after_the_first_move()
    {
        using var board = new TestBoard("r g", change: level => (level[0, 0].id, level[0, 0].IceBombMoveDelay) = (1011, 0));
        Begin(board);
        Move(board);
        Assert.True(board.Chip(1, 0)!.GetAbility<IceAbility>() != null);
    }

    static TestBoard WithLizard(string picture, Action<FieldData> change)
    {
        var board = new TestBoard(picture, change: level =>
        {
            level.lizardSettings = new ClimberSettings { maxOnField = 1, climberLevelTarget = 1 };
            (level[0, 1].lizardBirth, level[0, 1].lizardColor) = (true, 1);
            // The test's own change runs last, so it can replace the lizard settings made above.
            change(level);
        });
        Begin(board);
        return board;
    }

    /// <summary>Without reshuffles, and with a goal that nobody reaches.</summary>
    static CollectLevelLogic Begin(TestBoard board)
    {
        board.Level.goal1 = new Goal1 { colorId = 18, count = 1 };
        return board.StartAtRest();
    }

    static void Move(TestBoard board)
    {
        // The lower count is what the game takes for a move; the board then has to come to rest.
        SessionAssistant.MovesCount--;
        Assert.True(board.Settle());
    }
}
