/*
 * Checks which sprites are drawn and in what order, how the camera maps between world and screen,
 * which area a point hits, and that steady drawing allocates no memory. A test opens a headless
 * app first, then fills its scene with Look for the camera and Put for sprites. Names joins the
 * draw list into one text, so that a wrong order and a missing or surplus view fail the same
 * comparison.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class DrawListTests
{
    static readonly Sprite Dot = Sprite.Of(new Texture(1, 1, new byte[4]));

    static SpriteView Put(string name, int order = 0, int bias = 0, string layer = "Default", Vector3 at = default)
    {
        var x = new SceneObject(name);
        x.Transform.Position = at;
        var view = x.Add<SpriteView>();
        (view.Sprite, view.Order, view.Bias, view.SortLayer) = (Dot, order, bias, layer);
        return view;
    }

    static string Names(App app) => string.Join(' ', app.DrawList().Select(x => x.Name));

    static Camera Look()
    {
        // Ten units in front of the plane z = 0, which is the depth of 10 that ToScreen gives for
        // a point on it.
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        return camera;
    }

    /// <summary>
    /// Bias goes before order: board (-2) and grass (-1) come first in spite of their orders 300
    /// and 110. Of the three with order 20, near is closest to the camera and so is drawn last, and
    /// chip precedes twin because it is older. The spark ends the list despite its order of -50, as
    /// its layer comes after Default.
    /// </summary>
    [Fact]
    public void Views_are_sorted_by_layer_bias_order_distance_and_age()
    {
        using var app = App.Headless();
        Look();
        Put("spark", order: -50, layer: "Particles");
        Put("chip", order: 20);
        Put("grass", order: 110, bias: -1);
        Put("board", order: 300, bias: -2);
        Put("near", order: 20, at: new Vector3(0, 0, -1));
        Put("twin", order: 20);
        Put("low", order: -3);

        Assert.Equal("board grass low chip twin near spark", Names(app));
        Assert.Equal("board grass low chip twin near spark", Names(app));
    }

    [Fact]
    public void What_is_destroyed_switched_off_or_out_of_the_picture_is_not_drawn()
    {
        using var app = App.Headless();
        Look();
        SpriteView doomed = Put("doomed"), off = Put("off"), far = Put("far", at: new Vector3(40, 0, 0));
        Put("seen");
        EngineObject.Destroy(doomed.Host);
        off.Host.SetActive(false);

        Assert.Equal("seen", Names(app));
        Assert.False(far.WasVisible);
        // No draw list is asked for between the move and the next check, so WasVisible has to
        // answer for the new place by itself.
        far.Transform.Position = new Vector3(8, 4, 0);
        Assert.True(far.WasVisible);
    }

    [Fact]
    public void A_point_on_the_screen_and_back_is_the_same_one()
    {
        using var app = App.Headless();
        Camera camera = Look();
        // A unit is 72 pixels here and the middle of the screen is (640, 360), so (1, -2) lands at
        // (712, 216).
        Assert.Equal(new Vector3(640 + 72, 360 - 144, 10), camera.ToScreen(new Vector3(1, -2, 0)));

        camera.Transform.Angles = new Vector3(30, 45, 0);
        camera.Size = 6.8f;
        var world = new Vector3(3, 1, -2);
        Assert.True(Vector3.Distance(world, camera.ToWorld(camera.ToScreen(world))) < 0.0001f);
    }

    [Fact]
    public void The_newest_area_under_a_point_is_hit()
    {
        using var app = App.Headless();
        HitArea old = new SceneObject("old").Add<HitArea>(), turned = new SceneObject("turned").Add<HitArea>();
        turned.Size = new Vector3(4, 0.5f, 0);
        // Turned by 90 degrees, the 4 x 0.5 area reaches 0.25 to the sides and 2 up and down. So
        // (0, 1.9) is inside it and (0.4, 0) is not; the old area with its default size is the
        // other way round.
        turned.Transform.Angles = new Vector3(0, 0, 90);
        Scene scene = old.Host.Scene;

        Assert.Same(turned, Hits.At(new Vector2(0.1f, 0.2f), scene));
        Assert.Same(turned, Hits.At(new Vector2(0, 1.9f), scene));
        Assert.Same(old, Hits.At(new Vector2(0.4f, 0), scene));
        turned.Enabled = false;
        Assert.Same(old, Hits.At(new Vector2(0.1f, 0.2f), scene));
        Assert.Null(Hits.At(new Vector2(0, 1.9f), scene));
    }

    [Fact]
    public void Drawing_allocates_nothing()
    {
        using var app = App.Headless();
        Look();
        SpriteView chip = Put("chip");
        chip.Material = new Material();
        var sparks = new SceneObject("sparks").Add<Particles>();
        sparks.Emit(new Particle { Size = Vector3.One, Color = Rgba.White, Life = 100 });
        void Play()
        {
            for (var i = 0; i < 100; i++)
            {
                // The depth grows by one in every second frame, so the list can't simply be kept
                // from frame to frame.
                chip.Transform.LocalPosition += new Vector3(0.01f, 0, i % 2);
                app.Step(1 / 60f);
                app.Views.Draw();
            }
        }

        // The first round lets buffers grow and code be compiled. Without it those one-time
        // allocations would be counted in the second.
        Play();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
