namespace Brisvale.Engine;

/// <summary>A handle on a line; its length is the share that can be seen. It also serves as a progress bar.</summary>
public sealed class ScrollBar : Behaviour
{
    public readonly Signal<float> onChange = new();

    /// <summary>Stretches along its parent.</summary>
    public UiRect? handle;

    /// <summary>Runs from the bottom up.</summary>
    public bool vertical;

    [Authored] float value;
    [Authored] float share = 0.2f;
    float grabbed;

    public bool Interactable { get; set; } = true;

    /// <summary>From 0 to 1. A new value from code is told like one from the player.</summary>
    public float Value
    {
        get => value;
        set
        {
            value = Num.Clamp(value, 0, 1);
            if (this.value == value) return;
            this.value = value;
            Show();
            onChange.Raise(value);
        }
    }

    /// <summary>Length of the handle, from 0 to 1.</summary>
    public float Share
    {
        get => share;
        set
        {
            share = Num.Clamp(value, 0, 1);
            Show();
        }
    }

    protected internal override void OnPointerDown(PointerEvent e)
    {
        var at = At(e);
        var start = value * (1 - share);
        // On the handle it is grabbed where it is, elsewhere it jumps under the pointer.
        grabbed = at >= start && at <= start + share ? at - start : share / 2;
        Follow(e);
    }

    protected internal override void OnDrag(PointerEvent e) => Follow(e);

    internal override void OnSwitched(bool on)
    {
        if (on) Show();
    }

    void Follow(PointerEvent e)
    {
        if (Interactable && share < 1) Value = (At(e) - grabbed) / (1 - share);
    }

    float At(PointerEvent e)
    {
        var line = handle != null && handle.Parent is UiRect parent ? parent : (UiRect)Transform;
        var axis = vertical ? 1 : 0;
        var length = line.Rect.Size[axis];
        return length > 0 ? (line.PointAt(e.Position)[axis] - line.Rect.Min[axis]) / length : 0;
    }

    void Show()
    {
        if (handle == null) return;
        var axis = vertical ? 1 : 0;
        Vector2 min = handle.AnchorMin, max = handle.AnchorMax;
        min[axis] = value * (1 - share);
        max[axis] = min[axis] + share;
        (handle.AnchorMin, handle.AnchorMax) = (min, max);
    }
}
