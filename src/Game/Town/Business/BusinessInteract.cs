using Brisvale.Game;

namespace Business;

/// <summary>A business can be held, but not while one is placed.</summary>
public sealed class BusinessInteract : CustomizeInteract
{
    // Set by the template.
    public BusinessBuilding? business;

    public override void OnPress(PointerEvent e, float pressDuration)
    {
        if (business != null && BuildManager.Current is not { buildMode: true }) base.OnPress(e, pressDuration);
    }
}
