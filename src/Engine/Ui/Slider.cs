/*
 * Pointer presses and drags go through Follow, which turns the pointer's place along the line into
 * a Share. Share maps that onto Min to Max and hands it to Value, where rounding, clamping,
 * redrawing and telling listeners happen for player and code alike.
 */
namespace Brisvale.Engine;

/// <summary>A value that the player chooses along a line.</summary>
public sealed class Slider : Behaviour
{
    public readonly Signal<float> onChange = new();

    /// <summary>Moves along its parent.</summary>
    public UiRect? handle;

    /// <summary>Filled up to the value.</summary>
    public Picture? fill;

    [Authored] float min;
    [Authored] float max = 1;
    [Authored] float value;
    [Authored] bool whole;

    public bool Interactable { get; set; } = true;

    public float Min
    {
        get => min;
        // The tuple stores the new end first, then sends the old value through Value to be clamped
        // again.
        set => (min, Value) = (value, this.value);
    }

    public float Max
    {
        get => max;
        set => (max, Value) = (value, this.value);
    }

    /// <summary>Only whole numbers.</summary>
    public bool Whole
    {
        get => whole;
        set => (whole, Value) = (value, this.value);
    }

    /// <summary>A new value from code is told like one from the player.</summary>
    public float Value
    {
        get => value;
        set
        {
            value = Num.Clamp(whole ? Num.Round(value) : value, min, max);
            var changed = this.value != value;
            this.value = value;
            // Runs even for an unchanged value, since a new end moves the handle: 5 of 0 to 10
            // sits at 0.5, of 0 to 20 at 0.25.
            Show();
            if (changed) onChange.Raise(value);
        }
    }

    /// <summary>The value's place between the ends, from 0 to 1.</summary>
    public float Share
    {
        get => max > min ? (value - min) / (max - min) : 0;
        set => Value = min + (max - min) * Num.Clamp(value, 0, 1);
    }

    protected internal override void OnPointerDown(PointerEvent e) => Follow(e);

    protected internal override void OnBeginDrag(PointerEvent e) => Follow(e);

    protected internal override void OnDrag(PointerEvent e) => Follow(e);

    internal override void OnSwitched(bool on)
    {
        if (on) Show();
    }

    void Follow(PointerEvent e)
    {
        if (!Interactable) return;
        var line = handle != null && handle.Parent is UiRect parent ? parent : (UiRect)Transform;
        var area = line.Rect;
        // Both are measured from the pivot: with X -100 and width 200, a point at 50 gives 0.75.
        if (area.Width > 0) Share = (line.PointAt(e.Position).X - area.X) / area.Width;
    }

    void Show()
    {
        if (fill != null) fill.Fill = Share;
        if (handle == null) return;
        // Equal X anchors move the handle without stretching it.
        handle.AnchorMin = handle.AnchorMin with { X = Share };
        handle.AnchorMax = handle.AnchorMax with { X = Share };
    }
}
