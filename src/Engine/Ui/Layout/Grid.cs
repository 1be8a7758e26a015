/*
 * Places children in cells of one fixed size. The width pass gathers the children and asks for
 * room; how many rows there are depends on the width the grid is then given, so heights can be
 * settled only afterwards.
 */
namespace Brisvale.Engine;

/// <summary>Equal cells, row by row.</summary>
public sealed class Grid : LayoutGroup
{
    [Authored] Vector2 cell = new(100);
    [Authored] Vector2 spacing;
    [Authored] int columns;

    public Vector2 Cell
    {
        get => cell;
        set => Change(ref cell, value);
    }

    public Vector2 Spacing
    {
        get => spacing;
        set => Change(ref spacing, value);
    }

    /// <summary>0 takes as many as fit.</summary>
    public int Columns
    {
        get => columns;
        set => Change(ref columns, value);
    }

    public override void InputWidth()
    {
        base.InputWidth();
        // With no fixed count it prefers a roughly square block: 10 children wish for 4 columns,
        // though the minimum asked for is one.
        var wished = columns > 0 ? columns : Math.Max(1, (int)MathF.Ceiling(MathF.Sqrt(Children.Count)));
        Ask(0, Length(0, columns > 0 ? columns : 1), Length(0, wished));
    }

    public override void InputHeight()
    {
        var height = Length(1, Rows);
        Ask(1, height, height);
    }

    public override void ApplyWidth()
    {
        foreach (var child in Children) child.Size = cell;
    }

    public override void ApplyHeight()
    {
        // Fewer children than columns narrow the block, so a single short row is aligned by its
        // real width.
        var across = Math.Max(1, Math.Min(Across, Children.Count));
        float left = StartOffset(0, Length(0, across) - Around(0)), top = StartOffset(1, Length(1, Rows) - Around(1));
        for (var i = 0; i < Children.Count; i++)
        {
            Place(Children[i], 0, left + i % across * (cell.X + spacing.X), cell.X);
            Place(Children[i], 1, top + i / across * (cell.Y + spacing.Y), cell.Y);
        }
    }

    /// <summary>
    /// n cells have n - 1 gaps, so one gap is added before dividing: 320 wide with cells of 100 and
    /// gaps of 10 gives 330 / 110 = 3. The small extra keeps rounding from losing a column that
    /// just fits.
    /// </summary>
    int Across => columns > 0 ? columns : Math.Max(1, (int)((UiRect.Rect.Width - Around(0) + spacing.X + 0.001f) / (cell.X + spacing.X)));

    /// <summary>
    /// Rounds up, so a partly filled last row counts; Across is at least 1, which keeps the
    /// division valid.
    /// </summary>
    int Rows => (Children.Count + Across - 1) / Across;

    float Length(int axis, int count) => Around(axis) + count * cell[axis] + Math.Max(0, count - 1) * spacing[axis];
}
