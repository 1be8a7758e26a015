/*
 * Plays the board's animations on a 3 by 3 board and checks what they leave behind: sizes, places,
 * session counters and the chips themselves. Each test starts an animation through Animations,
 * lets time pass with board.Play and looks around the moment when something is due. Chips are
 * addressed by column and row with row 0 at the bottom, so Chip(0, 2) is the b of the first text
 * line.
 */
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class AnimationAssistantTests : IDisposable
{
    readonly TestBoard board = new("""
        b g p
        r y g
        r r r
        """);

    static AnimationAssistant Animations => AnimationAssistant.main;

    public void Dispose() => board.Dispose();

    /// <summary>
    /// A fade of 1 second leaves a quarter of the size after 0.75 seconds. The variable still holds
    /// its reference at the end, so chip == null is the engine's own comparison, true for a
    /// destroyed object.
    /// </summary>
    [Fact]
    public void A_chip_that_fades_out_shrinks_evenly_and_is_gone()
    {
        board.Play(0.1f);
        var chip = board.Chip(0, 2)!;
        var size = chip.Transform.LocalScale.X;
        Animations.Run(AnimationAssistant.FadeOut(chip, 1));
        board.Play(0.75f);
        Assert.Equal(size / 4, chip.Transform.LocalScale.X, 0.05f);
        board.Play(0.3f);
        Assert.True(chip == null);
    }

    [Fact]
    public void A_large_match_slides_together_and_leaves_a_bomb()
    {
        board.Play(0.1f);
        Chip[] match = [board.Chip(0, 0)!, board.Chip(1, 0)!, board.Chip(2, 0)!, board.Chip(0, 1)!];
        Animations.CollapseChipsToBomb(1, 1, 0, [.. match], [.. match]);
        // Both counters rise within the call, before a frame has run, and waitChip holds the slot
        // that will get the bomb.
        Assert.Equal((1, 1), (TestBoard.Session.animate.Value, TestBoard.Session.matching.Value));
        Assert.True(board[1, 0].waitChip);

        // The bomb is due between 0.14 and 0.17 seconds; until then animate has to stay at 1.
        board.Play(0.14f);
        Assert.Equal(1, TestBoard.Session.animate.Value);
        board.Play(0.03f);
        Assert.Equal(Chip.PowerupType.Bomb, board.Chip(1, 0)!.powerup);
        Assert.Equal((0, false), (TestBoard.Session.animate.Value, board[1, 0].waitChip));
        board.Play(1);
        foreach (var chip in match) Assert.True(chip == null || chip.IsDestroing);
    }

    [Fact]
    public void A_board_taken_down_during_a_collapse_is_left_alone()
    {
        Animations.CollapseChipsToBomb(1, 1, 0, [board.Chip(0, 0)!], [board.Chip(0, 0)!]);
        board.Play(0.12f);
        // Rebuilding at 0.12 seconds comes before the bomb is due, so the rest of the collapse
        // must touch neither the new board's counters nor its chip at (1, 0).
        board.Build();
        board.Play(1);
        Assert.Equal((0, 0), (TestBoard.Session.animate.Value, TestBoard.Session.matching.Value));
        Assert.Equal(Chip.PowerupType.None, board.Chip(1, 0)!.powerup);
    }

    [Theory]
    [InlineData("goal", 10, 1.2f, 1.6f)]
    [InlineData("goal", 0, 0.4f, 0.4f)]
    [InlineData("gold", 10, 1.3f, 1.5f)]
    [InlineData("gold", 0, 0.5f, 0.5f)]
    [InlineData("coin", 10, 2.6f, 2.6f)]
    [InlineData("thrown", 10, 2.1f, 2.1f)]
    [InlineData("rainbow", 10, 1, 1)]
    [InlineData("hop", 10, 0.4f, 0.4f)]
    public void A_flight_ends_at_its_place_when_it_says(string kind, float distance, float least, float most)
    {
        var piece = new SceneObject("piece").Transform;
        // The factors 0.6 and 0.8 make a direction of length 1, so the target is exactly distance
        // away: 10 gives (6, -8).
        var to = new Vector3(distance * 0.6f, distance * -0.8f, 0);
        var jump = new Vector3(0, 0.3f, 0);
        var time = kind switch
        {
            "goal" => Animations.CollectChipFlyTo(piece, to, jump, 1.1f),
            "gold" => Animations.CollectNuggetFlyTo(piece, to, jump, 1.1f, 0.5f),
            "coin" => Animations.CollectCoinFlyTo(piece, to, jump, 5),
            "thrown" => Animations.CollectElemFlyTo(piece, to, jump, 0, 1, false, 5),
            "rainbow" => Animations.NewRainbowFlyTo(piece, to, jump, 0, 0, 0, 0, 0),
            _ => Animations.JumpToLeftSlot(piece, to),
        };
        Assert.InRange(time, least - 0.001f, most + 0.001f);
        // The extra 0.02 seconds exceed one frame of 1/60, which lets the last step of the flight
        // run.
        board.Play(time + 0.02f);
        Assert.Equal(to.X, piece.Position.X, 0.0001f);
        Assert.Equal(to.Y, piece.Position.Y, 0.0001f);
    }

    [Fact]
    public void A_chip_pushed_from_the_side_shakes_and_comes_back()
    {
        var art = new SceneObject("art", board.Chip(1, 1)!.Transform).Transform;
        Animations.AnimateImpulse2(art, new(0, 1, 0), 0.3f, 0.2f);
        board.Play(0.15f);
        Assert.Equal(0, art.LocalAngles.Z);
        Assert.True(art.LocalPosition.Y > 0.1f);
        board.Play(0.5f);

        // The first push has ended after 0.65 seconds. A sideways one also turns the art, and both
        // place and angle must return to exactly zero.
        Animations.AnimateImpulse2(art, new(1, 0, 0), 0.3f, 0.2f);
        board.Play(0.1f);
        Assert.NotEqual(0, art.LocalAngles.Z);
        board.Play(0.5f);
        Assert.Equal((Vector3.Zero, 0f), (art.LocalPosition, art.LocalAngles.Z));
    }

    [Fact]
    public void A_push_along_a_curve_there_and_back_tells_when_it_is_furthest_away()
    {
        var art = new SceneObject("art").Transform;
        Animations.animateImpulseCurve = new Curve(new(0, 0), new(0.5f, 1), new(1, 0));
        // The call returns the time until the curve's peak, so playing just that long finds the
        // art about 2 away.
        board.Play(Animations.AnimateImpulseLoop(art, new(1, 0, 0), 2, 1));
        Assert.Equal(2, art.Position.X, 0.1f);
        board.Play(0.6f);
        Assert.Equal(0, art.Position.X, 0.01f);
    }

    [Fact]
    public void A_refused_swap_plays_its_clip_and_then_the_idle_one()
    {
        var chip = board.Chip(0, 0)!;
        chip.animations = new ChipAnimations { IdleAnimation = new Clip { Name = "Idle", length = 1, wrap = Clip.Wrap.Loop } };
        chip.animController = chip.Host.Add<ClipPlayer>();
        chip.animController.clips = [chip.animations.IdleAnimation, new Clip { Name = "ChipMatchFailRight", length = 0.2f }];
        Animations.FakeSwapHandler(chip, Side.Right);
        Assert.Equal("ChipMatchFailRight", chip.animController.PlayingName);
        board.Play(0.25f);
        Assert.Equal("Idle", chip.animController.PlayingName);
    }
}
