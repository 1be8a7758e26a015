/*
 * Checks that rows, columns and grids place their children, and that they do so again when a
 * child, a text or a size wish changes. Layout runs within stage.Step(), so each test changes
 * something, steps and then reads positions. Boxes fills a group with children of 50 by 50, and
 * Lefts reads where they ended up. The last test holds the rule that a settled interface costs
 * nothing per frame.
 */
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class LayoutTests : IDisposable
{
    readonly UiStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_row_closes_up_when_a_child_is_switched_off()
    {
        var row = stage.Box("row", 0, 0, 400, 100).Host.Add<Row>();
        row.Spacing = 10;
        row.Padding = new Border(5, 0, 0, 0);
        var boxes = Boxes(row, 3);
        stage.Step();
        // The padding of 5 comes first, then 50 of box and 10 of spacing for each place.
        Assert.Equal([5, 65, 125], Lefts(boxes));
        boxes[0].Host.SetActive(false);
        stage.Step();
        Assert.Equal(5, Left(boxes[1]));
    }

    [Fact]
    public void A_list_grows_with_its_rows_and_their_texts()
    {
        var list = stage.Box("list", 0, 0, 300, 10).Host.Add<Column>();
        (list.FitHeight, list.Stretch) = (true, true);
        var label = stage.Box("label", 0, 0, 10, 10, list.Transform).Host.Add<Label>();
        (label.Font, label.Size, label.Wrap, label.Text) = (UiStage.Font(), 20, true, "one two");
        Boxes(list, 1);
        stage.Step();
        Assert.Equal(300, label.UiRect.Size.X);
        Assert.Equal(24 + 50, list.UiRect.Size.Y, 3);
        // These 44 letters need 440 units in a width of 300, so the label grows from one line of
        // 24 to two. The list must follow with no call other than the change of text.
        label.Text = "one two three four five six seven eight nine";
        stage.Step();
        Assert.Equal(48 + 50, list.UiRect.Size.Y, 3);
    }

    [Fact]
    public void Flexible_children_share_the_room_that_is_left()
    {
        var row = stage.Box("row", 0, 0, 400, 100).Host.Add<Row>();
        var boxes = Boxes(row, 3);
        boxes[1].Host.Add<LayoutItem>().Flexible = new Vector2(1, 0);
        boxes[2].Host.Add<LayoutItem>().Flexible = new Vector2(3, 0);
        for (var i = 0; i < 3; i++)
        {
            stage.Step();
            // A child with a flexible share does not keep its own 50: the 350 beside the first box
            // are split 1 to 3 into 87.5 and 262.5.
            Assert.Equal([0, 50, 137.5f], Lefts(boxes));
            Assert.Equal(262.5f, boxes[2].Size.X);
            // Lays out the same row again. The widths handed out before must not count as wishes
            // in the next pass, or the result would drift.
            row.MarkChanged();
        }
    }

    [Fact]
    public void A_grid_breaks_its_rows_and_centres_them()
    {
        var grid = stage.Box("grid", 0, 0, 250, 400).Host.Add<Grid>();
        (grid.Cell, grid.Align) = (new Vector2(100, 50), Align.Top);
        var boxes = Boxes(grid, 3);
        stage.Step();
        // Two cells of 100 fit into 250 and leave 25 on either side. The third box starts under
        // the first and is not centred alone in its row.
        Assert.Equal([25, 125, 25], Lefts(boxes));
        Assert.Equal(-50, boxes[2].AnchoredPosition.Y + 25);
    }

    [Fact]
    public void At_rest_nothing_is_laid_out_shaped_or_allocated()
    {
        var row = stage.Box("row", 0, 0, 400, 100).Host.Add<Row>();
        foreach (var box in Boxes(row, 5)) box.Host.Add<Picture>();
        var label = stage.Box("label", 0, 200, 400, 50).Host.Add<Label>();
        (label.Font, label.Text) = (UiStage.Font(), "resting");
        var shaped = 0;
        label.Changed.Add(() => shaped++);
        // The first frames may shape and allocate, so they run before counting starts. The bytes
        // are read again before the first assertion, which could allocate itself.
        Frames(10);
        shaped = 0;
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frames(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(0, shaped);
    }

    void Frames(int count)
    {
        for (var i = 0; i < count; i++)
        {
            stage.Step();
            stage.App.Views.Draw();
        }
    }

    UiRect[] Boxes(LayoutGroup group, int count)
    {
        var boxes = new UiRect[count];
        for (var i = 0; i < count; i++) boxes[i] = stage.Box($"box {i}", 0, 0, 50, 50, group.Transform);
        return boxes;
    }

    /// <summary>
    /// LowerLeft counts from the rectangle's anchors, so here it gives the distance from the left
    /// side of the group.
    /// </summary>
    static float Left(UiRect rect) => rect.LowerLeft.X;

    static float[] Lefts(UiRect[] boxes) => Array.ConvertAll(boxes, Left);
}
