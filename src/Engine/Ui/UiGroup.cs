namespace Brisvale.Engine;

/// <summary>Fades all that lies below, lets the pointer through it, or switches it off for a while.</summary>
public sealed class UiGroup : Behaviour, IFaded
{
    public float Alpha { get; set; } = 1;

    /// <summary>False for what only adorns: the pointer goes through it.</summary>
    public bool TakesInput { get; set; } = true;

    /// <summary>False for what doesn't answer now. Like a button that is off it stands in the way, for as long as it can be seen.</summary>
    public bool Interactable { get; set; } = true;

    internal bool LetsThrough => !TakesInput || !Interactable && Alpha <= 0;

    internal override void OnSwitched(bool on)
    {
        if (Transform is UiRect rect) rect.group = on ? this : null;
    }
}
