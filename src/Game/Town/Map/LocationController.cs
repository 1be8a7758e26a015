using BuildingSettingsSpace;

namespace Brisvale.Game;

/// <summary>Knows the town's buildings by name, and ties them to their objects once the town's pictures are there. Every reset makes a new one.</summary>
public sealed partial class LocationController
{
    public BuildingsSettings? settings;

    readonly Dictionary<string, Building> _buildings = [];
    readonly List<BuildingHolon> holons = [];

    public LocationController() => ReadConfig();

    /// <summary>False again when the town's scene was loaded anew.</summary>
    public bool IsLinked => holons.Count > 0 && holons[0] != null;

    public Dictionary<string, Building> GetBuildings() => _buildings;

    public Building? GetBuildingByName(string nameId) => _buildings.GetValueOrDefault(nameId);

    /// <summary>Brings the buildings to where the save left them, and from then on notes each change there.</summary>
    public void KeepIn(BuildingData saved)
    {
        saved.Restore(this);
        foreach (var building in _buildings.Values) building.Changed += saved.Remember;
    }

    public void ProgressBuilding(string buildingName, string skinName)
    {
        GetBuildingByName(buildingName)?.StepProgress(skinName);
        StorageController.Instance?.SaveAll(fromMatch3: false);
    }

    public void ProgressCraftStage(string buildingName, string craftStageName) => GetBuildingByName(buildingName)?.StepCraftStage(craftStageName);

    public void ProgressLastSkinBuilding(string buildingName)
    {
        GetBuildingByName(buildingName)?.ChangeToLastSkin();
        StorageController.Instance?.SaveAll(fromMatch3: false);
    }

    /// <summary>Once. Those of closed areas count too, though they are switched off.</summary>
    public void LinkBuildings()
    {
        if (IsLinked) return;
        holons.Clear();
        App.FindAll(holons, inactive: true);
        foreach (var holon in holons)
        {
            if (GetBuildingByName(holon.buildingName) is not { } building) continue;
            building.SetHolon(holon);
            building.UpdateHolonCurrentSkin(BuildingTransitionType.None);
        }
    }

    void ReadConfig()
    {
        settings = AssetBundlesLoader.GetBuildingSettings(null, "BuildingsSettings");
        if (settings == null)
        {
            Log.Error("Problem loading BuildingsSettings");
            return;
        }

        foreach (var entry in settings.building)
        {
            _buildings.TryAdd(entry.name, new Building { buildingName = entry.name });
            _buildings[entry.name].ReadFromBuildingData(entry);
        }
    }
}
