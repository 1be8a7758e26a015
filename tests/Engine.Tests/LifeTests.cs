/*
 * Follows objects through creation, ticks and destruction in a headless app that moves on only
 * when a test calls Step. Witness components write each callback into the shared list Told as
 * "name callback", and their hooks let a test act in the middle of one. The tests then compare the
 * list, or ask whether a reference counts as null. That comparison is the engine's own: it is true
 * for a destroyed object although the C# reference is still there.
 */
using Xunit;

namespace Brisvale.Engine.Tests;

/// <summary>How objects begin, tick and end.</summary>
public sealed class LifeTests : IDisposable
{
    readonly App app = App.Headless(seed: 7);

    /// <summary>
    /// Told is static and outlives a test, so each one has to begin by emptying it.
    /// </summary>
    public LifeTests() => Witness.Told.Clear();

    public void Dispose() => app.Dispose();

    [Fact]
    public void A_component_is_created_enabled_started_and_ticked_in_this_order()
    {
        // Create and enable happen inside Add, while the first frame and the tick wait for Step.
        // The list has a single tick after two steps, because a doomed object isn't ticked any
        // more.
        var x = new SceneObject("a").Add<Witness>();
        Assert.Equal(["a create", "a enable"], Witness.Told);
        Step();
        EngineObject.Destroy(x.Host);
        Step();
        Assert.Equal(["a create", "a enable", "a first", "a tick", "a disable", "a destroy"], Witness.Told);
        Assert.True(x == null);
    }

    [Fact]
    public void What_is_made_in_a_tick_ticks_a_frame_later()
    {
        var maker = new SceneObject("maker").Add<Witness>();
        Witness? made = null;
        // The tick runs again in the second step, and ??= keeps it from making another object.
        maker.whenTicked = () => made ??= new SceneObject("made").Add<Witness>();
        Step();
        Assert.DoesNotContain("made tick", Witness.Told);
        Step();
        Assert.Contains("made first", Witness.Told);
        Assert.Contains("made tick", Witness.Told);
    }

    [Fact]
    public void Destroy_waits_for_the_end_of_the_frame()
    {
        var x = new SceneObject("x").Add<Witness>();
        var child = new SceneObject("child", x.Transform).Add<Witness>();
        ISpeaker asInterface = child;
        Step();
        Witness.Told.Clear();
        EngineObject.Destroy(x.Host);
        // Until the frame ends, a doomed object can still be found and still answers messages.
        Assert.True(App.Find<Witness>() == x);
        Assert.True(x.Host.Send("Say", "still here"));
        Step();
        Assert.Equal(["still here", "x disable", "x destroy", "child disable", "child destroy"], Witness.Told);
        Assert.True(child == null);
        Assert.True(App.Find<Witness>() == null);
        // A reference typed as an interface knows nothing of it.
        Assert.True(asInterface != null && EngineObject.IsAbsent(asInterface));
    }

    [Fact]
    public void Who_is_gone_no_longer_counts_as_a_child()
    {
        var parent = new SceneObject("parent");
        var child = new SceneObject("child", parent.Transform);
        // The child is counted until the end of the frame, so a loop over children right after
        // Destroy still meets it.
        EngineObject.Destroy(child);
        Assert.Equal(1, parent.Transform.ChildCount);
        Step();
        Assert.Equal(0, parent.Transform.ChildCount);
        EngineObject.Destroy(parent);
        Step();
        Assert.DoesNotContain(parent.Transform, Scenes.Active.Roots);
    }

    [Fact]
    public void A_child_moved_out_of_a_doomed_parent_lives_on()
    {
        var parent = new SceneObject("parent");
        var child = new SceneObject("child", parent.Transform).Add<Witness>();
        EngineObject.Destroy(parent);
        // Who goes down with a parent is settled at the end of the frame, not in Destroy. Moved
        // out before that, the child even ticks in this same step.
        child.Transform.SetParent(null, keepWorld: true);
        Step();
        Assert.True(parent == null);
        Assert.True(child != null);
        Assert.Contains("child tick", Witness.Told);
    }

    [Fact]
    public void What_is_added_to_an_object_in_its_end_goes_with_it()
    {
        var x = new SceneObject("x").Add<Witness>();
        Witness? late = null;
        // The new component arrives while its host is already being destroyed.
        x.whenDestroyed = () => late = x.Host.Add<Witness>();
        EngineObject.Destroy(x.Host);
        Step();
        // The cast asks for the bare reference and proves that the hook ran. The next line uses
        // the engine's comparison and proves that the component is gone.
        Assert.NotNull((object?)late);
        Assert.True(late == null);
    }

    [Fact]
    public void One_moved_out_in_the_tick_phase_still_has_its_first_frame()
    {
        var mover = new SceneObject("mover").Add<Witness>();
        Step();
        var parent = new SceneObject("parent");
        var child = new SceneObject("child", parent.Transform).Add<Witness>();
        EngineObject.Destroy(parent);
        // The child leaves its doomed parent when this frame's ticks are already under way. Its
        // first frame must be put off to the next step, not lost.
        mover.whenTicked = () => child.Transform.SetParent(null, keepWorld: true);
        Step();
        Assert.DoesNotContain("child first", Witness.Told);
        Step();
        Assert.Contains("child first", Witness.Told);
    }

    [Fact]
    public void An_object_switched_off_in_its_creation_keeps_the_rest_asleep()
    {
        // Objects made asleep get no callbacks until Life.Begin. The window then switches itself
        // off in its own creation, so neither its enable nor the child's creation may follow.
        var window = SceneObject.Asleep("window", new Transform(), null);
        ((Witness)window.AddAsleep(typeof(Witness))).whenCreated = x => x.Host.SetActive(false);
        var child = SceneObject.Asleep("child", new Transform(), window.Transform);
        child.AddAsleep(typeof(Witness));
        Life.Begin(window);
        Assert.Equal(["window create"], Witness.Told);
        // Now the rest is made up for: the child is created before either of the two is enabled.
        // Switching off and on again later doesn't repeat the creation.
        window.SetActive(true);
        Assert.Equal(["window create", "child create", "window enable", "child enable"], Witness.Told);
        window.SetActive(false);
        window.SetActive(true);
        Assert.Single(Witness.Told, "child create");
    }

    [Fact]
    public void One_woken_in_the_tick_phase_still_ticks_when_its_turn_is_to_come()
    {
        // First is made before second and so ticks before it. When it wakes second, that one's
        // turn in the same frame is still to come.
        var first = new SceneObject("first").Add<Witness>();
        var second = new SceneObject("second").Add<Witness>();
        Step();
        second.Rest();
        Step();
        Witness.Told.Clear();
        first.whenTicked = second.Wake;
        Step();
        Assert.Equal(["first tick", "second tick"], Witness.Told);
    }

    [Fact]
    public void An_error_ends_that_callback_only()
    {
        // Bad is made first and ticks first, so good's tick shows that the frame went on after the
        // error.
        new SceneObject("bad").Add<Witness>().whenTicked = () => throw new InvalidOperationException("on purpose");
        new SceneObject("good").Add<Witness>();
        Step();
        Assert.Contains("good tick", Witness.Told);
    }

    [Fact]
    public void Places_and_turns_survive_a_change_of_parent()
    {
        var parent = new SceneObject("parent").Transform;
        parent.Position = new(3, 2, 0);
        parent.LocalAngles = new(0, 0, 90);
        parent.LocalScale = new(2, 2, 1);
        var child = new SceneObject("child").Transform;
        child.Position = new(1, 1, 0);
        child.SetParent(parent, keepWorld: true);
        Assert.True((child.Position - new Vector3(1, 1, 0)).Length() < 0.0001f);
        // The parent doubles (1, 0) to (2, 0), turns it by 90 degrees to (0, 2) and adds its own
        // place (3, 2), which gives (3, 4). The child's own angle in the world stays 0, because
        // SetParent kept it.
        child.LocalPosition = new(1, 0, 0);
        Assert.True((child.Position - new Vector3(3, 4, 0)).Length() < 0.0001f);
        Assert.Equal(0, child.Angles.Z, 0.001);
    }

    [Fact]
    public void A_resting_scene_allocates_nothing()
    {
        for (var i = 0; i < 100; i++) new SceneObject("x").Add<Quiet>();
        // Ten frames come first, so that what is allocated once at the start isn't measured.
        for (var i = 0; i < 10; i++) Step();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Step();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    void Step() => app.Step(1f / 60);

    sealed class Quiet : Behaviour
    {
        int ticks;

        protected internal override void OnTick() => ticks++;
    }

    interface ISpeaker
    {
        void Say(string what);
    }

    sealed class Witness : Behaviour, ISpeaker
    {
        /// <summary>
        /// The witnesses share this list, and that is how a test sees the order between several
        /// objects.
        /// </summary>
        public static readonly List<string> Told = [];

        public Action? whenTicked, whenDestroyed;
        public Action<Witness>? whenCreated;

        public void Say(string what) => Told.Add(what);

        public void Rest() => Sleep();

        /// <summary>
        /// The word is noted before the hook runs, so whatever the hook sets off comes after it in
        /// Told. Tick and destroy do the same.
        /// </summary>
        protected internal override void OnCreate()
        {
            Tell("create");
            whenCreated?.Invoke(this);
        }

        protected internal override void OnEnable() => Tell("enable");

        protected internal override void OnFirstFrame() => Tell("first");

        protected internal override void OnTick()
        {
            Tell("tick");
            whenTicked?.Invoke();
        }

        protected internal override void OnDisable() => Tell("disable");

        protected internal override void OnDestroy()
        {
            Tell("destroy");
            whenDestroyed?.Invoke();
        }

        void Tell(string what) => Told.Add($"{Name} {what}");
    }
}
