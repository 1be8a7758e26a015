/*
 * Tests widgets that need no window, on a headless app with a fixed seed and one bare root object.
 * The components are added to that root or made below it, then driven by direct calls, and Play
 * moves time on at 60 frames a second. Most checks come in pairs around a moment, one shortly
 * before a change and one after it, so they hold the speed of the animations as well as their
 * result.
 */
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class WidgetTests : IDisposable
{
    readonly App app = App.Headless(seed: 7);
    /// <summary>
    /// Field initializers run from top to bottom, so the app exists before the root is made.
    /// </summary>
    readonly UiRect root = UiRect.Make("root");

    public void Dispose() => app.Dispose();

    [Fact]
    public void Progress_is_held_between_its_ends_and_moves_there()
    {
        var slider = root.Host.Add<Slider>();
        var bar = root.Host.Add<UIProgressBar>();
        // Of a maximum of 10, the goal of 15 is cut to 10 and the start of -3 is raised to 0. The
        // bar is on its way after 0.3 seconds and there by 0.7.
        bar.SetData(10, 15, -3, needAnimation: true);
        Assert.Equal((10, 0), (slider.Max, slider.Value));
        Play(0.3f);
        Assert.InRange(slider.Value, 5, 9);
        Play(0.4f);
        Assert.Equal(10, slider.Value);
        var percent = root.Host.Add<UISliderPercent>();
        percent.textElement = UiRect.Make("label", root).Host.Add<Label>();
        bar.SetData(20, 9, 0, needAnimation: false);
        percent.SetValue(slider);
        // 9 of 20 is 45%.
        Assert.Equal("45%", percent.textElement.Text);
    }

    [Fact]
    public void One_state_is_shown_at_a_time()
    {
        var element = root.Host.Add<UIStateElement>();
        element.states = [new SceneObject("a", root), new SceneObject("b", root)];
        element.states[1].SetActive(false);
        element.SetState(1);
        // There are only states 0 and 1, so 2 and -1 must leave state 1 showing.
        element.SetState(2);
        element.SetState(-1);
        Assert.Equal((false, true), (element.states[0].Active, element.states[1].Active));
        element.OnApplyBlueprint();
        Assert.Equal((true, false), (element.states[0].Active, element.states[1].Active));
    }

    [Fact]
    public void Letters_come_one_after_the_other_and_call_back_with_the_last()
    {
        var title = Title(4);
        int came = 0, went = 0;
        title.PlayGradientTweenForward(() => came++);
        // This call comes while the letters are still appearing and is ignored: its callback does
        // not come later either, as went stays 0 until the next reverse.
        title.PlayGradientTweenReverse(() => went++);
        Assert.Equal(0, title.listCharArray[3].Alpha);
        Play(0.1f);
        Assert.Equal(0, came);
        Play(0.05f);
        // With four letters the callback comes between 0.1 and 0.15 seconds.
        Assert.Equal((1, 0), (came, went));
        Play(0.6f);
        Assert.Equal(1, title.listCharArray[3].Alpha);

        title.PlayGradientTweenReverse(() => went++);
        Play(0.05f);
        Assert.Equal(0, went);
        Play(0.05f);
        Assert.Equal(1, went);
        // A letter destroyed from outside is still in the list. Show must drop it, leaving three,
        // instead of failing on it.
        EngineObject.DestroyNow(title.listCharArray[0].Host);
        Play(0.5f);
        title.Show();
        Assert.Equal(3, title.listCharArray.Count);
        Assert.All(title.listCharArray, x => Assert.Equal(1, x.Alpha));
    }

    [Fact]
    public void The_wait_icon_empties_one_way_and_fills_the_other_only_while_it_is_seen()
    {
        var icon = Templates.Make("WaitIcon", root).Get<UIWaitIcon>()!;
        Play(0.4f);
        var half = icon.image.Fill;
        Assert.InRange(half, 0.01f, 0.9f);
        icon.Host.SetActive(false);
        Play(1);
        // The fill is exactly the same after a second of being switched off, so the icon neither
        // runs on nor starts over.
        Assert.Equal(half, icon.image.Fill);
        icon.Host.SetActive(true);
        Play(0.6f);
        // Only the time it was seen counts: 0.4 + 0.6 seconds bring it to the way back, and 0.8
        // more to the first direction again.
        Assert.False(icon.image.Clockwise);
        Play(0.8f);
        Assert.True(icon.image.Clockwise);
    }

    TweenTools Title(int letters)
    {
        var title = root.Host.Add<TweenTools>();
        for (var i = 0; i < letters; i++) title.listCharArray.Add(UiRect.Make($"{i}", root).Host.Add<UiGroup>());
        return title;
    }

    void Play(float seconds)
    {
        for (var i = 0; i < MathF.Round(seconds * 60); i++) app.Step(1 / 60f);
    }
}
