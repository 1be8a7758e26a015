namespace Brisvale.Game;

/// <summary>Holding it makes an arrow grow, and then starts the choice of a look.</summary>
public class CustomizeInteract : InteractableObject3D
{
    public Transform? arrowIconAttachPoint;

    /// <summary>This press is used up.</summary>
    bool dragging;

    public override void OnPress(PointerEvent e, float pressDuration)
    {
        if (dragging) return;
        // A slow drag of the view is no press either.
        var moved = e.Dragging || e.Delta.Length() > Constants.BUILDING_DRAGGING_DISTANCE;
        if (moved || pressDuration > Constants.BUILDING_END_PRESS_DURATION)
        {
            HideArrow();
            dragging = true;
            if (!moved) StartCustomize();
        }
        else if (pressDuration > Constants.BUILDING_START_PRESS_DURATION && UIBuildingIconsContainer.Current is { } icons)
        {
            icons.ShowPressArrow(this);
        }
    }

    public override void OnBreakPress(PointerEvent e)
    {
        dragging = false;
        HideArrow();
    }

    public virtual void StartCustomize() { }

    static void HideArrow()
    {
        if (UIBuildingIconsContainer.Current is { } icons) icons.HidePressArrow();
    }
}
