namespace Brisvale.Game;

/// <summary>What is seen of one area: its buildings and scenery, or only clouds. Each is made when it is first needed.</summary>
sealed class ValleyArea(TownMap.Area place, TownScenery scenery, Transform land, NearViews near)
{
    public const float PartSeconds = 1.5f;

    const float PartCells = 3;

    Transform? clouds;
    bool isPlanted;

    public AreaType Type => place.name;

    public Vector3 Middle => TownSpace.ToWorld(place.camera);

    public void Show(bool open)
    {
        land.Host.SetActive(open);
        if (open && !isPlanted) Plant(scenery.props, land, near);
        isPlanted |= open;
        if (open && TakeClouds() is { } gone) EngineObject.Destroy(gone.Host);
        if (!open && clouds == null) Plant(scenery.clouds, clouds = new SceneObject("clouds", land.Parent).Transform, near);
    }

    /// <summary>The clouds drift apart and fade.</summary>
    /// <param name="delay">Seconds, for the view to get there.</param>
    public void Open(float delay)
    {
        var parting = TakeClouds();
        Show(open: true);
        if (parting == null) return;
        for (var i = 0; i < parting.ChildCount; i++)
        {
            var cloud = parting.Child(i)!;
            var view = cloud.Host.Get<SpriteView>()!;
            var away = (cloud.LocalPosition - Middle) with { Y = 0 };
            // Over all that has just appeared.
            view.Order = 1;
            Tween.MoveLocal(cloud, cloud.LocalPosition + away * (PartCells / Math.Max(away.Length(), 0.01f)), PartSeconds).After(delay);
            Tween.Fade(view, 0, PartSeconds).Eased(Ease.InOutSine).After(delay);
        }

        EngineObject.Destroy(parting.Host, after: delay + PartSeconds);
    }

    public static void Plant(List<TownScenery.Prop> props, Transform parent, NearViews near)
    {
        foreach (var prop in props) near.Add(prop.Make(parent), prop.Extent);
    }

    Transform? TakeClouds()
    {
        var taken = clouds;
        clouds = null;
        if (taken != null) near.Release(taken);
        return taken;
    }
}
