/*
 * Sets children in a single row or column, along the axis that Row or Column passes in. Asking
 * adds up the children's needs along that axis and takes the largest across it. Applying divides
 * the given size among them along the axis, and sizes each child by itself across it. The child
 * list comes from InputWidth, so that has to run before the other steps.
 */
namespace Brisvale.Engine;

/// <summary>Children one after the other, each as long as it likes; what has a flexible size shares the room that is left.</summary>
public abstract class Line : LayoutGroup
{
    readonly int along;

    [Authored] float spacing;
    [Authored] bool stretch;

    private protected Line(int along) => this.along = along;

    public float Spacing
    {
        get => spacing;
        set => Change(ref spacing, value);
    }

    /// <summary>Makes all children as wide as the line.</summary>
    public bool Stretch
    {
        get => stretch;
        set => Change(ref stretch, value);
    }

    public override void InputWidth()
    {
        base.InputWidth();
        Ask(0);
    }

    public override void InputHeight() => Ask(1);

    public override void ApplyWidth() => Apply(0);

    public override void ApplyHeight() => Apply(1);

    void Ask(int axis)
    {
        float min = 0, preferred = 0;
        foreach (var child in Children)
        {
            var room = Room.Of(child, axis);
            min = axis == along ? min + room.Min : MathF.Max(min, room.Min);
            preferred = axis == along ? preferred + room.Preferred : MathF.Max(preferred, room.Preferred);
        }

        var rest = Around(axis) + (axis == along ? Gaps : 0);
        // No flexible value is passed, so an outer layout gives the line spare room only if its
        // LayoutItem asks for it.
        Ask(axis, min + rest, preferred + rest);
    }

    void Apply(int axis)
    {
        if (axis == along) ApplyAlong(axis);
        else ApplyAcross(axis);
    }

    void ApplyAlong(int axis)
    {
        float min = 0, preferred = 0, flexible = 0;
        foreach (var child in Children)
        {
            var room = Room.Of(child, axis);
            min += room.Min;
            preferred += room.Preferred;
            flexible += room.Flexible;
        }

        var free = UiRect.Rect.Size[axis] - Around(axis) - Gaps;
        // 0 means minimum sizes, 1 preferred ones. With minimums of 100, preferred sizes of 200
        // and 150 free, it is 0.5, and each child gives up half of its slack. Equal sums would
        // divide by zero, hence the 1.
        var squeeze = preferred > min ? Num.Clamp((free - min) / (preferred - min), 0, 1) : 1;
        var left = MathF.Max(0, free - preferred);
        // With flexible children the block counts as the whole room, so alignment has no effect.
        // Otherwise it is as long as the children come out, which exceeds the room when even the
        // minimums don't fit.
        var at = StartOffset(axis, flexible > 0 ? free + Gaps : MathF.Min(MathF.Max(free, min), preferred) + Gaps);
        foreach (var child in Children)
        {
            var room = Room.Of(child, axis);
            var size = Num.Lerp(room.Min, room.Preferred, squeeze);
            // Flexible values of 1 and 3 split 80 spare units into 20 and 60.
            if (flexible > 0) size += left * room.Flexible / flexible;
            Place(child, axis, at, size);
            at += size + spacing;
        }
    }

    void ApplyAcross(int axis)
    {
        var free = UiRect.Rect.Size[axis] - Around(axis);
        foreach (var child in Children)
        {
            var room = Room.Of(child, axis);
            // A child with minimum 50 and preferred 80 gets 60 where 60 is free, but 50 where only
            // 40 is, and sticks out. A stretched or flexible one takes the free size even below
            // its minimum.
            var size = stretch || room.Flexible > 0 ? free : MathF.Min(room.Preferred, MathF.Max(free, room.Min));
            Place(child, axis, StartOffset(axis, size), size);
        }
    }

    float Gaps => spacing * Math.Max(0, Children.Count - 1);
}

public sealed class Row() : Line(0);

public sealed class Column() : Line(1);
