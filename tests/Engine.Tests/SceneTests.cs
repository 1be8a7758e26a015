/*
 * Loads two small scenes from templates and checks which one is active, which scene new objects
 * join, what hits and cameras find, and what ends together with a scene. The constructor loads
 * Town and steps a frame, since a load takes effect when the app is stepped; the tests then add
 * Level or put it in Town's place. Maker is the behaviour they hang on objects: it creates an
 * object in its first tick and passes ticks and its own end on to callbacks.
 */
using Xunit;

namespace Brisvale.Engine.Tests;

/// <summary>A town that stays, and levels that come and go over it.</summary>
public sealed class SceneTests : IDisposable
{
    readonly App app = App.Headless(seed: 7);

    public SceneTests()
    {
        Templates.Add("""
            <Templates>
              <Scene name="Town"><Object name="house"><SpriteView /><HitArea /></Object><Object name="town camera"><Camera /></Object></Scene>
              <Scene name="Level"><Object name="cell"><SpriteView /><HitArea /></Object><Object name="level camera" position="0 0 -10"><Camera /></Object></Scene>
            </Templates>
            """);
        Scenes.Load("Town");
        Step();
    }

    public void Dispose() => app.Dispose();

    [Fact]
    public void An_added_scene_is_not_the_active_one()
    {
        var changes = new List<string>();
        Scenes.ActiveChanged += (before, now) => changes.Add($"{before?.Name} {now.Name}");
        var load = Scenes.LoadAsync("Level", add: true);
        load.MayActivate = false;
        Step();
        // Without leave to activate, the load halts at 0.9 and the scene doesn't count as loaded.
        Assert.Equal((0.9f, false), (load.Progress, Scenes.IsLoaded("Level")));
        load.MayActivate = true;
        Step();
        Step();
        Assert.True(load.Done && Scenes.IsLoaded("Level"));
        Assert.Equal("Town", Scenes.Active.Name);
        Assert.Empty(changes);
        // Without add, the load replaces all that is open, so Town goes and the active scene
        // changes for the first time.
        Scenes.Load("Level");
        Step();
        Assert.Equal(["Town Level"], changes);
        Assert.False(Scenes.IsLoaded("Town"));
    }

    [Fact]
    public void New_objects_join_the_scene_of_their_maker()
    {
        OpenLevel();
        var inLevel = App.FindObject("cell")!.Add<Maker>();
        var inTown = App.FindObject("house")!.Add<Maker>();
        Step();
        // The scene of the behaviour that is ticking decides, not the active one, which is Town
        // for both.
        Assert.Equal(("Level", "Town"), (inLevel.made!.Scene.Name, inTown.made!.Scene.Name));
        Scenes.Unload("Level");
        Step();
        // The field still holds its object, but a destroyed one compares equal to null. The
        // pattern "is null" would look at the reference alone and miss that.
        Assert.True(inLevel.made == null && inTown.made != null);
        Scenes.Keep(inTown.made!);
        Scenes.Load("Level");
        Step();
        // The kept object outlives the scene change, while its maker, which was left in Town, is
        // gone.
        Assert.True(inTown.made != null && inTown == null);
    }

    [Fact]
    public void The_town_under_the_board_is_neither_touched_nor_drawn_with_it()
    {
        OpenLevel();
        Assert.Equal("cell", Hits.At(Vector2.Zero, Scenes.Get("Level")!)!.Name);
        Assert.Equal("house", Hits.At(Vector2.Zero, Scenes.Get("Town")!)!.Name);
        Assert.Equal("level camera", Camera.Main!.Name);
        App.FindObject("town camera")!.SetActive(false);
        // Both get a picture, so the house can't be missing from the list merely for want of one;
        // it is missing because its camera is off.
        foreach (var name in new[] { "house", "cell" }) App.FindObject(name)!.Get<SpriteView>()!.Sprite = Assets.NoPicture;
        Assert.Equal(["cell"], new List<EngineObject>(app.DrawList()).ConvertAll(x => x.Name));
    }

    [Fact]
    public void What_is_made_while_its_scene_ends_goes_with_it()
    {
        var ticks = 0;
        // The ghost is created while Town is being taken down, by the end of one of its objects.
        // It must neither reach the next scene nor get a single tick.
        App.FindObject("house")!.Add<Maker>().whenDestroyed = () => new SceneObject("ghost").Add<Maker>().whenTicked = () => ticks++;
        Scenes.Load("Level");
        Step();
        Step();
        Assert.Equal(0, ticks);
        Assert.True(App.FindObject("ghost") == null);
    }

    [Fact]
    public void A_listener_that_fails_keeps_no_scene_from_loading()
    {
        // Thrown in the middle of the scene change, the exception must not stop the load from
        // being done.
        Scenes.ActiveChanged += (_, _) => throw new InvalidOperationException("on purpose");
        var load = Scenes.LoadAsync("Level");
        Step();
        Step();
        Assert.True(load.Done);
    }

    void OpenLevel()
    {
        Scenes.Load("Level", add: true);
        Step();
    }

    void Step() => app.Step(1f / 60);

    sealed class Maker : Behaviour
    {
        public SceneObject? made;
        public Action? whenTicked;
        public Action? whenDestroyed;

        protected internal override void OnTick()
        {
            // Tests the reference only, so an object that has been destroyed isn't replaced by a
            // new one.
            made ??= new SceneObject("made");
            whenTicked?.Invoke();
        }

        protected internal override void OnDestroy() => whenDestroyed?.Invoke();
    }
}
