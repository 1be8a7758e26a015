namespace Brisvale.Game;

/// <summary>Holding it makes an arrow grow, and then starts the choice of a look.</summary>
public class CustomizeInteract : InteractableObject3D
{
    const float ArrowAfter = 0.25f, CustomizeAfter = 1.15f, MostPixels = 10;

    public Transform? arrowIconAttachPoint;

    /// <summary>This press is used up.</summary>
    bool dragging;

    public override void OnPress(PointerEvent e, float pressDuration)
    {
        if (dragging) return;
        // A slow drag of the view is no press either.
        var moved = e.Dragging || e.Delta.Length() > MostPixels;
        if (moved || pressDuration > CustomizeAfter)
        {
            HideArrow();
            dragging = true;
            if (!moved) StartCustomize();
        }
        else if (pressDuration > ArrowAfter && UIBuildingIconsContainer.Current is { } icons)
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
