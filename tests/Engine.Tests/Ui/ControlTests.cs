/*
 * Drives toggles, sliders, scroll views, scroll bars and text fields through simulated mouse and
 * keyboard input and checks what they show and report. Input is queued on stage.App.Input and read
 * by the next stage.Step(), so a press, a move and a release that must be seen apart need a step
 * between them. Input takes screen pixels with the middle at (960, 540), while stage.Box and
 * stage.Click count from that middle. The helpers at the end build the controls, and change
 * callbacks write to the shared list told. xUnit makes a new instance for each test, so stage and
 * list start fresh.
 */
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class ControlTests : IDisposable
{
    readonly UiStage stage = new();
    readonly List<string> told = [];

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_set_keeps_one_toggle_on()
    {
        var set = stage.Root.Host.Add<ToggleSet>();
        var a = Toggle("a", -100, set);
        var b = Toggle("b", 100, set);
        a.Value = true;
        // This click on the toggle that is already on must do nothing: a set does not let its only
        // chosen toggle go off. That is why told has no "a False" until b is clicked, and then the
        // old one reports before the new one.
        stage.Click(-100, 0);
        stage.Click(100, 0);
        Assert.Equal((false, true), (a.Value, b.Value));
        Assert.Equal(["a True", "a False", "b True"], told);
    }

    [Fact]
    public void A_toggle_shows_its_state_and_tells_only_changes()
    {
        var toggle = Toggle("a", 0, null);
        toggle.on = stage.Box("on", 0, 0, 10, 10, toggle.Transform).Host;
        toggle.off = stage.Box("off", 0, 0, 10, 10, toggle.Transform).Host;
        toggle.Value = true;
        // Setting the same value again must not call onChange, so told holds a single "a True" at
        // the end. The click on the toggle that is not Interactable adds nothing either.
        toggle.Value = true;
        Assert.Equal((true, false), (toggle.on.Active, toggle.off.Active));
        toggle.Interactable = false;
        stage.Click(0, 0);
        Assert.Equal(["a True"], told);
    }

    [Fact]
    public void A_slider_follows_the_pointer_and_keeps_to_whole_numbers()
    {
        var line = stage.Box("slider", 0, 0, 200, 20);
        // The picture gives the line an area that the pointer can hit.
        line.Host.Add<Picture>();
        var slider = line.Host.Add<Slider>();
        (slider.Max, slider.Whole) = (10, true);
        slider.handle = stage.Box("handle", 0, 0, 20, 20, line);
        slider.onChange.Add(v => told.Add($"{v}"));
        // 32 right of the middle is 132 of the 200 units, about 6.6 on a scale of 10, which Whole
        // rounds to 7. The later move to 500 lies far beyond the line and is held at Max, which
        // puts the handle's anchor at 1.
        stage.App.Input.Press(new Vector2(960 + 32, 540));
        stage.Step();
        stage.App.Input.Move(new Vector2(960 + 500, 540));
        stage.Step();
        Assert.Equal(["7", "10"], told);
        Assert.Equal(1, slider.handle.AnchorMin.X);
    }

    [Fact]
    public void A_scrolled_list_shows_its_ends_at_any_time_and_comes_back_from_beyond()
    {
        // Ten rows of 100 make 1000 units in a window of 700, so the content can travel 300.
        // Vertical is 1 at the top and 0 at the bottom, where the content stands 300 higher.
        var view = Scroll(rows: 10);
        Assert.Equal(1, view.Vertical);
        view.Vertical = 0;
        Assert.Equal(300, view.Content.AnchoredPosition.Y, 3);
        // There is no step between adding this row and setting Vertical, so the setter has to work
        // with the new length of 1100 by itself: 1100 - 700 = 400.
        stage.Box("another", 0, 0, 50, 100, view.Content);
        view.Vertical = 0;
        Assert.Equal(400, view.Content.AnchoredPosition.Y, 3);

        view.Vertical = 1;
        stage.App.Input.Press(new Vector2(960, 540));
        stage.Step();
        // Pulls the list down by 100 pixels in steps of 20 while it is already at its top. Beyond
        // the end the content follows only in part, hence the range of -90 to -20, and after the
        // release it returns to 0 within 90 frames.
        for (var y = 540; y >= 440; y -= 20)
        {
            stage.App.Input.Move(new Vector2(960, y));
            stage.Step();
        }

        Assert.InRange(view.Content.AnchoredPosition.Y, -90, -20);
        stage.App.Input.Release();
        for (var i = 0; i < 90; i++) stage.Step();
        Assert.Equal(0, view.Content.AnchoredPosition.Y, 2);
    }

    [Fact]
    public void The_bar_follows_the_length_of_the_list_and_moves_it()
    {
        var view = Scroll(rows: 10);
        var bar = stage.Box("bar", 300, 0, 20, 700).Host.Add<ScrollBar>();
        bar.Host.Add<Picture>();
        (bar.vertical, view.verticalBar) = (true, bar);
        // The list is now 1400 long in a window of 700, so the bar's Share is 0.5.
        stage.Box("row", 0, 0, 50, 400, view.Content);
        stage.Step();
        Assert.Equal((0.5f, 1), (bar.Share, bar.Value));
        // Switching the view off and on must not cut its tie to the bar, which the press that
        // follows relies on.
        view.Host.SetActive(false);
        view.Host.SetActive(true);
        // The bar reaches 350 down from the middle, so 349 is its last unit and the list jumps to
        // its end.
        stage.App.Input.Press(new Vector2(960 + 300, 540 - 349));
        stage.Step();
        Assert.Equal(0, view.Vertical);
        // The content stands at 700 when the list shrinks to 1000 and may travel only 300. The
        // view has to bring it back to the new end by itself once the pointer lets go.
        EngineObject.Destroy(view.Content.Child("row")!.Host);
        stage.App.Input.Release();
        for (var i = 0; i < 60; i++) stage.Step();
        Assert.Equal(300, view.Content.AnchoredPosition.Y, 2);
    }

    [Fact]
    public void The_wheel_scrolls_no_further_than_the_end()
    {
        var view = Scroll(rows: 10);
        // The wheel turns what lies under the pointer, so the pointer is first put over the
        // window.
        stage.App.Input.Move(new Vector2(960, 540));
        stage.App.Input.Wheel(-1);
        stage.Step();
        // One notch moves 120 units: 120 / 300 = 0.4. Ten more would be 1200, but the list stops
        // at its end and does not swing past it as a dragged one does.
        Assert.Equal(0.4f, 1 - view.Vertical, 2);
        stage.App.Input.Wheel(-10);
        stage.Step();
        Assert.Equal(0, view.Vertical, 3);
    }

    [Fact]
    public void A_list_whose_rows_fit_has_no_bar()
    {
        // Seven rows of 100 fill the window of 700 exactly, which counts as fitting. The eighth
        // brings the bar out, and taking a row away hides it again.
        var view = Scroll(rows: 7);
        var bar = stage.Box("bar", 150, 0, 20, 700);
        view.verticalBar = bar.Host.Add<ScrollBar>();
        stage.Box("one more", 0, 0, 50, 100, view.Content);
        stage.Step();
        Assert.True(bar.Host.Active);
        EngineObject.Destroy(view.Content.Child(0)!.Host);
        stage.Step();
        stage.Step();
        Assert.False(bar.Host.Active);
    }

    [Fact]
    public void The_wheel_also_turns_a_list_that_runs_to_the_right()
    {
        var window = stage.Box("window", 0, 0, 200, 100);
        window.Host.Add<Picture>();
        var view = window.Host.Add<ScrollView>();
        (view.MovesHorizontally, view.MovesVertically) = (true, false);
        view.Content = stage.Box("strip", 0, 0, 500, 100, window);
        // With 500 units in a window of 200 there are again 300 to travel, so a notch is 0.4 here
        // too. Turning the wheel down raises Horizontal, whereas it lowers Vertical.
        view.Horizontal = 0;
        stage.App.Input.Move(new Vector2(960, 540));
        stage.App.Input.Wheel(-1);
        stage.Step();
        Assert.Equal(0.4f, view.Horizontal, 2);
    }

    [Fact]
    public void A_list_is_grabbed_where_it_was_pressed()
    {
        var view = Scroll(rows: 10);
        stage.App.Input.Press(new Vector2(960, 540));
        stage.Step();
        stage.App.Input.Move(new Vector2(960, 600));
        stage.Step();
        // The content moves by the full 60 pixels, so nothing is lost to the distance a pointer
        // must travel before a drag begins. At 60 of 300 the list is within its ends and does not
        // resist.
        Assert.Equal(60, view.Content.AnchoredPosition.Y, 2);
    }

    [Fact]
    public void A_text_field_edits_at_its_caret_and_asks_its_filter()
    {
        var field = Field();
        // A filter refuses a letter by returning '\0' and may otherwise return the letter to
        // insert.
        field.Filter = (_, _, letter) => letter == '!' ? '\0' : letter;
        field.Limit = 8;
        stage.Click(0, 0);
        stage.App.Input.Type("Ab!c");
        stage.Step();
        Assert.False(Keys.Down(Key.A));
        // The keys work in order within one frame. From "Abc" with the caret at the end, Left and
        // Backspace remove the b, and End puts the caret behind "Ac"; without End the next letters
        // would land before the c.
        Press(Key.Left, Key.Backspace, Key.End);
        stage.App.Input.Type("<b>");
        stage.Step();
        Assert.Equal("Ac<b>", field.Text);
        // Five letters of 10 units: the typed <b> is shown as text and not taken as a tag.
        Assert.Equal(50, field.label.PreferredWidth, 3);

        // Five of the eight places are taken. The paste drops the '!' first and then fills the
        // three left with x, y and z, so a refused letter uses up no place.
        Device.Clipboard = "x!yz and more";
        stage.App.Input.Hold(Key.Control);
        Press(Key.V);
        Assert.Equal("Ac<b>xyz", field.Text);
    }

    [Theory]
    [InlineData("click", "mum")]
    [InlineData("code", "mum")]
    [InlineData("click again", "kidmum")]
    [InlineData("double click", "mum")]
    public void The_first_letter_replaces_what_stood_there_until_a_further_click_sets_the_caret(string how, string text)
    {
        var field = Field();
        field.Text = "kid";
        if (how == "code") field.Selected = true;
        else stage.Click(140, 0);
        // Lets enough time pass that the next click is not part of a double click. It then sets
        // the caret, and as 140 lies far right of the 30 units of "kid", the caret goes to the
        // end.
        if (how == "click again") stage.App.Step(1);
        if (how.Contains(' ')) stage.Click(140, 0);
        stage.App.Input.Type("mum");
        stage.Step();
        Assert.Equal(text, field.Text);
    }

    [Theory]
    [InlineData("abc", false)]
    [InlineData("abcd", true)]
    [InlineData("a!", true)]
    [InlineData("a字", true)]
    public void A_text_field_jolts_when_it_refuses_a_letter(string typed, bool isRefused)
    {
        var field = Field();
        (field.Limit, field.Filter) = (3, (_, _, letter) => letter == '!' ? '\0' : letter);
        stage.Click(0, 0);
        stage.App.Input.Type(typed);
        stage.Step();
        stage.Step();
        // The jolt shows as a scale other than one on the label, and a later step with a longer
        // time must leave no trace of it.
        Assert.Equal(isRefused, field.label.Transform.LocalScale != Vector3.One);
        stage.App.Step(1);
        Assert.Equal(Vector3.One, field.label.Transform.LocalScale);
    }

    [Fact]
    public void Who_writes_keeps_escape_and_enter_for_the_game()
    {
        var field = Field();
        stage.Click(0, 0);
        stage.App.Input.Key(Key.Escape);
        stage.App.Input.Key(Key.Space);
        stage.Step();
        // While a field is being written in, Space is withheld from Keys, but Escape still gets
        // through.
        Assert.Equal((true, false), (Keys.Down(Key.Escape), Keys.Down(Key.Space)));
        stage.Box("panel", 500, 300, 100, 100).Host.Add<Picture>();
        // A click on another graphic leaves the field selected. The panel ends at 550, so the
        // click at 700 hits nothing, and that one ends the writing.
        stage.Click(500, 300);
        Assert.True(field.Selected);
        stage.Click(700, 300);
        Assert.False(field.Selected);
        stage.App.Input.Key(Key.Space);
        stage.Step();
        Assert.True(Keys.Down(Key.Space));
    }

    /// <summary>
    /// Sends the keys within a single frame, in the order given.
    /// </summary>
    void Press(params Key[] keys)
    {
        foreach (var key in keys) stage.App.Input.Key(key);
        stage.Step();
    }

    TextField Field()
    {
        var rect = stage.Box("field", 0, 0, 300, 50);
        rect.Host.Add<Picture>();
        var label = stage.Box("label", 0, 0, 300, 50, rect).Host.Add<Label>();
        (label.Font, label.Size, label.Align) = (UiStage.Font(), 20, Align.Left);
        // The object is off while the field is added, so that the field first becomes active with
        // its label already set.
        rect.Host.SetActive(false);
        var field = rect.Host.Add<TextField>();
        field.label = label;
        rect.Host.SetActive(true);
        return field;
    }

    Toggle Toggle(string name, float x, ToggleSet? set)
    {
        var rect = stage.Box(name, x, 0, 50, 50);
        rect.Host.Add<Picture>();
        // Off until the group and the callback are set, so that the toggle first becomes active as
        // a member of its set.
        rect.Host.SetActive(false);
        var toggle = rect.Host.Add<Toggle>();
        toggle.group = set;
        toggle.onChange.Add(v => told.Add($"{name} {v}"));
        rect.Host.SetActive(true);
        return toggle;
    }

    ScrollView Scroll(int rows)
    {
        var window = stage.Box("window", 0, 0, 200, 700);
        window.Host.Add<Picture>();
        window.Host.Add<RectMask>();
        var view = window.Host.Add<ScrollView>();
        var content = UiRect.Make("content", window);
        // The height starts at 0 because the Column sets it from the rows, 100 for each.
        content.Place("top", size: new Vector2(200, 0));
        content.Host.Add<Column>().FitHeight = true;
        view.Content = content;
        for (var i = 0; i < rows; i++) stage.Box($"row {i}", 0, 0, 50, 100, content);
        // Lays out the rows, so that callers get a view whose content has its full length.
        stage.Step();
        return view;
    }
}
