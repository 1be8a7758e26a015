namespace Brisvale.Engine;

/// <summary>What its object wants from the layout around it; −1 leaves a value to what the object holds.</summary>
public sealed class LayoutItem : Behaviour
{
    [Authored] Vector2 min = new(-1);
    [Authored] Vector2 preferred = new(-1);
    [Authored] Vector2 flexible = new(-1);
    [Authored] bool excluded;

    public Vector2 Min
    {
        get => min;
        set => Set(ref min, value);
    }

    public Vector2 Preferred
    {
        get => preferred;
        set => Set(ref preferred, value);
    }

    /// <summary>Its share of the room that is left over.</summary>
    public Vector2 Flexible
    {
        get => flexible;
        set => Set(ref flexible, value);
    }

    /// <summary>The layout passes it over.</summary>
    public bool Excluded
    {
        get => excluded;
        set => Set(ref excluded, value);
    }

    internal override void OnSwitched(bool on)
    {
        if (Transform is not UiRect rect) return;
        rect.item = on ? this : null;
        rect.MarkLayout();
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (Transform is UiRect rect) rect.MarkLayout();
    }
}
