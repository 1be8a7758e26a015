/*
 * Checks that the mouse wheel turns a paged view by one page at a time, using a real window stage,
 * a frame of three pages and a pointer held over the frame.
 */
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class PagedViewTests : IDisposable
{
    readonly WindowStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_notch_of_the_wheel_turns_one_page_and_stops_at_the_ends()
    {
        var frame = UiRect.Make("frame", stage.Root.windowsRoot);
        frame.Size = new Vector2(400);
        frame.Host.Add<Picture>();
        var view = frame.Host.Add<UIScrollRect>();
        (view.emptyPage, view.content) = (frame, UiRect.Make("strip", frame));
        for (var i = 0; i < 3; i++) UiRect.Make("page", view.content);
        stage.Play(0.1f);
        App.Current.Input.Move(stage.Root.canvasScaler.ToScreen(frame.Center));

        // A big turn of -5 still moves one page and leaves nothing over. Two halves add up: the
        // first stays on page 1, the second reaches 2. Past either end, at 0 and at 2, the page
        // stays.
        foreach (var (notches, page) in new[] { (1, 0), (-5, 1), (-0.5f, 1), (-0.5f, 2), (-1, 2), (1, 1) })
        {
            App.Current.Input.Wheel(notches);
            stage.Play(0.1f);
            Assert.Equal(page, view.current);
        }

        // After the movement has settled, the position is the negative of the page number, so page
        // 1 lies at -1.
        stage.Play(4);
        Assert.Equal(-1, view.floatValue, tolerance: 0.01f);
    }
}
