/*
 * Checks what a canvas hands over for drawing and in which order, alone and among the objects of a
 * camera. The tests build small trees on a UiStage and read the app's draw list, mostly as a line
 * of names from back to front.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class CanvasDrawTests : IDisposable
{
    readonly UiStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_canvas_draws_in_the_order_of_its_tree_with_effects_between()
    {
        Look();
        var panel = Picture("panel");
        var effect = new SceneObject("effect", panel.Transform).Add<SpriteView>();
        effect.Sprite = Sprite.Of(Texture.White);
        Picture("button", panel.Transform);
        var hidden = Picture("hidden");
        // Fully transparent, so it is left out of the list like the inactive one below, until its
        // alpha rises.
        hidden.Host.Add<UiGroup>().Alpha = 0;
        Picture("gone").Host.SetActive(false);
        Assert.Equal("board panel effect button", Names());
        // Makes the panel the last among its siblings, and its children move with it.
        panel.Transform.ToFront();
        hidden.Host.Get<UiGroup>()!.Alpha = 0.5f;
        Assert.Equal("board hidden panel effect button", Names());
    }

    [Fact]
    public void With_a_camera_the_canvas_is_sorted_among_the_board()
    {
        var camera = Look();
        Picture("hud");
        stage.Canvas.Camera = camera;
        stage.Canvas.Order = -5;
        Assert.Equal("hud board", Names());
        // The order is still -5, so the layer counts before the order.
        stage.Canvas.SortLayer = "UI";
        Assert.Equal("board hud", Names());
    }

    /// <summary>So what flies from the board to a panel arrives there, whatever the camera shows.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(5.27f)]
    [InlineData(6.8f)]
    public void On_a_cameras_canvas_places_are_those_of_the_board(float size)
    {
        var camera = Look();
        camera.Transform.Position = new Vector3(2, 1, -10);
        camera.Size = size;
        stage.Canvas.Camera = camera;
        var slot = UiRect.Make("slot", stage.Root);
        slot.Place("top-left", pos: new Vector2(100, -40), size: new Vector2(60, 60));
        stage.Step();
        var chip = camera.ToScreen(slot.Center);
        // Half the size added to the place gives 100 + 30 = 130 across and 40 + 30 = 70 down from
        // the top. Screen places count from below, 1080 - 70 = 1010, and the camera's size must
        // not change that.
        Assert.Equal((130f, 1010f), (MathF.Round(chip.X, 2), MathF.Round(chip.Y, 2)));
    }

    [Fact]
    public void Only_the_rows_in_its_window_are_drawn_of_a_long_list()
    {
        var window = stage.Box("window", 0, 0, 200, 300);
        window.Host.Add<RectMask>();
        for (var i = 0; i < 50; i++) stage.Box($"{i}", 0, -100 * i, 100, 90, window).Host.Add<Picture>();
        // A window 300 high has room for about three rows at steps of 100. The range leaves some
        // play at the edges but fails if all 50 are drawn.
        Assert.InRange(stage.App.DrawList().Count, 2, 8);
    }

    /// <summary>
    /// Sets up the camera and a board sprite outside the canvas, which is why "board" turns up in
    /// the expected names.
    /// </summary>
    Camera Look()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        new SceneObject("board").Add<SpriteView>().Sprite = Sprite.Of(Texture.White);
        return camera;
    }

    Picture Picture(string name, Transform? parent = null) => stage.Box(name, 0, 0, 50, 50, parent).Host.Add<Picture>();

    string Names() => string.Join(' ', stage.App.DrawList().Select(x => x.Name));
}
