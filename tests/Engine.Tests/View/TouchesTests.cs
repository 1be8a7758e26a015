/*
 * Checks that a trigger area tells the behaviours on its object which areas come and go, in order
 * and once each. Put makes the areas, steps of the app look for touches, and Doorman notes what it
 * hears, with a plus for coming and a minus for leaving. Moves take effect for it at the next
 * step.
 */
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class TouchesTests
{
    public sealed class Doorman : Behaviour
    {
        public readonly List<string> Heard = [];

        protected internal override void OnTouch(HitArea other) => Heard.Add("+" + other.Name);
        protected internal override void OnLeave(HitArea other) => Heard.Add("-" + other.Name);
    }

    static HitArea Put(string name, Vector3 at, Vector3 size)
    {
        var x = new SceneObject(name);
        x.Transform.Position = at;
        var area = x.Add<HitArea>();
        area.Size = size;
        return area;
    }

    [Fact]
    public void A_trigger_hears_who_comes_and_goes()
    {
        using var app = App.Headless();
        HitArea door = Put("door", default, new Vector3(2, 2, 0));
        door.Trigger = true;
        var doorman = door.Host.Add<Doorman>();
        // Its corner box covers the door's, its own turned shape doesn't.
        HitArea plank = Put("plank", new Vector3(1.8f, 1.8f, 0), new Vector3(4, 0.2f, 0));
        plank.Transform.Angles = new Vector3(0, 0, -45);
        HitArea ball = Put("ball", new Vector3(3, 0, 0), default);
        (ball.Shape, ball.Radius) = (Shape.Circle, 0.5f);

        app.Step(0.1f);
        Assert.Empty(doorman.Heard);
        // The ball's edge is now at 1.4 - 0.5 = 0.9, inside the door's edge at 1. The second step
        // after it must not report the ball again.
        ball.Transform.Position = new Vector3(1.4f, 0, 0);
        app.Step(0.1f);
        app.Step(0.1f);
        // The middle line of the plank now runs through points where x + y = 1.8, cutting off the
        // door's corner at (1, 1).
        plank.Transform.Position = new Vector3(0.9f, 0.9f, 0);
        app.Step(0.1f);
        EngineObject.Destroy(ball.Host);
        app.Step(0.1f);
        Assert.Equal(["+ball", "+plank", "-ball"], doorman.Heard);
    }
}
