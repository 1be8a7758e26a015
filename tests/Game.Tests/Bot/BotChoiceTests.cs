/*
 * Feeds the bot's move finders and scorers with small boards drawn as text, then compares the
 * moves found or the points added with numbers that can be worked out by hand. Each test makes its
 * TestBoard first, because Make hangs a new Bot on the session of that board. Cells count from the
 * left and from the bottom row up, while the rows of the level data in the change callbacks count
 * from the top. A move from FindMoves may already carry points, so those tests compare the
 * difference.
 */
using System.Linq;
using Match3Engine;
using Xunit;
using Move = Match3Engine.SessionAssistant.Move;

namespace Brisvale.Game.Tests;

/// <summary>What the auto-player thinks of its moves.</summary>
public sealed class BotChoiceTests
{
    [Fact]
    public void The_last_one_of_the_best_moves_is_made()
    {
        // Indexes 1 and 2 tie at 9, so the choice must fall on index 2. Since the values are
        // equal, only a comparison of references can tell the two apart.
        Move[] moves = [new() { potencial = 5 }, new() { potencial = 9 }, new() { potencial = 9 }, new() { potencial = 2 }];
        // The chips play no part in the choice, but Make needs the session of a living board.
        using var board = new TestBoard("r g");
        Assert.Same(moves[2], Make().FindBestMove([.. moves]));
        Assert.Same(moves[3], Make().FindBestMove([moves[3]]));
    }

    [Fact]
    public void A_bomb_can_be_set_off_or_swapped_but_not_through_a_wall()
    {
        using var board = new TestBoard("""
            r g b y p
            g b y p r
            b y r| g b
            y p g b y
            p r b y p
            """);
        FieldAssistant.main.AddPowerup(2, 2, 0, 0, 0);
        board.Settle();
        // The wall stands on the right side of (2, 2), so (3, 2) must be missing from the targets.
        // The order of the list is checked as well.
        var moves = Make().FindBombMoves();
        // In its cell, up, down and to the left.
        Assert.Equal([(2, 2), (2, 3), (2, 1), (1, 2)], moves.Select(x => (x.toX, x.toY)));
        Assert.All(moves, x => Assert.Equal(5, x.potencial));
    }

    [Fact]
    public void A_rainbow_counts_the_chips_of_its_neighbours_colour_and_leaves_lamps_alone()
    {
        using var board = new TestBoard("""
            r g r
            g b y
            r y r
            """);
        FieldAssistant.main.GetNewRainbow(1, 1, Vector3.Zero, false, 0, 0);
        // The green chip leaves (0, 1) before the lamp takes its cell. That leaves one green, at
        // (1, 2), and two yellows, at (1, 0) and (2, 1), which are just the expected points; no
        // move leads left onto the lamp.
        board.Remove(0, 1);
        FieldAssistant.main.GetNewLamp(0, 1, Vector3.Zero, 0);
        board.Settle();
        var moves = Make().FindRainbowMoves();
        Assert.Equal([(1, 2, 1), (1, 0, 2), (2, 1, 2)], moves.Select(x => (x.toX, x.toY, x.potencial)));
    }

    [Theory]
    [InlineData(0, 3 * 9)] // the colour of the match
    [InlineData(1, 0)]
    [InlineData(8, 0)] // lamps and caps have terms of their own
    [InlineData(15, 0)]
    public void A_match_is_worth_the_goals_that_it_serves(int goal, int worth)
    {
        using var board = new TestBoard("""
            r r g r
            g b y b
            """);
        board.Settle();
        // Moving the red chip at (3, 1) one cell to the left is the one swap that lines up three,
        // so Single also fails if the drawing is changed carelessly.
        var move = TestBoard.Session.FindMoves().Single();
        var before = move.potencial;
        Make().CalcMovesPotencialForChipsCollect([move], goal, 0);
        Assert.Equal(worth, move.potencial - before);
    }

    [Fact]
    public void Boxes_count_in_the_match_and_right_beside_it()
    {
        // The two boxes in row 0 lie over the first two reds of the match, and the one at (4, 2)
        // is in the bottom right corner, out of its reach.
        using var board = new TestBoard("""
            b y b y b
            r r g r o
            g b y b o
            """, change: level =>
        {
            // Above the match, at its end, and one that it doesn't touch.
            foreach (var (x, row) in new[] { (0, 0), (1, 0), (4, 2) }) (level[x, row].box, level[x, row].boxLevel) = ("BOX_EMPTY", 1);
        });
        board.Settle();
        // Chips of other colours may have moves here too, so the red match is picked by its id.
        var move = TestBoard.Session.FindMoves().Single(x => x.solution!.id == 0);
        var before = move.potencial;
        Make().CalcMovesPotencialForSimpleBlockDestroy([move], null, 3);
        Assert.Equal(2 * 3, move.potencial - before);
    }

    [Fact]
    public void A_match_that_catches_a_lizard_is_worth_more()
    {
        using var board = new TestBoard("""
            r r g r
            g b y b
            """);
        // With this red chip gone two are left in the row, so the single match that FindMoves
        // returns needs the lizard as its third piece.
        board.Remove(0, 1);
        FieldAssistant.main.GetNewLizard(0, 1, Vector3.Zero, 0);
        board.Settle();
        var move = TestBoard.Session.FindMoves().Single();
        var before = move.potencial;
        Make().CalcMovesPotencialForLizardFalling([move], 1);
        Assert.Equal(9, move.potencial - before);
    }

    [Fact]
    public void Clearing_the_column_below_a_lizard_counts_most()
    {
        using var board = new TestBoard("""
            r g b
            b y g
            g r y
            y b r
            """);
        board.Remove(0, 3);
        FieldAssistant.main.GetNewLizard(0, 3, Vector3.Zero, 0);
        // These moves are made by hand to control which cells they clear: three in the lizard's
        // column (27), one of that column in a horizontal match (3), none of it (0), and a bomb
        // that covers the lizard's own cell and the one below (18).
        Move[] moves =
        [
            new() { solution = new SessionAssistant.Solution { x = 0, y = 0, v = true, posV = 2 } },
            new() { solution = new SessionAssistant.Solution { x = 1, y = 0, h = true, negH = 1, posH = 1 } },
            new() { solution = new SessionAssistant.Solution { x = 2, y = 0, v = true, posV = 2 } },
            new() { solution = new SessionAssistant.BombSolution { slots = [board[0, 3], board[0, 2], board[1, 2]] } },
        ];
        Make().CalcMovesPotencialForLizardCollect([.. moves], 3);
        Assert.Equal([27, 3, 0, 18], moves.Select(x => x.potencial));
    }

    [Fact]
    public void A_lamp_steps_aside_to_where_it_can_fall()
    {
        using var board = new TestBoard("""
            r g b
            b y g
            """, change: level => (level[0, 1].box, level[0, 1].boxLevel) = ("BOX_EMPTY", 1));
        board.Remove(0, 1);
        FieldAssistant.main.GetNewLamp(0, 1, Vector3.Zero, 0);
        board.Settle();
        // The lamp stands at (0, 1) over a box. Going to column 1 takes it off the box and earns
        // 500; the swap of columns 1 and 2 doesn't move the lamp and earns nothing.
        Move Aside(int from, int to) => new() { fromX = from, toX = to, fromY = 1, toY = 1, solution = new SessionAssistant.Solution { x = to, y = 1 } };
        Move[] moves = [Aside(0, 1), Aside(1, 2)];
        Make().CalcMovesPotencialForLampCollect([.. moves], 3);
        Assert.Equal([500, 0], moves.Select(x => x.potencial));
    }

    [Theory]
    [InlineData(2, 500)]
    [InlineData(0, -500)]
    public void A_lamp_is_steered_towards_the_basket(int to, int worth)
    {
        using var board = new TestBoard("""
            r g b y
            b y g r
            """, change: level => (level[1, 0].tile, level[3, 1].collector) = (7, true));
        board.Settle();
        // Both moves start in column 1 and the collector is in column 3. Going to column 2 cuts
        // the distance from two to one, going to column 0 stretches it to three, and the sign of
        // the points follows.
        var move = new Move { fromX = 1, toX = to, fromY = 1, toY = 1, solution = new SessionAssistant.Solution { x = 3, y = 1 } };
        Make().CalcMovesPotencialForLampCollect([move], 0);
        Assert.Equal(worth, move.potencial);
    }

    /// <summary>
    /// The piece lies right under the first red of the match. A piece that this one match finishes
    /// brings 27, one of another colour or with a hit to spare brings nothing, and a harmful one
    /// costs 9.
    /// </summary>
    [Theory]
    [InlineData(1007, -1, 1, 27)] // a snowflake
    [InlineData(1008, 0, 1, 27)] // a ball of the match's colour
    [InlineData(1008, 1, 1, 0)]
    [InlineData(1012, -1, 1, 27)] // a heart without its stone
    [InlineData(1012, -1, 2, 0)]
    [InlineData(1003, -1, 1, -9)] // an ice mushroom would freeze
    public void A_match_is_worth_the_pieces_that_it_really_hits(int piece, int color, int hits, int worth)
    {
        using var board = new TestBoard("""
            r r g r
            g b y b
            """, change: level => (level[0, 1].tile, level[0, 1].colorBallColor, level[0, 1].hp) = (piece, color, hits));
        board.Settle();
        var move = TestBoard.Session.FindMoves().Single();
        var before = move.potencial;
        Make().CalcMovesPotencialForPieces([move]);
        Assert.Equal(worth, move.potencial - before);
    }

    /// <summary>
    /// A new Bot for every call, so no test inherits settings from another; it fails without a
    /// board, whose session it is added to.
    /// </summary>
    static Match3Engine.Bot Make() => TestBoard.Session.Host.Add<Match3Engine.Bot>();
}
