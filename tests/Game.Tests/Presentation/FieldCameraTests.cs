/*
 * Checks how FieldCamera picks its size from the shape of the window and when it announces that
 * the board is shown. The window is a QuietGraphics whose Screen a test can set. FieldCamera is
 * driven by static calls, so each test calls Make first, then SetInitField and ShowField, and lets
 * frames pass.
 */
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class FieldCameraTests : IDisposable
{
    readonly QuietGraphics window = new();
    readonly App app;

    public FieldCameraTests() => app = new App(new Platform { Graphics = window });

    public void Dispose() => app.Dispose();

    [Theory]
    [InlineData(1280, 720, 5.27f, 5)]
    [InlineData(1024, 768, 7.2f, 6.8f)]
    [InlineData(1536, 1024, 5.4f, 5.27f)]
    [InlineData(1280, 800, 5.27f, 5)]
    [InlineData(1559, 720, 5.4f, 5)]
    [InlineData(2560, 1080, 5.4f, 5)]
    public void Sizes_follow_the_shape_of_the_window(int width, int height, float init, float stage)
    {
        var camera = Make();
        window.Screen = new(width, height);
        // One frame passes with the new window before a size is asked for.
        app.Step(1f / 60);
        FieldCamera.SetInitField();
        Assert.Equal(init, camera.Camera.Size, 0.001f);
        FieldCamera.ShowField();
        Play(0.5f);
        Assert.Equal(stage, camera.Camera.Size, 0.001f);
    }

    [Fact]
    public void The_level_goes_on_when_the_reveal_is_half_done()
    {
        var camera = Make();
        var revealed = 0;
        Action count = () => revealed++;
        FieldCamera.Revealed += count;
        FieldCamera.SetInitField();
        FieldCamera.ShowField();
        // A second call during the reveal must not announce it twice.
        FieldCamera.ShowField();
        // 0.14 seconds round to 8 frames and 0.02 to one more, so the announcement comes on the
        // ninth frame, at 0.15 seconds, with the camera still on its way.
        Play(0.14f);
        Assert.Equal((0, false), (revealed, FieldCamera.IsFieldShown));
        Play(0.02f);
        Assert.Equal((1, true), (revealed, FieldCamera.IsFieldShown));
        Assert.True(camera.Camera.Size > camera.stageFOV);

        FieldCamera.HideField();
        Assert.False(FieldCamera.IsFieldShown);
        Play(0.5f);
        FieldCamera.ShowField();
        Play(0.4f);
        // A reveal after HideField is slower: the first was announced by 0.15 seconds, this one is
        // not after 0.4.
        Assert.Equal(1, revealed);
        Play(1);
        Assert.Equal((2, camera.stageFOV), (revealed, camera.Camera.Size));
        // Revealed is static and would keep the handler beyond this test.
        FieldCamera.Revealed -= count;
    }

    [Fact]
    public void A_point_of_the_window_is_found_on_the_board()
    {
        var seen = Make().Camera.ToScreen(new Vector3(2, -1, 0));
        Assert.True(Vector3.Distance(new Vector3(2, -1, 0), FieldCamera.ScreenToWorldPoint(seen)) < 0.001f);
    }

    static FieldCamera Make()
    {
        var host = new SceneObject("camera");
        host.Add<Camera>();
        return host.Add<FieldCamera>();
    }

    void Play(float seconds)
    {
        for (var i = 0; i < MathF.Round(seconds * 60); i++) app.Step(1f / 60);
    }
}
