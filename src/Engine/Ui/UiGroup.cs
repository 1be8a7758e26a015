namespace Brisvale.Engine;

/// <summary>Fades all that lies below, or lets the pointer through it.</summary>
public sealed class UiGroup : Behaviour, IFaded
{
    public float Alpha { get; set; } = 1;

    public bool TakesInput { get; set; } = true;

    internal override void OnSwitched(bool on)
    {
        if (Transform is UiRect rect) rect.group = on ? this : null;
    }
}
