/*
 * Checks which object the pointer reaches and what counts as a click or a drag. The Button helper
 * makes a box of 100 by 100 that writes its name to told when clicked, so the order in told shows
 * who answered. A hit goes to the topmost graphic under the pointer and from there up through its
 * parents until one takes it. Input is read by stage.Step(), so tests of longer gestures step
 * between press, move and release. The two witness classes record drags and clicks for objects
 * without a button.
 */
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class PointerTests : IDisposable
{
    readonly UiStage stage = new();
    readonly List<string> told = [];

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_click_goes_to_the_nearest_object_above_that_takes_it()
    {
        var button = Button("button", 0, 0);
        // The icon has a picture but no handler, so the click on it passes up to its parent.
        stage.Box("icon", 0, 0, 50, 50, button).Host.Add<Picture>();
        stage.Click(0, 0);
        stage.Click(300, 0);
        Assert.Equal(["button"], told);
    }

    [Fact]
    public void The_later_sibling_covers_the_earlier_one()
    {
        Button("below", 0, 0);
        var above = Button("above", 20, 0);
        stage.Click(10, 0);
        // A button that is switched off still covers what lies below, so the second click tells
        // nobody. Only when its picture no longer takes the pointer does the third reach "below".
        above.Host.Get<Button>()!.Interactable = false;
        stage.Click(10, 0);
        above.Host.Get<Picture>()!.TakesPointer = false;
        stage.Click(10, 0);
        Assert.Equal(["above", "below"], told);
    }

    [Fact]
    public void A_button_keeps_the_picture_that_it_is_given_later()
    {
        var (box, later) = (Button("button", 0, 0), Sprite());
        box.Host.Get<Button>()!.pressed = Sprite();
        stage.Click(0, 0);
        // The button shows pressed while it is held and then puts a picture back. That has to be
        // the one it found at this press, not one remembered from earlier.
        box.Host.Get<Picture>()!.Sprite = later;
        stage.Click(0, 0);
        Assert.Same(later, box.Host.Get<Picture>()!.Sprite);

        static Sprite Sprite() => new(new Texture(1, 1, new byte[4]), new Rect(0, 0, 1, 1), Vector2.One, new Rect(0, 0, 1, 1), Vector2.Zero, 1, default);
    }

    [Fact]
    public void A_group_lets_the_pointer_through_and_fades_apart_from_that()
    {
        Button("below", 0, 0);
        var group = Button("above", 0, 0).Host.Add<UiGroup>();
        // Being invisible does not stop a group from taking clicks; only TakesInput does.
        group.Alpha = 0;
        stage.Click(0, 0);
        group.TakesInput = false;
        stage.Click(0, 0);
        Assert.Equal(["above", "below"], told);
    }

    [Fact]
    public void A_group_that_is_off_stands_in_the_way_while_it_is_seen_and_what_lies_around_it_still_answers()
    {
        Button("below", 0, 0);
        var list = Button("list", 200, 0);
        // Builds the same switched-off row twice, once over "below" and once inside the list.
        foreach (var parent in new[] { null, list })
        {
            var group = Button("row", 0, 0, parent).Host.Add<UiGroup>();
            group.Interactable = false;
            Button("inside", 0, 0, group.Transform);
        }

        stage.Click(0, 0);
        Assert.Empty(told);
        // The row and the button inside it are off, but the list is outside their group, so the
        // click goes on up to it.
        stage.Click(200, 0);
        Assert.Equal(["list"], told);
    }

    [Fact]
    public void A_mask_cuts_for_the_pointer_too()
    {
        var window = stage.Box("window", 0, 0, 100, 100);
        window.Host.Add<RectMask>();
        Button("row", 40, 0, window);
        stage.Click(45, 0);
        // The row spans -10 to 90 and the window ends at 50, so 70 lies on the row but outside the
        // mask.
        stage.Click(70, 0);
        Assert.Equal(["row"], told);
    }

    [Fact]
    public void Released_elsewhere_or_destroyed_meanwhile_is_no_click()
    {
        Button("a", 0, 0);
        stage.App.Input.Press(new Vector2(960, 540));
        stage.Step();
        stage.App.Input.Move(new Vector2(1500, 540));
        stage.App.Input.Release();
        stage.Step();
        Assert.Empty(told);

        var gone = Button("b", 0, 0);
        stage.App.Input.Press(new Vector2(960, 540));
        stage.Step();
        // With b gone, a lies under the pointer at the release. It was not the one pressed, so it
        // gets no click.
        EngineObject.Destroy(gone.Host);
        stage.App.Input.Release();
        stage.Step();
        Assert.Empty(told);
    }

    [Fact]
    public void A_press_and_release_between_two_frames_are_a_click()
    {
        Button("a", 0, 0);
        stage.App.Input.Press(new Vector2(960, 540));
        stage.App.Input.Release();
        stage.Step();
        Assert.Equal(["a"], told);
        // Both flags are set for this one frame although the button is no longer held, and the
        // next step clears them.
        Assert.True(Pointer.Down && Pointer.Up && !Pointer.Held);
        stage.Step();
        Assert.False(Pointer.Down || Pointer.Up);
    }

    [Fact]
    public void Who_takes_the_drag_takes_the_click_from_a_button_inside()
    {
        var list = stage.Box("list", 0, 0, 400, 400);
        list.Host.Add<Picture>();
        list.Host.Add<DragWitness>().told = told;
        Button("button", 0, 0, list);
        stage.App.Input.Press(new Vector2(960, 540));
        stage.Step();
        // Six pixels are too few to begin a drag. At 20 from the press it begins, and Delta then
        // counts from the last frame: 560 - 546 = 14.
        stage.App.Input.Move(new Vector2(960, 546));
        stage.Step();
        Assert.Empty(told);
        stage.App.Input.Move(new Vector2(960, 560));
        stage.Step();
        stage.App.Input.Release();
        stage.Step();
        // The release ends the drag, and the button under the pointer gets no click.
        Assert.Equal(["begin", "drag 14", "end"], told);
    }

    [Fact]
    public void Where_no_graphic_lies_the_areas_of_a_camera_are_touched()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        camera.TakesPointer = true;
        camera.Transform.Position = new Vector3(0, 0, -10);
        var house = new SceneObject("house");
        house.Add<HitArea>();
        house.Add<ClickWitness>().told = told;
        stage.Click(0, 0);
        // The button now lies over the house, and graphics are asked before the areas of a camera.
        Button("button", 0, 0);
        stage.Click(0, 0);
        Assert.Equal(["house", "button"], told);
    }

    UiRect Button(string name, float x, float y, Transform? parent = null)
    {
        var rect = stage.Box(name, x, y, 100, 100, parent);
        // The picture is what the pointer hits; the button only answers.
        rect.Host.Add<Picture>();
        rect.Host.Add<Button>().onClick.Add(() => told.Add(name));
        return rect;
    }
}

/// <summary>
/// Notes drag events in order. A test replaces told with its own list before the first event.
/// </summary>
public sealed class DragWitness : Behaviour
{
    public List<string> told = [];

    protected internal override void OnBeginDrag(PointerEvent e) => told.Add("begin");

    protected internal override void OnDrag(PointerEvent e) => told.Add($"drag {e.Delta.Y}");

    protected internal override void OnEndDrag(PointerEvent e) => told.Add("end");
}

public sealed class ClickWitness : Behaviour
{
    public List<string> told = [];

    protected internal override void OnPointerClick(PointerEvent e) => told.Add(Name);
}
