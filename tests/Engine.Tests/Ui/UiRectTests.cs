/*
 * Checks how a rectangle gets its place and size from its parent, and how the canvas fits the
 * screen or a camera. The stage is 1920 by 1080 canvas units, so its sides lie 960 and 540 from
 * the middle. Positions are compared through Middle, which turns world units into canvas units.
 * Place and the setters take effect at once, whereas a change to the screen, the canvas or its
 * camera needs a stage.Step().
 */
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class UiRectTests : IDisposable
{
    readonly UiStage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("center", 0, 0)]
    [InlineData("top-left", -860, 490)]
    [InlineData("bottom-right", 860, -490)]
    [InlineData("top", 0, 490)]
    public void Nine_points_hold_a_rectangle_at_the_sides_of_its_parent(string at, float x, float y)
    {
        var rect = UiRect.Make("r", stage.Root);
        rect.Place(at, size: new Vector2(200, 100));
        Assert.Equal(new Vector2(x, y), Middle(rect));
    }

    [Fact]
    public void Margins_follow_the_parent_when_it_changes_size()
    {
        var outer = stage.Box("outer", 0, 0, 400, 300);
        var inner = UiRect.Make("inner", outer);
        // The margins run left, bottom, right, top: 400 - 10 - 30 = 360 and 300 - 20 - 40 = 240.
        inner.Place("fill", margins: new Vector4(10, 20, 30, 40));
        Assert.Equal(new Vector2(360, 240), inner.Size);
        outer.Size = new Vector2(800, 600);
        Assert.Equal(new Vector2(760, 540), inner.Size);
        Assert.Equal(new Vector2(10, 20), inner.LowerLeft);
        Assert.Equal(new Vector2(-30, -40), inner.UpperRight);
        // Unequal margins push the middle off by half their difference: (10 - 30) / 2 and (20 -
        // 40) / 2.
        Assert.Equal(new Vector2(-10, -10), Middle(inner));
    }

    [Fact]
    public void Flipped_axes_turn_a_bar_at_the_top_into_one_at_the_right()
    {
        var rect = UiRect.Make("r", stage.Root);
        rect.Place("top", size: new Vector2(200, 100));
        rect.FlipAxes();
        // Size and anchors both swap their axes, so the bar is now 100 wide and its middle lies at
        // 960 - 50 = 910.
        Assert.Equal((new Vector2(100, 200), new Vector2(910, 0)), (rect.Size, Middle(rect)));
    }

    [Fact]
    public void A_wide_line_at_the_top_has_margins_sideways_and_a_height_of_its_own()
    {
        var line = UiRect.Make("line", stage.Root);
        // The anchors span the width, so the margins set it: 1920 - 200 = 1720. Both vertical
        // anchors are at the top, so the height comes from size, and the upper edge at 540 - 50
        // puts the middle 40 lower, at 450.
        line.Place(null, pos: new Vector2(0, -50), size: new Vector2(0, 80), margins: new Vector4(100, 0, 100, 0),
            anchors: new Vector4(0, 1, 1, 1), pivot: new Vector2(0.5f, 1));
        Assert.Equal(new Vector2(1720, 80), line.Size);
        Assert.Equal(new Vector2(0, 450), Middle(line));
    }

    [Fact]
    public void Local_and_anchored_position_move_together()
    {
        var rect = UiRect.Make("r", stage.Root);
        rect.Place("top-left", pos: new Vector2(30, -20));
        // The anchored position counts from the anchor at (-960, 540), the local one from the
        // middle of the parent. Setting either must move the other.
        Assert.Equal(new Vector3(-930, 520, 0), rect.LocalPosition);
        rect.LocalPosition = Vector3.Zero;
        Assert.Equal(new Vector2(960, -540), rect.AnchoredPosition);
    }

    [Fact]
    public void The_canvas_keeps_its_designed_height_or_width_by_its_match()
    {
        stage.Graphics.Screen = new Vector2(1440, 1080);
        stage.Step();
        // At first the width of 1920 is kept: 1440 / 1920 scales by 0.75, and 1080 / 0.75 gives a
        // height of 1440. A Match of 1 keeps the height instead, at a scale of 1.
        Assert.Equal(new Vector2(1920, 1440), stage.Root.Size);
        stage.Canvas.Match = 1;
        stage.Step();
        Assert.Equal(new Vector2(1440, 1080), stage.Root.Size);
        Assert.Equal(1, stage.Canvas.ScaleFactor, 4);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(6.8f)]
    public void With_a_camera_the_interface_lies_in_the_world_of_the_board(float size)
    {
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Size = size;
        camera.Transform.Position = new Vector3(3, -2, -10);
        stage.Canvas.Camera = camera;
        var slot = stage.Box("slot", 300, 200, 100, 100);
        stage.Step();
        var screen = camera.ToScreen(slot.Center);
        // The slot appears at 960 + 300 and 540 + 200 for both camera sizes, so the canvas has to
        // scale with the view and move with the camera.
        Assert.Equal(1260, screen.X, 1);
        Assert.Equal(740, screen.Y, 1);
        Assert.Equal(new Vector2(3, -2), stage.Root.AnchoredPosition);

        // Once its camera is destroyed, the canvas must fall back to lying over the screen at the
        // next step, with its root back at zero.
        EngineObject.DestroyNow(camera.Host);
        stage.Step();
        Assert.True(stage.Canvas.IsOverAll);
        Assert.Equal(new Vector2(0, 0), stage.Root.AnchoredPosition);
    }

    static Vector2 Middle(UiRect rect)
    {
        // Center is in world units, and the canvas is 10 of them high for its 1080. Rounding keeps
        // float errors out of the exact comparisons.
        var p = rect.Center * (1080 / 10f);
        return new Vector2(MathF.Round(p.X, 2), MathF.Round(p.Y, 2));
    }
}
