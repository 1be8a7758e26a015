namespace Brisvale.Game;

/// <summary>The layer of the HUD with the icons over buildings: at most one for each, and one arrow for all.</summary>
public sealed class UIBuildingIconsContainer : Behaviour
{
    // Set by the template.
    public UIBuildingIconBuildingState buildingStateBlueprint;
    public UIBuildingIconWaitingForButtonState waitingForButtonStateBlueprint;
    public Transform iconsRoot;
    public UIBuildingArrowIcon buildingArrowIcon;

    static UIBuildingIconsContainer? current;

    readonly Dictionary<string, UIBuildingIconBase> _icons = [];

    /// <summary>None until the HUD has been shown.</summary>
    public static UIBuildingIconsContainer? Current => current == null ? null : current;

    public UIBuildingIconBase? IconOf(string buildingName) => _icons.GetValueOrDefault(buildingName);

    public void AddBuildingIcon(Building building, BuildingIconType type)
    {
        if (IconOf(building.buildingName)?.GetIconType() != type)
        {
            RemoveBuildingIcon(building);
            var icon = Clone<UIBuildingIconBase>(type == BuildingIconType.BuildingState ? buildingStateBlueprint : waitingForButtonStateBlueprint, iconsRoot);
            icon.parentRectTransform = (UiRect)Transform;
            icon.Host.SetActive(true);
            _icons[building.buildingName] = icon;
        }

        // After a reset the building of that name is another one.
        _icons[building.buildingName].AttachToBuilding(building);
    }

    public void RemoveBuildingIcon(Building building)
    {
        if (_icons.Remove(building.buildingName, out var icon)) Destroy(icon.Host);
    }

    public void ShowPressArrow(CustomizeInteract interact) => buildingArrowIcon.AttachToBuildingInteract(interact);

    public void HidePressArrow() => buildingArrowIcon.DetachIcon();

    protected override void OnCreate() => current = this;

    // The town may have been there before the HUD.
    protected override void OnFirstFrame()
    {
        if (GameController.Instance is not { } game) return;
        foreach (var building in game.Locations.GetBuildings().Values)
            if (building.Object != null)
                building.Object.UpdateIcon();
    }
}
