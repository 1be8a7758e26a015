namespace Brisvale.Game;

/// <summary>Lays out the valley and shows its areas as they are: open, or under clouds.</summary>
public sealed class Valley : Behaviour
{
    /// <summary>The template that the builder makes of the map: one object for each area, with its buildings.</summary>
    public const string Buildings = "ValleyBuildings";

    /// <summary>Seconds that the view gets to reach an area before its clouds part.</summary>
    const float WaySeconds = 0.7f;

    /// <summary>Until the clouds over a new area are gone.</summary>
    public const float OpeningSeconds = WaySeconds + ValleyArea.PartSeconds;

    /// <summary>World units that a picture may reach out from where it stands.</summary>
    static readonly Vector2 Reach = new(4);

    // Set by the template.
    public CameraController view;
    public AreaController areas;
    public LocationAssetManager assets;

    readonly NearViews near = new();
    readonly List<ValleyArea> parts = [];
    OpenGround ground;

    /// <summary>Takes in the pictures that the view will show over this point, and on its way there.</summary>
    public void PrepareView(Vector3 point, PictureStock pictures)
    {
        var seen = TownSpace.SeenBy(view.MainCamera);
        var way = TownSpace.ToPicture(point) - seen.Center;
        var steps = (int)(way.Length() / seen.Height) + 1;
        var shown = new List<SpriteView>();
        Host.FindAll(shown);
        for (var i = 1; i <= steps; i++)
        {
            var passed = Rect.Between(seen.Min + way * i / steps - Reach, seen.Max + way * i / steps + Reach);
            foreach (var picture in shown)
                if (passed.Contains(TownSpace.ToPicture(picture.Transform.Position)))
                    pictures.Add(picture.Sprite);
        }
    }

    protected override void OnCreate()
    {
        LayOut();
        areas.OnListed.Add(ShowAreas, this);
        areas.OnOpened.Add(Open, this);
    }

    protected override void OnFirstFrame()
    {
        if (GameController.Instance is { GameStarted: true }) areas.UnlockAreaInit();
        ShowAreas();
    }

    // Made after the camera, so that this comes after its move.
    protected override void OnLateTick() => near.Look(TownSpace.SeenBy(view.MainCamera));

    void LayOut()
    {
        var map = ResourceManager.GetResource<TownMap>("Town/map");
        view.Ground = ground = new OpenGround(map?.points ?? []);
        var buildings = Templates.Make(Buildings, Transform).Transform;
        ValleyArea.Plant(ResourceManager.GetResource<TownScenery>(TownScenery.Rim)?.props ?? [], Transform, near);
        foreach (var area in map?.areas ?? [])
        {
            var (packs, land) = (new AreaPacks(area.name), buildings.Child(area.name.ToString())!);
            assets.locationParts.AddRange(packs.GetParts(land.Host));
            parts.Add(new ValleyArea(area, packs.GetScenery(), land, near));
        }
    }

    void ShowAreas()
    {
        parts.ForEach(part => part.Show(IsOpen(part.Type)));
        ground.Find(IsOpen);
    }

    // The first area needs no record to be open.
    bool IsOpen(AreaType type) => type == AreaType.Area0 || areas.IsOpen(type);

    void Open(AreaType type)
    {
        if (parts.Find(part => part.Type == type) is not { } opened) return;
        view.LookAt(opened.Middle);
        opened.Open(WaySeconds);
        ground.Find(IsOpen);
        AudioManager.Instance?.PlayUISound("wind");
    }
}
