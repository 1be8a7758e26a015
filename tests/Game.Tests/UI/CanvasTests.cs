/*
 * Checks how a canvas adapts to its surroundings: to a long screen, and to a scene that wants the
 * windows in its own camera. Both tests add a template, make it and read the canvas at once, so
 * the components must do their work as they are made.
 */
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class CanvasTests
{
    /// <summary>
    /// The template asks for 0.25. At 16:9 it stays so, at 2:1 it rises to about 0.296, and upright
    /// at 13:6 to about 0.519.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 0.25f)]
    [InlineData(2160, 1080, 8 / 27f)]
    [InlineData(1080, 2340, 14 / 27f)]
    public void On_a_long_screen_the_height_counts_more(int width, int height, float match)
    {
        using var app = new App(new Platform { Graphics = new QuietGraphics { Screen = new Vector2(width, height) } }, seed: 1);
        Templates.Add("""<Ui name="Long"><Canvas match="0.25" /><MatchCanvasController /></Ui>""");
        Assert.Equal(match, Templates.Make("Long").Get<Canvas>()!.Match, 0.001f);
    }

    [Fact]
    public void The_windows_lie_in_a_scenes_camera_only_while_the_scene_wants_them_there()
    {
        using var stage = new WindowStage();
        var canvas = stage.Root.canvasScaler;
        var order = canvas.Order;
        Templates.Add("""<Object name="Seer"><Camera /><UIChangeCanvasRendererMode canvasCamera="#self" layer="37" /></Object>""");
        var seer = Templates.Make("Seer");
        Assert.Equal((seer.Get<Camera>(), 37), (canvas.Camera, canvas.Order));

        // Destroyed at once, with no step in between, so the camera and the former order must be
        // given back during the destruction itself.
        EngineObject.DestroyNow(seer);
        Assert.Null(canvas.Camera);
        Assert.Equal(order, canvas.Order);
    }
}
