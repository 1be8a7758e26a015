/*
 * Ties an icon to a building: attaching stores the building and hangs the icon from its attach
 * point, and a tap goes on to the building unless a scene is playing.
 */
namespace Brisvale.Game;

public enum BuildingIconType
{
    BuildingState = 0,
    WaitingForButton = 1,
}

/// <summary>Hangs over a building site; tapping it is tapping the site.</summary>
public abstract class UIBuildingIconBase : UIMapAttachedElement
{
    protected Building? Parent { get; private set; }

    protected override bool StaysInReach => true;

    public abstract BuildingIconType GetIconType();

    public void AttachToBuilding(Building building)
    {
        Parent = building;
        SetTarget(building.Object == null ? null : building.Object.iconAttachPoint, Vector3.Zero);
        // Places it at once, not only at the next late tick.
        UpdateState();
    }

    public void OnIconClick()
    {
        if (!ActionManager.IsPlaying) Parent?.OnBuildingClick();
    }
}
