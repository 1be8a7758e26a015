/*
 * Draws small boards as text, lets the falling run and compares the picture, the chip counts or a
 * trace of every frame checked. Each test owns one TestBoard at a time: Step runs one frame, Play
 * a span of seconds, and Settle runs until the board rests and tells whether it got there. The
 * first row of a drawing is the top of the board, while y counts from the bottom, so in a column
 * of four the top cell is y 3. Session and Field are reached through static members, so a board is
 * disposed before the next one is made. The seeded comparison goes through the helper Play, which
 * returns one trace for each round of removals.
 */
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class FallingTests
{
    /// <summary>
    /// Name of the way, board before, board after. Walls are marked in the first drawing only,
    /// because Picture leaves them out: "r_" stays where it is and is read back as "r". In the last
    /// case y falls two cells to the bottom first, and then r slips past g into the cell above y.
    /// </summary>
    public static TheoryData<string, string, string> Falls => new()
    {
        { "straight down, each onto the next", "r  / g / . / .", ". / . / r / g" },
        { "through gaps, never into them", "r / ~ / ~ / .", ". / ~ / ~ / r" },
        { "not through a gap that ends in nothing", "r / ~ / #", "r / ~ / #" },
        { "not through a wall", "r_ / .", "r / ." },
        { "sideways under water, when the way down is closed", "r w / g . / b .", ". w / g . / b r" },
        { "sideways beside a hole", "r # / g .", ". # / g r" },
        { "not sideways through the corner of two walls", "r| w / g| .", "r w / g ." },
        { "sideways once the column beside has run dry", "r y / g . / b .", ". . / g r / b y" },
    };

    [Theory, MemberData(nameof(Falls))]
    public void Chips_fall(string way, string before, string after)
    {
        using var board = new TestBoard(before.Replace('/', '\n'));
        Assert.True(board.Settle(), way);
        // The drawing of the start may keep blanks around its row breaks, but the picture is
        // compared letter by letter, so here the blanks go together with the slash.
        Assert.Equal(after.Replace(" / ", "\n"), board.Picture());
    }

    [Fact]
    public void A_chip_belongs_to_its_new_cell_before_it_gets_there()
    {
        using var board = new TestBoard("r \n . \n . \n .");
        board.Settle();
        var chip = board.Chip(0, 0)!;
        // The chip already belongs to the bottom cell; only its position is put back to the top.
        // One step is enough for it to count as falling again: it holds gravity at 1 and can't
        // match, though the cell still names it as its chip.
        chip.Transform.Position = board[0, 3].Transform.Position;
        board.Step();
        Assert.Equal(1, TestBoard.Session.gravity.Value);
        Assert.False(chip.IsMatcheble());
        Assert.Same(chip, board.Chip(0, 0));
        Assert.True(board.Settle());
        Assert.Equal(board[0, 0].Transform.Position, chip.Transform.Position);
        Assert.Equal(0, TestBoard.Session.gravity.Value);
    }

    [Fact]
    public void A_birthplace_fills_its_column_with_a_chip_every_tenth_of_a_second_at_most()
    {
        using var board = new TestBoard(".+ \n . \n . \n .");
        board.Play(0.35f);
        // At one chip every 0.1 s, births at 0, 0.1, 0.2 and 0.3 s make four at most within 0.35
        // s. The lower bound shows that the column doesn't wait for one chip to land before the
        // next is born.
        Assert.InRange(board.CountChips(), 2, 4);
        Assert.True(board.Settle());
        Assert.Equal(4, board.CountChips());
        Assert.Empty(board.Errors);
    }

    [Fact]
    public void A_new_chip_shows_below_the_edge_of_the_board_until_it_lies_there()
    {
        using var board = new TestBoard("r+\ng");
        Assert.True(board.Settle());
        board.Remove(0, 1);
        while (board.Chip(0, 1) == null) board.Step();
        // The loop above stops in the first frame in which the upper cell owns a new chip, so the
        // chip is still on its way and its picture is still cut off.
        var picture = board.Chip(0, 1)!.Host.Find<SpriteView>()!;
        // The ceiling is half a cell above the middle of the top cell, which is the upper edge of
        // the board. Once the chip lies still it is infinite, so nothing is cut off any more.
        Assert.Equal(board[0, 1].Transform.Position.Y + 0.5f, picture.Ceiling);
        Assert.True(board.Settle());
        Assert.Equal(float.PositiveInfinity, picture.Ceiling);
    }

    [Fact]
    public void A_column_that_still_gets_new_chips_is_left_to_them()
    {
        using var board = new TestBoard("""
            t .+
            t .
            t .
            t .
            """);
        Assert.True(board.Settle());
        // The chips drawn as t have id 10. All four must stay in their column, though free cells
        // open beside them while the birthplace is still at work.
        Assert.All([0, 1, 2, 3], y => Assert.Equal(10, board.Chip(0, y)!.id));
        Assert.All([0, 1, 2, 3], y => Assert.NotEqual(10, board.Chip(1, y)!.id));
    }

    [Fact]
    public void A_column_capped_above_is_filled_from_its_neighbours()
    {
        using var board = new TestBoard("""
            ?+ ?+ w  ?+ ?+
            ?  ?  .  ?  ?
            ?  ?  .  ?  ?
            ?  ?  .  ?  ?
            """);
        Assert.True(board.Settle());
        // Five columns of four cells make 20, less the one of water. Nothing can be born below the
        // water, so the three cells there are filled only by chips that come sideways.
        Assert.Equal(19, board.CountChips());
    }

    /// <summary>In the frame of the tap the old cells are still there, and their generators would fill the new ones.</summary>
    [Fact]
    public void A_board_built_anew_by_a_tap_has_its_own_chips_only()
    {
        using var board = new TestBoard("?+ ?+ ?+ \n ? ? ? \n ? ? ?");
        board.Play(0.05f);
        // The rebuild has to hit a board in motion; a nonzero gravity proves that chips still fall
        // at this moment.
        Assert.NotEqual(0, TestBoard.Session.gravity.Value);
        // Empties the top row, where the birthplaces are, so that the old generators have
        // something to fill. A cell may have no chip yet, hence orNone.
        for (var x = 0; x < 3; x++) board.Remove(x, 2, orNone: true);
        var button = new SceneObject("button").Add<Restart>();
        button.Host.Add<HitArea>().Size = new Vector3(100);
        TestBoard.Camera.TakesPointer = true;
        var oldCell = board[1, 1];
        // Build runs inside the pointer event, in the middle of a frame, and not between two steps
        // as elsewhere.
        button.Call = board.Build;
        board.Tap(1, 1);
        // The variable still holds the object, but a destroyed engine object compares equal to
        // null. This shows that the old cells have gone.
        Assert.True(oldCell == null);
        EngineObject.Destroy(button.Host);
        Assert.True(board.Settle());
        Assert.Equal(9, board.CountChips());
        // Counts the list of the field as well as the cells, so a chip left over from the old
        // board would show even if no cell held it.
        Assert.Equal(9, TestBoard.Field.allChips.Count);
        board.Remove(1, 0);
        Assert.True(board.Settle());
        Assert.Equal(9, board.CountChips());
    }

    /// <summary>Chips vanish all over the board while others still fall.</summary>
    [Fact]
    public void Whoever_sleeps_changes_nothing_and_a_seeded_game_repeats_exactly()
    {
        // The run without sleep is the measure. The other two must give the same list, trace by
        // trace, so one chip that wakes a frame late fails the test.
        var awake = Play(sleepless: true, late: false);
        Assert.Equal(awake, Play(sleepless: false, late: false));
        Assert.Equal(awake, Play(sleepless: false, late: true));
    }

    [Fact]
    public void A_resting_board_allocates_nothing()
    {
        using var board = new TestBoard("""
            ?+ ?+ ?+ ?+ ?+
            ?  ?  ?  ?  ?
            ?  ?  ?  ?  ?
            ?  ?  ?  ?  ?
            """);
        board.Start().MovesCount = 10;
        Assert.True(board.Settle());
        board.Play(1);
        // The second of play before this lets everything that is made once be made, so that only
        // the running costs of a resting board are measured. The counter covers this thread and
        // doesn't go down when memory is collected.
        var before = GC.GetAllocatedBytesForCurrentThread();
        board.Play(2);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    static List<string> Play(bool sleepless, bool late)
    {
        using var board = new TestBoard("""
            ?+ ?+ #  ?+ ?+ ?+ ?+
            ?  ?  .  ?  w  ?  ?
            ?  ~  .  ?  .  ?| ?
            ?  ?  ?  #  .  ?  ?
            ?  ?  ?  ?  ?  ?_ ?
            ?  ?  ?  ?  ?  ?  ?
            """, seed: 5, sleepless: sleepless);
        // The late run has a board settle and a long time pass before the real one is built. What
        // follows may then not depend on how long the game has been running.
        if (late)
        {
            board.Settle();
            board.Pass(300_000);
            board.Build();
        }

        // The seed is set right before the build, after everything that may have drawn numbers, so
        // that all runs draw the same ones from here on.
        Rand.Seed = 12;
        board.Build();
        var traces = new List<string>();
        for (var i = 0; i < 150; i++)
        {
            // The board is 7 wide and 6 high, and the two steps reach each cell once in 42 rounds.
            // Between removals 0 to 36 frames pass: round 5 takes cell 4,5 and then runs 15
            // frames, so chips vanish both in motion and at rest.
            board.Remove(i * 5 % 7, i * 7 % 6, orNone: true);
            for (var frame = 0; frame < i % 13 * 3; frame++) board.Step();
            traces.Add(board.Trace());
        }

        Assert.True(board.Settle());
        traces.Add(board.Trace());
        return traces;
    }

    /// <summary>
    /// Runs Call from within a pointer event. Call must be set before the tap, as it is used
    /// without a check.
    /// </summary>
    sealed class Restart : Behaviour
    {
        public Action? Call;

        protected override void OnPointerDown(PointerEvent e) => Call!();
    }
}
