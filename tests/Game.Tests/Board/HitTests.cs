/*
 * Strikes single cells and chips and checks who hears of it, who goes and who stays. Cover makes a
 * Recorder, an ability that is laid over a cell or a chip, writes down each event it gets and
 * answers with Takes, which decides whether the event ends there. Several rules hold for one frame
 * only, so the places where a test calls Step are part of what it checks. The tests of delayed
 * bombs start routines on the session and let time pass until these land.
 */
using System.Linq;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class HitTests
{
    [Fact]
    public void A_cell_takes_one_match_and_one_match_beside_it_in_each_frame()
    {
        using var board = new TestBoard("t t t \n t t t \n t t t");
        board.Settle();
        board[0, 1].AddAbility(Cover(board, out var left), true);
        board[1, 1].AddAbility(Cover(board, out var middle), true);
        board[1, 0].ProcessMatch(true, true, ignoreFrame: false);
        board[1, 2].ProcessMatch(true, true, ignoreFrame: false);
        // The cells below and above the middle were matched in the same frame, yet the middle
        // hears of one only. The 10 is the id of the chips drawn as t.
        Assert.Equal(["near 10"], middle.Events);
        board[1, 1].ProcessMatch(true, true, ignoreFrame: false);
        board[1, 1].ProcessMatch(true, true, ignoreFrame: false);
        // Its own match is counted apart from the one beside it, so it still gets through, but the
        // second call in this frame doesn't.
        Assert.Equal(["near 10", "match"], middle.Events);
        // With ignoreFrame the limit is passed over, and the same cell takes a further match at
        // once.
        board[1, 1].ProcessMatch(true, true, ignoreFrame: true);
        Assert.Equal(["near 10", "match", "match"], middle.Events);
        Assert.Equal(["near 10"], left.Events);
        // A new frame opens the limits again, so the left cell hears a second time, now from the
        // cell below it.
        board.Step();
        board[0, 0].ProcessMatch(true, true, ignoreFrame: false);
        Assert.Equal(["near 10", "near 10"], left.Events);
    }

    [Fact]
    public void A_chip_locked_against_its_end_stays_and_its_neighbours_hear_nothing()
    {
        using var board = new TestBoard("r g");
        board.Settle();
        board[1, 0].AddAbility(Cover(board, out var beside), true);
        var chip = board.Chip(0, 0)!;
        chip.LockDestroy = true;
        board[0, 0].ProcessMatch(true, true, ignoreFrame: false);
        Assert.False(chip.destroing);
        Assert.Empty(beside.Events);
        chip.LockDestroy = false;
        // The lock is off, and the second match comes in a frame of its own, so the limit of one
        // match in each frame can't be what decides.
        board.Step();
        board[0, 0].ProcessMatch(true, true, ignoreFrame: false);
        Assert.Equal(["near 0"], beside.Events);
        Assert.True(chip.matching && chip.Host.Get<SimpleChip>()!.matching);
        Assert.False(Match3Engine.Extension.SwapExtension.SwapUnlocked(chip));
        board.Play(0.5f);
        // Checks two things: the chip itself is destroyed, which makes it equal to null, and its
        // cell no longer holds it.
        Assert.True(chip == null);
        Assert.Null(board.Chip(0, 0));
    }

    [Fact]
    public void Abilities_lend_their_locks_and_take_events_from_the_top()
    {
        using var board = new TestBoard("r");
        board.Settle();
        var chip = board.Chip(0, 0)!;
        var layer = chip.GetLayer();
        chip.AddAbility(Cover(board, out var lower), true);
        chip.AddAbility(Cover(board, out var upper), true);
        // Each ability is drawn one layer above the one before it, the first one right above the
        // chip.
        Assert.Equal((layer + 1, layer + 2), (lower.GetLayer(), upper.GetLayer()));
        Assert.Same(upper, chip.GetAbility<Recorder>());
        // The event comes to the top ability first. As that one takes it, neither the lower one
        // nor the chip learns of it, which is why the chip is still there further down.
        upper.Takes = true;
        chip.OnExplode();
        Assert.Equal(["explode"], upper.Events);
        Assert.Empty(lower.Events);
        upper._lockSwap = true;
        // This clears only the chip's own lock. The property still reads true, because the ability
        // on top lends its lock until it is removed.
        chip.LockSwap = false;
        Assert.True(chip.LockSwap);
        chip.RemoveAbility(upper);
        Assert.False(chip.LockSwap);
        // The lower ability has the focus while it is on top: when it is added, and again once the
        // upper one has been removed.
        Assert.Equal(["focused", "unfocused", "focused"], lower.Focus);
        Assert.False(chip.destroing);
        lower.Takes = false;
        chip.OnExplode();
        Assert.True(chip.destroing);
    }

    [Fact]
    public void Delayed_bombs_never_share_a_cell_and_look_again_before_they_land()
    {
        using var board = new TestBoard("t t t t t r");
        board.Settle();
        // Leaves five chips that can be replaced for four bombs. All four calls share the list of
        // chosen cells, so a later call can see what is already spoken for.
        board.Chip(5, 0)!.LockReplace = true;
        var cells = new List<Slot>();
        for (var i = 0; i < 4; i++) TestBoard.Session.Run(TestBoard.Field.ReplaceRandomChipToPowerup(1, true, 0.85f, cells));
        Assert.Equal(4, cells.Distinct().Count());
        // One of them can't be replaced any more when its time has come.
        cells[0].locked = true;
        // One second is past the delay of 0.85 s. The first bomb finds its cell locked and goes to
        // the fifth chip instead, so there are still four bombs and the locked cell keeps its t.
        board.Play(1);
        Assert.Equal(4, board.CountChips(chip => chip.powerup == Chip.PowerupType.Bomb));
        Assert.Equal(10, cells[0].GetChip()!.id);
    }

    [Fact]
    public void A_delayed_bomb_forgets_a_board_that_has_gone()
    {
        using var board = new TestBoard("t t t");
        board.Settle();
        TestBoard.Session.Run(TestBoard.Field.ReplaceRandomChipToPowerup(1, true, 0.5f, []));
        // The board is replaced before the 0.5 s are over; the routine outlives it and may not put
        // its bomb on the new one.
        board.Build();
        board.Play(1);
        Assert.Equal(0, board.CountChips(chip => chip.powerup == Chip.PowerupType.Bomb));
    }

    /// <summary>
    /// Gives the same recorder twice, as the result for AddAbility and as the out value that the
    /// test reads later.
    /// </summary>
    static Recorder Cover(TestBoard board, out Recorder made) => made = new SceneObject("cover").Add<Recorder>();

    sealed class Recorder : Ability
    {
        public readonly List<string> Events = [];
        public readonly List<string> Focus = [];
        public bool Takes;

        public override bool OnMatch() => Note("match");

        public override bool OnExplode() => Note("explode");

        public override bool OnMatchNear(int nearId) => Note($"near {nearId}");

        public override void OnFocused() => Focus.Add("focused");

        public override void OnUnfocused() => Focus.Add("unfocused");

        /// <summary>
        /// True ends the event at this ability, false lets it go on to what lies below.
        /// </summary>
        bool Note(string what)
        {
            Events.Add(what);
            return Takes;
        }
    }
}
