namespace Brisvale.Engine;

/// <summary>A switch that a click turns over.</summary>
public sealed class Toggle : Behaviour
{
    public readonly Signal<bool> onChange = new();

    /// <summary>Shown while it is on.</summary>
    public SceneObject? on;

    /// <summary>Shown while it is off.</summary>
    public SceneObject? off;

    /// <summary>Switches the others in it off.</summary>
    public ToggleSet? group;

    /// <summary>What the picture on this object takes while nobody can turn it over; none looks like the usual one.</summary>
    public Sprite? disabled;

    [Authored] bool value;
    [Authored] bool interactable = true;
    [Authored] Sprite? usual;

    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value) return;
            interactable = value;
            if (disabled == null || host.Get<Picture>() is not { } picture) return;
            if (!value) usual = picture.Sprite;
            picture.Sprite = value ? usual : disabled;
        }
    }

    /// <summary>A new value from code is told like one from the player.</summary>
    public bool Value
    {
        get => value;
        set
        {
            if (this.value == value || !value && group != null && group.Holds(this)) return;
            this.value = value;
            Show();
            if (value && group != null) group.Choose(this);
            onChange.Raise(value);
        }
    }

    protected internal override void OnPointerClick(PointerEvent e)
    {
        if (Interactable) Value = !value;
    }

    internal override void OnSwitched(bool on)
    {
        if (group != null && on) group.Join(this);
        if (group != null && !on) group.Leave(this);
        if (on) Show();
    }

    void Show()
    {
        if (on != null) on.SetActive(value);
        if (off != null) off.SetActive(!value);
    }
}
