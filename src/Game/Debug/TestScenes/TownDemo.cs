using BuildingSettingsSpace;

namespace Brisvale.Game;

/// <summary>
/// The town with buildings whose looks come and go as none of the story's do, and with what a place, a person or a waypoint can bring along.
/// </summary>
public sealed class TownDemo : DemoInTown
{
    // Set by the scene.
    /// <summary>Stands in the town once that is there.</summary>
    public SceneObject stage;

    /// <summary>What the camera shows.</summary>
    public Transform middle;

    /// <summary>Says what the last button shows.</summary>
    public Label note;

    public EditorWaypointPathfinder ways;
    public List<QuestObject> scenes = [];
    public List<Business.BusinessNode> businesses = [];

    public void Tell(string text) => note.Text = text;

    /// <summary>A look of one of its buildings.</summary>
    public void Show(string look)
    {
        foreach (var holon in Holons())
        {
            if (!holon.Parent!.SkinOptions.ContainsKey(look)) continue;
            holon.Parent.MakeCustomizeable();
            holon.Parent.ChangeCustomizeSkin(look, BuildingTransitionType.FromCustomize);
        }
    }

    /// <summary>Whatever plays is skipped, so that nobody is left standing.</summary>
    public void Play(string scene)
    {
        while (ActionManager.IsPlaying) ActionManager.Instance!.NextStage();
        ActionManager.Instance!.PlayQuestObject(scenes.Find(x => x.cutSceneName == scene), new Quest(), clear: true);
    }

    /// <summary>Shows something of the stage, or puts it away.</summary>
    public void Switch(string part)
    {
        var shown = stage.Transform.Child(part)!.Host;
        shown.SetActive(!shown.Active);
        List<BaseLocationAsset> places = [];
        shown.FindAll(places, inactive: true);
        foreach (var place in places)
        {
            if (!shown.Active) place.ClearObject();
            else if (place.NeedLoad() && Fetch(place) is { } thing) place.PutObject(thing);
        }
    }

    protected override void OnArrived()
    {
        foreach (var business in businesses) GameController.Instance!.BuildManager.items.Add(business.GetBuilding());
        stage.Transform.SetParent(App.Find<Valley>()!.Transform, keepWorld: true);
        stage.SetActive(true);
        ways.FillData();
        foreach (var holon in Holons()) Found(holon);
        CameraController.Instance!.LookAt(middle.Position);
    }

    static EngineObject? Fetch(BaseLocationAsset place) => place.GetLoadAssetType() == BaseLocationAsset.LoadAssetType.Sprite
        ? AssetBundlesLoader.GetLocationAtlasAsset<SpriteAssetData>(place.bundleName, ((LocationSpriteAsset)place).spriteAtlasName)?.GetSprite(place.GetAssetName())
        : AssetBundlesLoader.GetBundleAsset<SceneObject>(place.bundleName, place.GetFullPath());

    /// <summary>The game knows it from now on, as a plot that nobody has touched. The first of its looks shows.</summary>
    static void Found(BuildingSmartHolon holon)
    {
        var entry = new BuildingSettingsSpace.BuildingData();
        foreach (var look in holon.buildingSkinComponents)
        {
            if (entry.steps.Count == 0) entry.steps.Add(new StepData { name = look!.Name, stepType = StepType.@default });
            entry.steps.Add(new StepData { name = look!.Name, stepType = StepType.final });
        }

        var building = new Building { buildingName = holon.buildingName };
        building.ReadFromBuildingData(entry);
        GameController.Instance!.Locations.GetBuildings()[holon.buildingName] = building;
        building.SetHolon(holon);
        building.UpdateHolonCurrentSkin(BuildingTransitionType.None);
    }

    List<BuildingSmartHolon> Holons()
    {
        List<BuildingSmartHolon> holons = [];
        stage.FindAll(holons);
        return holons;
    }
}
