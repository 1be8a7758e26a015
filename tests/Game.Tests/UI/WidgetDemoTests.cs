/*
 * Loads the WidgetDemo scene and uses it as a player would, by clicking objects found by name and
 * reading what the widgets then show. Click turns the middle of an object into a point on the
 * screen and goes through press and release, so whatever lies at that point decides what happens.
 * Step moves time on and has to follow a change before its result can be read, unless the widget
 * reacts within the call. The tests for widgets on the second page must click "turn page" first.
 * They depend on the names, sprites and materials of that scene.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class WidgetDemoTests : IDisposable
{
    readonly App app = App.Headless();

    /// <summary>
    /// The field initializer has started the app by now, so the scene has somewhere to load, and
    /// the first frames let its components start.
    /// </summary>
    public WidgetDemoTests()
    {
        Scenes.Load("WidgetDemo");
        Step();
    }

    [Fact]
    public void A_number_follows_the_slider_that_calls_it()
    {
        var slider = App.FindObject("percent")!.Find<Slider>()!;
        // Setting the share is enough: the slider calls the text itself, so no frame is needed.
        slider.Share = 0.45f;

        Assert.Equal("45%", App.Find<UISliderPercent>()!.textElement.Text);
    }

    [Theory]
    [InlineData("left", "buildings/area0/pool-a-back-1")]
    [InlineData("right", "buildings/area0/pool-a-back-2")]
    public void A_picture_hangs_on_the_anchor_by_its_pivot(string button, string sprite)
    {
        var card = App.FindObject("anchor")!;
        Click(button);
        var picture = card.Find<UIImageWithAnchor>()!.Host.Get<Picture>()!;

        Assert.Same(Assets.Load<Sprite>(sprite), picture.Sprite);
        var rect = picture.UiRect;
        // The pivot is a fraction of the sprite, so it is multiplied by the size and counted from
        // the lower left corner before it goes to world space. It must fall on the middle of the
        // dot.
        var pivot = rect.ToWorld(new Vector3(rect.Rect.Min + picture.Sprite!.Pivot * rect.Size, 0));
        Assert.True(Vector3.Distance(((UiRect)App.FindObject("dot")!.Transform).Center, pivot) < 0.01f);
    }

    [Fact]
    public void A_group_takes_clicks_as_long_as_its_switch_is_on()
    {
        var clicks = 0;
        var group = App.FindObject("ring")!;
        group.Find<Button>()!.onClick.Add(() => clicks++);
        // The first click counts. "answers" then switches the group off, so the second leaves the
        // count at 1, and after switching it on again the third makes it 2.
        foreach (var times in new[] { 1, 1, 2 })
        {
            Click("ring");
            Assert.Equal(times, clicks);
            Click("answers");
        }
    }

    [Fact]
    public void A_drawer_that_is_out_is_off_and_comes_back()
    {
        var drawer = App.Find<UITweenMoveAnimationWithDisable>()!;
        foreach (var isIn in new[] { false, true })
        {
            Click("move");
            // Sixty steps of three frames are three seconds, time enough for the drawer to finish
            // its move.
            for (var i = 0; i < 60; i++) Step();
            Assert.Equal(isIn, drawer.Host.Active);
        }
    }

    [Fact]
    public void Only_a_click_in_the_hole_of_a_mask_reaches_its_button()
    {
        Click("turn page");
        var clicks = new List<string>();
        foreach (var name in new[] { "inside", "outside" })
        {
            // Both buttons get a listener and are clicked in the same way, so only the mask can
            // keep "outside" from the list.
            App.FindObject(name)!.Get<Button>()!.onClick.Add(() => clicks.Add(name));
            Click(name);
        }

        Assert.Equal(["inside"], clicks);
    }

    /// <summary>
    /// The window is either still open on looking back or was closed before. Two rounds show that
    /// it opens again in both cases.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_window_among_the_things_of_the_scene_opens_each_time_and_stays_behind(bool closed)
    {
        for (var i = 0; i < 2; i++)
        {
            Click("look");
            var window = UIMainController.Instance.GetWindow<UIBaseWindow>("QuitGamePopup")!;
            Assert.False(window.IsWindowCompletelyClosed());
            if (closed) window.CloseWindow();
            // Thirty steps are one and a half seconds, which lets the window finish its animation.
            for (var j = 0; j < 30; j++) Step();
            Click("look back");
            for (var j = 0; j < 30; j++) Step();
            Assert.True(window.IsWindowCompletelyClosed());
        }
    }

    /// <summary>
    /// A cell of 100 and a space of 10 put the cells 110 apart. With two cells to a group, a group
    /// space of 30 is added before the third and again before the fifth: 220 + 30 = 250 and 440 +
    /// 60 = 500. The right corner turns the order round.
    /// </summary>
    [Theory]
    [InlineData(UIHorizontalGridLayout.Corner.UpperLeft, 0, new float[] { 0, 110, 220, 330, 440 })]
    [InlineData(UIHorizontalGridLayout.Corner.UpperLeft, 30, new float[] { 0, 110, 250, 360, 500 })]
    [InlineData(UIHorizontalGridLayout.Corner.UpperRight, 0, new float[] { 440, 330, 220, 110, 0 })]
    public void Cells_stand_in_a_row(UIHorizontalGridLayout.Corner corner, float groupsSpace, float[] lefts)
    {
        Click("turn page");
        var row = App.Find<UIHorizontalGridLayout>()!;
        (row.startCorner, row.groupsSpace, row.constraintCount, row.curveScale) = (corner, groupsSpace, 2, 0);
        (row.cellSize, row.spacing, row.Align) = (new(100), new(10, 0), Align.TopLeft);
        Step();

        Assert.Equal(lefts, Enumerable.Range(0, 5).Select(i => MathF.Round(((UiRect)row.Transform.Child(i)!).LowerLeft.X)));
    }

    [Fact]
    public void A_row_that_is_rebuilt_follows_what_was_set_behind_its_back()
    {
        Click("turn page");
        var row = App.Find<UIHorizontalGridLayout>()!;
        // The row is laid out once with its old values, so that the later size can only come from
        // the rebuild.
        Step();
        (row.cellSize, row.curveScale) = (new(70), 0);
        row.Host.Get<UIAdvancedLayoutGroup>()!.RebuildLayout();
        Step();

        Assert.Equal(new Vector2(70), ((UiRect)row.Transform.Child(0)!).Size);
    }

    [Fact]
    public void Beads_lie_evenly_along_their_line()
    {
        Click("turn page");
        var beads = App.Find<UILineRendererLayout>()!.Childrens;

        // Five beads have four gaps between them, and 780 / 4 = 195.
        Assert.Equal([0, 195, 390, 585, 780], beads.Select(x => MathF.Round(x.LocalPosition.X)));
    }

    [Fact]
    public void A_bundle_of_styles_gives_a_text_all_of_them()
    {
        Click("turn page");
        var text = App.Find<LocalizedTextStyleComponent>()!.Host.Get<Label>()!;

        Assert.Equal(56, text.Size);
        Assert.NotNull(text.Gradient);
        Assert.Same(Assets.Load<Material>("outline-purple"), text.FontMaterial);
    }

    [Fact]
    public void A_button_changes_its_light_with_its_state()
    {
        Click("turn page");
        var picture = App.FindObject("lights")!.Get<Picture>()!;
        // The clicks go through a round of states, and the last one must take the material away
        // again.
        foreach (var light in new[] { "light", "shining", "light", null })
        {
            Click("lights");
            Assert.Same(light == null ? null : Assets.Load<Material>(light), picture.Material);
        }
    }

    public void Dispose() => app.Dispose();

    /// <summary>
    /// Presses in the middle of the named object and lets go, with frames after both, since a
    /// button needs to see the press and the release in different frames.
    /// </summary>
    void Click(string name)
    {
        var rect = (UiRect)App.FindObject(name)!.Transform;
        app.Input.Press(rect.Host.FindUp<Canvas>()!.ToScreen(rect.Center));
        Step();
        app.Input.Release();
        Step();
    }

    /// <summary>
    /// Three frames make 0.05 seconds.
    /// </summary>
    void Step()
    {
        for (var i = 0; i < 3; i++) app.Step(1 / 60f);
    }
}
