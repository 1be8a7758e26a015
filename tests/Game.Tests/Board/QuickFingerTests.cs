/*
 * Plays many wild boards with hasty taps and drags and checks that each move paid for sets
 * something going. For every seed a board is drawn and started, MoveWatch is added to its session,
 * and PlayQuickly does the tapping. The watch counts the moves taken in a frame and, late in the
 * same frame, how many of the pieces it noted in the frame before have begun to go. Its faults and
 * moves are read after the play, while the board still exists.
 */
using System.Linq;
using Match3Engine;
using Xunit;
using static Brisvale.Game.Tests.WildBoard;

namespace Brisvale.Game.Tests;

/// <summary>Clicks and drags into blasts, falls and cascades: each move that is taken has an effect.</summary>
public sealed class QuickFingerTests
{
    /// <summary>A few by default; WILD_BOARDS=2000 is the long run.</summary>
    static readonly int Boards = int.Parse(Environment.GetEnvironmentVariable("WILD_BOARDS") ?? "40");

    [Fact]
    public void No_move_is_taken_for_nothing()
    {
        var moves = 0;
        for (var seed = 1; seed <= Boards; seed++)
        {
            // One seed decides the drawing, the scattered pieces and the taps, so a board that
            // fails can be played again by its number.
            using var board = new TestBoard(Draw(seed), seed, colors: 4, change: level => Scatter(level, seed));
            board.Start();
            var watch = TestBoard.Session.Host.Add<MoveWatch>();
            PlayQuickly(board, seed);
            Assert.True(watch.Faults.Count == 0, $"board {seed}: {string.Join("\n", watch.Faults)}\n{board.Picture()}");
            moves += watch.Moves;
        }

        // Guards against a test that passes because hardly any tap was taken as a move.
        Assert.True(moves > 5 * Boards, $"only {moves} moves");
    }

    /// <summary>Several taps and drags around one cell, faster than anything there can end; then some rest.</summary>
    static void PlayQuickly(TestBoard board, int seed)
    {
        // Far more moves than the 40 rounds below can use, so the game doesn't run out of them.
        SessionAssistant.MovesCount = 10_000;
        var luck = new RandSource(seed);
        for (var i = 0; i < 40; i++)
        {
            AddSpecial(luck.Int(0, 8));
            var specials = TestBoard.Field.allSlots.FindAll(x => x.GetChip() is { powerup: not Chip.PowerupType.None });
            // If there are special pieces, three rounds in four go to one of them; the others take
            // any cell.
            var cells = specials.Count > 0 && luck.Int(0, 4) > 0 ? specials : TestBoard.Field.allSlots;
            var cell = cells[luck.Int(0, cells.Count)];
            for (var times = luck.Int(2, 7); times > 0; times--)
            {
                var side = Utils.straightSides[luck.Int(0, 4)];
                var (dx, dy) = (Utils.SideOffsetX(side), Utils.SideOffsetY(side));
                // One in six drags away from the cell, one drags from its neighbour towards it,
                // and the rest tap. Without a neighbour on that side the second way becomes a tap
                // as well. Only 0 to 3 frames pass before the next one.
                var way = luck.Int(0, 6);
                if (way == 0) board.Drag(cell.x, cell.y, dx, dy);
                else if (way == 1 && cell[side] is { } beside) board.Drag(beside.x, beside.y, -dx, -dy);
                else board.Tap(cell.x, cell.y);
                for (var frames = luck.Int(0, 4); frames > 0; frames--) board.Step();
            }

            for (var frames = luck.Int(0, 90); frames > 0; frames--) board.Step();
        }
    }

    /// <summary>
    /// Takes 0 to 7. The remainder turns 4 and 5 into 0 and 1 again, so those two powers come twice
    /// as often as 2 and 3.
    /// </summary>
    static void AddSpecial(int kind)
    {
        if (kind < 6) TestBoard.Field.ReplaceRandomChipToPowerup(kind % 4, simple: true);
        else if (kind == 6) TestBoard.Field.ReplaceRandomChipToRainbow();
        else TestBoard.Field.ReplaceRandomChipToSwapRocket();
    }

    /// <summary>In the frame that takes a move, a piece that was being swapped, or a special one, begins to go.</summary>
    sealed class MoveWatch : Behaviour
    {
        readonly List<Chip> touched = [];
        int taken;

        public int Moves { get; private set; }

        public List<string> Faults { get; } = [];

        protected override void OnCreate() => SessionAssistant.OnMovesCountWasChanged += Count;

        /// <summary>
        /// The event is static and outlives the board, so the watch has to leave it, or it would be
        /// called for the moves of later boards.
        /// </summary>
        protected override void OnDestroy() => SessionAssistant.OnMovesCountWasChanged -= Count;

        protected override void OnLateTick()
        {
            // The list still holds the pieces noted at the end of the last frame, so it must be
            // counted before it is filled anew. With two moves taken and one piece going, a fault
            // is noted.
            var going = touched.Count(IsGoing);
            if (going < taken) Faults.Add($"frame {Clock.Frame}: {taken} moves, but {going} pieces go");
            Moves += taken;
            taken = 0;
            touched.Clear();
            // Pieces that are already going are left out, so that an old blast can't account for a
            // move of the next frame.
            foreach (var slot in FieldAssistant.main.allSlots)
                if (slot.GetChip() is { } chip && (chip.swappingAnim || chip.powerup != Chip.PowerupType.None) && !IsGoing(chip))
                    touched.Add(chip);
        }

        /// <summary>
        /// A destroyed chip equals null and counts as going, so that test has to come before its
        /// fields are read.
        /// </summary>
        static bool IsGoing(Chip chip) => chip == null || chip.destroing || chip.matching || chip.collapseToPowerup || chip.parentSlot == null;

        void Count() => taken++;
    }
}
