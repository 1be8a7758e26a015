namespace Brisvale.Game;

/// <summary>A building changes its look when it is held. The hole lets the press through to the town.</summary>
public sealed class UIFUEObjectRecustomization : UIFUEObject
{
    /// <summary>Keeps the spot over the building.</summary>
    public UIMapAttachedElement benchAttach;

    public override void OnOpen(UIGameFUEWindow fueWindow)
    {
        base.OnOpen(fueWindow);
        var name = ResourceManager.GetGameSettings().fueRecustomizationBuildingName;
        if (Building.Named(name)?.Object.OrNull() is not { } building || CameraController.Instance is not { } camera)
        {
            Close();
            return;
        }

        var middle = building.Transform.Position + Vector3.UnitY * 0.5f;
        camera.LookAt(middle);
        benchAttach.SetTarget(null, middle);
    }

    protected override void OnTick()
    {
        base.OnTick();
        if (UIMainController.Instance.IsWindowVisible(UIConstants.WINDOW_CUSTOMIZE_BUILDING)) Close();
    }
}
