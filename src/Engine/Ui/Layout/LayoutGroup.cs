namespace Brisvale.Engine;

/// <summary>
/// Places its children. It runs in four steps: the widths that are asked for from the leaves up, the widths given from the
/// root down, then the same for heights.
/// </summary>
public abstract class LayoutGroup : Behaviour
{
    [Authored] Border padding;
    [Authored] Align align;
    [Authored] bool fitWidth;
    [Authored] bool fitHeight;

    Room width;
    Room height;
    bool marked;

    public UiRect UiRect => (UiRect)Transform;

    public Border Padding
    {
        get => padding;
        set => Change(ref padding, value);
    }

    public Align Align
    {
        get => align;
        set => Change(ref align, value);
    }

    /// <summary>Gives itself the width that its children need.</summary>
    public bool FitWidth
    {
        get => fitWidth;
        set => Change(ref fitWidth, value);
    }

    public bool FitHeight
    {
        get => fitHeight;
        set => Change(ref fitHeight, value);
    }

    /// <summary>The laid-out ones: active, not excluded, in their order. Gathered by <see cref="InputWidth"/>.</summary>
    protected List<UiRect> Children { get; } = [];

    /// <summary>Set while its layout runs, so that its own changes don't mark it again.</summary>
    internal bool Running { get; set; }

    public virtual void InputWidth()
    {
        Children.Clear();
        foreach (var child in Transform.children)
            if (child is UiRect { host: { activeSelf: true, doomed: false } } rect && rect.item is not { Excluded: true })
                Children.Add(rect);
    }

    public abstract void InputHeight();

    public abstract void ApplyWidth();

    public abstract void ApplyHeight();

    public void MarkChanged()
    {
        if (marked || Running || !enabledNow) return;
        marked = true;
        App.Current.Ui.Layouts.Add(this);
    }

    /// <summary>Tells how much room it needs; <paramref name="axis"/> 0 is the width.</summary>
    protected void Ask(int axis, float min, float preferred, float flexible = -1)
    {
        if (axis == 0) width = new Room(min, preferred, flexible);
        else height = new Room(min, preferred, flexible);
    }

    /// <summary>Position counts from the left, or from the top.</summary>
    protected static void Place(UiRect child, int axis, float position, float size)
    {
        var corner = axis == 0 ? 0 : 1;
        Vector2 min = child.AnchorMin, max = child.AnchorMax, at = child.AnchoredPosition, all = child.Size;
        min[axis] = max[axis] = corner;
        (child.AnchorMin, child.AnchorMax) = (min, max);
        all[axis] = size;
        child.Size = all;
        var pivot = child.Pivot[axis];
        at[axis] = axis == 0 ? position + size * pivot : -position - size * (1 - pivot);
        child.AnchoredPosition = at;
    }

    /// <summary>Where a block of that size begins, by padding and alignment.</summary>
    protected float StartOffset(int axis, float size)
    {
        var room = UiRect.Rect.Size[axis] - Around(axis) - size;
        return axis == 0 ? padding.Left + room * align.X() : padding.Top + room * align.Y();
    }

    /// <summary>Padding on both sides.</summary>
    protected float Around(int axis) => axis == 0 ? padding.Left + padding.Right : padding.Top + padding.Bottom;

    /// <summary>Stores a value; only a new one makes the layout run again.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkChanged();
    }

    internal Room Need(int axis) => axis == 0 ? width : height;

    internal void Unmark() => marked = false;

    /// <summary>Takes the size that its children need, where it is told to.</summary>
    internal void Fit(int axis)
    {
        if (!(axis == 0 ? fitWidth : fitHeight)) return;
        var size = UiRect.Size;
        size[axis] = Need(axis).Preferred;
        UiRect.Size = size;
    }

    internal override void OnSwitched(bool on)
    {
        if (Transform is not UiRect rect) return;
        rect.layout = on ? this : null;
        if (on) MarkChanged();
        rect.MarkLayout();
    }
}
