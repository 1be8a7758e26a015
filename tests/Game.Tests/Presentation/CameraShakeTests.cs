/*
 * Checks that overlapping camera shakes end with the camera exactly where it started.
 */
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class CameraShakeTests
{
    [Fact]
    public void Two_shakes_one_in_the_other_leave_the_camera_where_it_was()
    {
        using var app = App.Headless();
        var camera = new SceneObject("camera").Add<CameraShake>().Transform;
        camera.LocalPosition = new Vector3(1, 2, -10);
        // With game time stopped, the shake has to run on unscaled time.
        Clock.Scale = 0;
        CameraShake.Shake(0.2f, 0.5f);
        Play(app, 6);
        Assert.NotEqual(new Vector3(1, 2, -10), camera.LocalPosition);
        // Starts while the camera is displaced, so the second shake must not take its present
        // place for the resting one.
        CameraShake.shakeit();
        Play(app, 10);
        Assert.NotEqual(new Vector3(1, 2, -10), camera.LocalPosition);
        Play(app, 10);
        Assert.Equal(new Vector3(1, 2, -10), camera.LocalPosition);
    }

    static void Play(App app, int frames)
    {
        for (var i = 0; i < frames; i++) app.Step(1f / 60);
    }
}
