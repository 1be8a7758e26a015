using Brisvale.Game;

namespace Business;

/// <summary>
/// Holds the businesses and the zones that they can stand on; every reset makes a new one. The game has no businesses yet:
/// only a cutscene can place one, and none is saved.
/// </summary>
public sealed class BuildManager
{
    public readonly List<BuildZone> zones = [];
    public readonly List<BusinessItem> items = [];

    /// <summary>The journal shows their tab.</summary>
    public bool available;

    public bool upgradeFUEWatched;

    /// <summary><see cref="businessBuilding"/> is being placed.</summary>
    public bool buildMode;

    public BusinessBuilding? businessBuilding;

    /// <summary>The one for whose upgrade a level is played.</summary>
    public BusinessItem? currentBusinessItem;

    /// <summary>None while there is no player.</summary>
    public static BuildManager? Current => GameController.HasInstance ? GameController.Instance!.BuildManager : null;

    public BusinessItem? GetItemWithName(string name) => items.Find(item => item.name == name);

    public BuildZone? FindBuildZoneByID(int id) => zones.Find(zone => zone.id == id);

    /// <summary>Puts it there for nothing. An unknown business or zone, and a zone that is taken, change nothing.</summary>
    public void ForceBuild(string itemName, int zoneId)
    {
        if (GetItemWithName(itemName) is not { } item || FindBuildZoneByID(zoneId) is not { empty: true } zone) return;
        if (item.businessBuilding == null)
        {
            if (item.businessBuildingBlueprint?.Get<BusinessBuilding>() is not { } template) return;
            item.businessBuilding = EngineObject.Clone(template, zone.Transform.Parent);
            item.businessBuilding.item = item;
        }

        item.state = BusinessItem.State.AvailableFree;
        item.Build();
        item.businessBuilding.SetBuildZone(zone);
        item.businessBuilding.SetVisible();
    }
}
