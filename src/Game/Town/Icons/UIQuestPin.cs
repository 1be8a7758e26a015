namespace Brisvale.Game;

/// <summary>A star over the building that a quest is about. A click on it shows the quest.</summary>
public sealed class UIQuestPin : UICloud
{
    static readonly List<HitArea> Shapes = [];

    Building? shown;

    /// <summary>The building over which it hangs.</summary>
    public Building? Place => Host.Active ? shown : null;

    public Quest Quest { get; private set; } = null!;

    /// <summary>By its icon, which is the building's picture; none for a quest that is about somebody.</summary>
    public static Building? PlaceOf(Quest quest) => Building.Named(quest.GetQuestIconName());

    public void Init(Quest quest) => Quest = quest;

    public override void UpdateCloud()
    {
        var place = Quest.Status == Quest.State.Available ? PlaceOf(Quest) : null;
        // In an area that is still closed, nothing is to be seen.
        if (place is null || place.Object == null || !place.Object.Host.ActiveInScene)
        {
            HideCloud();
            return;
        }

        if (shown != place) HangOver(place.Object);
        shown = place;
        ShowCloud();
    }

    public override void Action()
    {
        if (ActionManager.IsPlaying) return;
        if (PlaceOf(Quest)?.Object.OrNull() is { } holon) holon.CallKeeper();
        if (UIGameWindow.Current is { } hud) hud.OpenQuests();
    }

    /// <summary>Where icons hang is the roof of the finished building. What lies there now may be lower.</summary>
    void HangOver(BuildingHolon holon)
    {
        var ground = holon.Transform.Position;
        var height = holon.GetIconAttachPoint() is { } roof ? roof.Position.Y - ground.Y : 0;
        Shapes.Clear();
        holon.Host.FindAll(Shapes);
        var top = 0f;
        foreach (var shape in Shapes)
        {
            var highest = Vector3.Transform(shape.Center + new Vector3(0, shape.Size.Y / 2, 0), shape.Transform.World);
            top = Math.Max(top, TownSpace.HeightOver(ground, highest));
        }

        SetTarget(holon.Transform, new Vector3(0, Math.Min(height, top), 0));
    }
}
