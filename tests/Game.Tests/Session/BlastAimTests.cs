/*
 * Sets off blasts on a full board while other chips are falling, and checks which of the chips
 * lying there at that moment are gone afterwards. Blasts pairs each name with a function that
 * prepares the pieces and returns the action that sets them off, and with the cells that must be
 * cleared. The first test runs each entry at three frame rates; the second breaks off a blast in
 * each way listed in Ends and checks that no slot stays held. Offsets count from the middle, and y
 * grows upwards. AboveDragged must stay declared before Blasts, since static fields are
 * initialised in the order of the text.
 */
using System.Linq;
using Core.InputModule.Handlers;
using Match3Engine;
using Match3Engine.Explosions;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Whatever falls meanwhile, a blast takes the pieces that lay in its cells when it went off, on a slow machine, too.</summary>
public sealed class BlastAimTests
{
    const int Size = 11;

    /// <summary>Where it strikes.</summary>
    const int Middle = 5;

    /// <summary>Three chips of this row go in the same moment, and those above want to fall.</summary>
    const int Gap = 1;

    /// <summary>What lies there falls into the row that two bombs clear.</summary>
    static readonly (int X, int Y) AboveDragged = (-1, 1);

    /// <summary>What each of them does at the middle, and which cells it clears, as offsets from there; none where chance draws them.</summary>
    static readonly Dictionary<string, (Func<TestBoard, Action> Prepare, IEnumerable<(int X, int Y)>? Cells)> Blasts = new()
    {
        ["bomb 0"] = (board => Bomb(board, 0).DestroyChip, Disc(0)),
        ["bomb 1"] = (board => Bomb(board, 1).DestroyChip, Disc(1)),
        ["bomb 2"] = (board => Bomb(board, 2).DestroyChip, Disc(2)),
        ["bomb 3"] = (board => Bomb(board, 3).DestroyChip, Disc(3)),
        ["bomb that lights another"] = (Chain, [.. Disc(1), .. Disc(1).Select(cell => (cell.X + 2, cell.Y))]),
        ["bomb that leaves a row below"] = (board => MovedBomb(board, Side.Top), [.. Disc(0), (-1, -1), (1, -1)]),
        // One more falls into the gap beside it.
        ["bomb that leaves a row above"] = (board => MovedBomb(board, Side.Bottom), [.. Disc(0), (-1, 1), (1, 1), (0, 2)]),
        ["two bombs 0 0"] = (board => TwoBombs(board, 0, 0), [.. Match3Engine.Constants.GetExplosion(0, 0, 1)!.Shape, AboveDragged]),
        ["two bombs 1 1"] = (board => TwoBombs(board, 1, 1), Match3Engine.Constants.GetExplosion(1, 1, 1)!.Shape),
        ["two bombs 2 0"] = (board => TwoBombs(board, 2, 0), Match3Engine.Constants.GetExplosion(2, 0, 1)!.Shape),
        ["end of a mower"] = (board => () => board[Middle, Middle].Run(new CrossExplosion(1).Do(board[Middle, Middle])), Disc(1)),
        ["end of a rocket"] = (board => () => board[Middle, Middle].Run(new MapExplosionInstruction(2).Do(board[Middle, Middle])), Disc(2)),
        ["rocket"] = (Rocket,
            [.. Enumerable.Range(0, Size - Middle).Select(x => (x, 0)), .. Disc(1).Select(cell => (cell.X + Size - 1 - Middle, cell.Y))]),
        ["rainbow"] = (board => Rainbow(board, 0, Chip.PowerupType.None),
            [(0, 0), .. Cells.Where(cell => ColorOf(cell) == 0).Select(cell => (cell.X - Middle, cell.Y - Middle))]),
        ["rainbow with a bomb"] = (board => Rainbow(board, (int)Match3Engine.Constants.ChipType.Bomb_R0, Chip.PowerupType.Bomb), null),
        ["hammer"] = (board => () => HammerBoosterHandlerVisitor.GetInstance().OnClick(board[Middle, Middle]), [(0, 0)]),
    };

    /// <summary>What can come between a blast and its end.</summary>
    static readonly Dictionary<string, Action<TestBoard, Chip>> Ends = new()
    {
        ["the bomb goes"] = (_, bomb) => EngineObject.Destroy(bomb.Host),
        ["another piece takes its cell"] = (board, _) =>
            board[Middle, Middle].Replace(TestBoard.Field.GetNewSimpleChip(0, 0, default, 1, 0, 0, dontSet: true)),
        ["the level is over"] = (_, _) => TestBoard.Session.EndSession(),
        ["the level begins anew"] = (board, _) => board.Build(),
        ["the session is reset"] = (board, _) =>
        {
            // The reset comes before the build, so that the new board belongs to the new session;
            // the test goes on to play and read that board.
            SessionAssistant.Reset();
            board.Build();
        },
    };

    /// <summary>
    /// Only the names go to xunit, and the test looks up the delegates by name, so a new entry in
    /// Blasts becomes a test case by itself.
    /// </summary>
    public static TheoryData<string> Names => [.. Blasts.Keys];

    public static TheoryData<string> EndNames => [.. Ends.Keys];

    /// <summary>
    /// Being a property, it is computed on each use, so the initialiser of Blasts can read it
    /// although it stands further down.
    /// </summary>
    static IEnumerable<(int X, int Y)> Cells => from x in Enumerable.Range(0, Size) from y in Enumerable.Range(0, Size) select (x, y);

    [Theory]
    [MemberData(nameof(Names))]
    public void A_blast_takes_what_it_has_shown(string name)
    {
        var (prepare, cells) = Blasts[name];
        var gap = Enumerable.Range(Middle - 1, 3).Select(x => (x, Gap));
        // The three gap cells go in every case, so they join the shape, and Union drops
        // duplicates. Offsets may leave the board: the disc at the end of the rocket's way has its
        // centre at x = 10, and its cells at x = 11 and beyond are cut off. Order sorts by x and
        // then y, as it does for the cells found below.
        var expected = cells?.Select(cell => (x: cell.X + Middle, y: cell.Y + Middle)).Where(IsOnBoard).Union(gap).Order().ToList();
        foreach (var frames in new[] { 60, 20, 7 })
        {
            using var board = Full();
            var act = prepare(board);
            Assert.True(board.Settle());
            board.NextStep();
            // All three go in one moment, so the columns above them begin to fall just as the
            // blast goes off.
            foreach (var (x, y) in gap) board[x, y].ProcessMatch(near: true, destroyChip: true, ignoreFrame: true);
            // Remembers the chips themselves and not only the cells, so a chip that falls
            // elsewhere still counts for the cell it lay in when the blast began.
            var before = TestBoard.Field.allSlots.ConvertAll(slot => (slot.x, slot.y, Chip: slot.GetChip()));
            act();
            // This is 12 seconds of play at any rate: 720 steps at 60 frames, 240 at 20 and 84 at
            // 7, where one step lasts about 0.14 seconds.
            for (var i = 0; i < 12 * frames; i++) board.Pass(1f / frames);
            // A chip destroyed since then compares equal to null, though the list still has its
            // reference.
            var gone = before.Where(cell => cell.Chip == null).Select(cell => (cell.x, cell.y)).Order().ToList();
            // Where chance draws the cells, the run at 60 frames sets what is expected, and the
            // slower runs must clear the same cells.
            expected ??= gone;
            Assert.True(expected.SequenceEqual(gone), $"{name}, {frames} frames a second\n{Draw(expected)}\n\n{Draw(gone)}");
            Assert.DoesNotContain(TestBoard.Field.allSlots, slot => slot.IsHeld);
            Assert.Empty(board.Errors);
        }
    }

    [Theory]
    [MemberData(nameof(EndNames))]
    public void Nothing_is_held_when_a_blast_ends_oddly(string name)
    {
        foreach (var radius in new[] { 0, 3 })
        {
            using var board = Full();
            var bomb = Bomb(board, radius);
            Assert.True(board.Settle());
            board.NextStep();
            bomb.DestroyChip();
            // The hammer in the corner holds a second cell, far from the bomb, so that two holds
            // are open when the end comes.
            HammerBoosterHandlerVisitor.GetInstance().OnClick(board[0, 0]);
            board.Play(0.1f);
            // Proves that the blast is still under way; otherwise the checks below would pass
            // without testing anything. The cell above the middle lies in the disc of radius 0
            // too, so it serves both radii.
            Assert.True(board[0, 0].IsHeld && board[Middle, Middle + 1].IsHeld);
            Ends[name](board, bomb);
            board.Play(3);
            Assert.DoesNotContain(TestBoard.Field.allSlots, slot => slot.IsHeld);
            Assert.Equal("", TestBoard.Session.Busy);
            Assert.Empty(board.Errors);
        }
    }

    /// <summary>
    /// Neighbours in a row differ by 1 and in a column by 4, modulo 6, so no three in line are
    /// alike. The middle gets (5 + 20) % 6 = 1, which is why the rainbow that strikes colour 0
    /// lists its own cell separately.
    /// </summary>
    static int ColorOf((int X, int Y) cell) => (cell.X + 4 * cell.Y) % 6;

    static bool IsOnBoard((int X, int Y) cell) => cell is { X: >= 0 and < Size, Y: >= 0 and < Size };

    /// <summary>
    /// Begins with y = 10 and ends with y = 0, so the picture stands upright like the text from
    /// which Full builds the board.
    /// </summary>
    static string Draw(IEnumerable<(int X, int Y)> cells) => string.Join('\n',
        Enumerable.Range(1, Size).Select(y => string.Join(' ', Enumerable.Range(0, Size).Select(x => cells.Contains((x, Size - y)) ? 'X' : '.'))));

    /// <summary>Nothing matches by itself, and nothing drops in.</summary>
    static TestBoard Full()
    {
        var rows = Enumerable.Range(1, Size).Select(y => string.Join(' ', Enumerable.Range(0, Size).Select(x => "rgbypo"[ColorOf((x, Size - y))])));
        var board = new TestBoard(string.Join('\n', rows));
        board.StartAtRest().MovesCount = 10;
        // Comes after the board has come to rest, so that what vanishes later is the work of the
        // test and its blast.
        TestBoard.Session.StopAll();
        return board;
    }

    /// <summary>
    /// Takes the shape from the engine's own map, so the tests here check that a blast keeps to the
    /// map, not that the map is right.
    /// </summary>
    static IEnumerable<(int X, int Y)> Disc(int radius) => Match3Engine.Constants.GetExplosionMap(radius);

    /// <summary>
    /// The bomb is placed during preparation; callers return its DestroyChip as a method group,
    /// which is bound to this chip but runs only when the test calls it.
    /// </summary>
    static Chip Bomb(TestBoard _, int radius, int x = Middle) => TestBoard.Field.AddPowerup(x, Middle, radius, 0, 0);

    static Action Chain(TestBoard board)
    {
        // The second bomb stands two cells to the right, at squared distance 4. A blast of radius
        // 1 reaches 5 and lights it, whereas radius 0 reaches only 1.
        Bomb(board, 1, Middle + 2);
        return Bomb(board, 1).DestroyChip;
    }

    /// <summary>The dragged one comes from the left.</summary>
    static Action TwoBombs(TestBoard board, int a, int b)
    {
        Chip dragged = Bomb(board, a, Middle - 1), other = Bomb(board, b);
        return () => BoostManager.MixPowerups(dragged, other);
    }

    /// <summary>The chip that makes room for it at the middle makes a row where it was.</summary>
    static Action MovedBomb(TestBoard board, Side side)
    {
        // The bomb starts one cell short of the middle, at y = 4 when it moves up and at 6 when it
        // moves down.
        var start = Middle - Utils.SideOffsetY(side);
        TestBoard.Field.AddPowerup(Middle, start, 0, 0, 0);
        foreach (var (x, y) in new[] { (Middle - 1, start), (Middle + 1, start), (Middle, Middle) })
        {
            board.Remove(x, y);
            // The id 10 lies outside the 0 to 5 of the board, so these three match only each
            // other, once the swap brings the one from the middle between the other two.
            TestBoard.Field.GetNewSimpleChip(x, y, board[x, y].Transform.Position, 10, 0, 0, dontSet: false);
        }

        return () => board.Swap(Middle, start, side);
    }

    static Action Rainbow(TestBoard board, int id, Chip.PowerupType partner)
    {
        board.Remove(Middle, Middle);
        var rainbow = TestBoard.Field.GetNewRainbow(Middle, Middle, board[Middle, Middle].Transform.Position, false, 0, 0);
        // Calls the rainbow directly with the colour and the partner, so no swap is needed and the
        // rainbow strikes from the middle.
        return () => rainbow.Host.Get<Rainbow>()!.ActivateForChips(id, partner);
    }

    static Action Rocket(TestBoard board)
    {
        board.Remove(Middle, Middle);
        var rocket = (SwapRocket)TestBoard.Field.GetNewSwapRocket(Middle, Middle, board[Middle, Middle].Transform.Position);
        return () => rocket.Activate(Side.Right);
    }
}
