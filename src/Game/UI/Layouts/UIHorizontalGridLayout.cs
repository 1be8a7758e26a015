/*
 * Lays its children out in one row over two passes. The width pass gives each child the cell size;
 * the height pass does all the placing, on both axes. There a child gets its x first, because the
 * bow works out its y and its tilt from that x.
 */
namespace Brisvale.Game;

/// <summary>One row of equal cells, in groups if wanted, straight or bent like a hand of cards.</summary>
public sealed class UIHorizontalGridLayout : LayoutGroup
{
    public enum Corner
    {
        UpperLeft = 0,
        UpperRight = 1,
        LowerLeft = 2,
        LowerRight = 3,
    }

    [Authored] Corner _startCorner;
    [Authored] Vector2 _cellSize = new(100);
    [Authored] Vector2 _spacing;
    [Authored] int _constraintCount = 3;
    [Authored] float _groupsSpace;
    [Authored] float _curveScale;
    [Authored] bool _curveRotation = true;

    /// <summary>A right one fills the row from the right.</summary>
    public Corner startCorner
    {
        get => _startCorner;
        set => Change(ref _startCorner, value);
    }

    public Vector2 cellSize
    {
        get => _cellSize;
        set => Change(ref _cellSize, value);
    }

    public Vector2 spacing
    {
        get => _spacing;
        set => Change(ref _spacing, value);
    }

    /// <summary>Cells in a group.</summary>
    public int constraintCount
    {
        get => _constraintCount;
        // At least 1, since ApplyHeight divides by it.
        set => Change(ref _constraintCount, Math.Max(1, value));
    }

    public float groupsSpace
    {
        get => _groupsSpace;
        set => Change(ref _groupsSpace, Math.Max(0, value));
    }

    /// <summary>The radius of the bow; 0 for none.</summary>
    public float curveScale
    {
        get => _curveScale;
        set => Change(ref _curveScale, value);
    }

    /// <summary>The cells lean with the bow.</summary>
    public bool curveRotation
    {
        get => _curveRotation;
        set => Change(ref _curveRotation, value);
    }

    public override void InputWidth()
    {
        base.InputWidth();
        Ask(0, Around(0) + cellSize.X, Around(0) + cellSize.X);
    }

    public override void InputHeight() => Ask(1, Around(1) + cellSize.Y, Around(1) + cellSize.Y);

    public override void ApplyWidth()
    {
        foreach (var child in Children) child.Size = cellSize;
    }

    public override void ApplyHeight()
    {
        var count = Children.Count;
        var left = StartOffset(0, count * cellSize.X + (count - 1) * spacing.X);
        var top = StartOffset(1, cellSize.Y);
        for (var i = 0; i < count; i++)
        {
            // Only left or right matters here: from the right, the first of 5 children takes
            // column 4.
            var column = startCorner is Corner.UpperRight or Corner.LowerRight ? count - 1 - i : i;
            // The whole-number division gives the groups passed so far: with cells of 100, spacing
            // 10, groups of 3 and a groupsSpace of 20, child 4 of a left start lies at left + 440
            // + 20.
            Place(Children[i], 0, left + column * (cellSize.X + spacing.X) + i / constraintCount * groupsSpace, cellSize.X);
            if (Num.Near(curveScale, 0)) Place(Children[i], 1, top, cellSize.Y);
            else Bend(Children[i], top + (count - 1) * spacing.Y);
        }
    }

    void Bend(UiRect child, float top)
    {
        // Needs the x that ApplyHeight has just placed. With a radius of 500, a child at x = 300
        // gets 500 - 400 = 100 added to its top, one at 0 nothing.
        var x = child.LocalPosition.X;
        Place(child, 1, top + curveScale - MathF.Sqrt(MathF.Abs(curveScale * curveScale - x * x)), cellSize.Y);
        // At x = 300 of 500 this is about 53 - 90 = -37 degrees, at 0 none. The clamp keeps Acos
        // from giving NaN beyond the radius.
        if (curveRotation) child.LocalAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Acos(Num.Clamp(x / curveScale, -1, 1))) - 90);
    }
}
