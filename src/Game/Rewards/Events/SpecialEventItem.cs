namespace Brisvale.Game;

/// <summary>An event made of parts. It passes every step on to them, in their order.</summary>
public sealed class SpecialEventItem : EventItem
{
    public List<EventPart> parts = [];

    /// <summary>It begins only while all of them hold. What the player has opened stays to its last day.</summary>
    public List<ConditionNode> conditions = [];

    /// <summary>Its first scene has been seen, if it has one: until then the player knows of nothing that it brings.</summary>
    public bool HasOpened => Started && GetPart<StartCutscenePart>() is not { Viewed: false };

    /// <summary>One is earned and waits in its window.</summary>
    public bool HasGift => GetPart<LevelEventPart>() is { } levels && GetPart<RewardPart>()?.FindDue(levels.LevelsWon) >= 0;

    public override Node Clone()
    {
        var copy = (SpecialEventItem)base.Clone();
        copy.parts = parts.ConvertAll(static x => (EventPart)x.Clone());
        foreach (var part in copy.parts) part.EventItem = copy;
        return copy;
    }

    public bool HasPart<T>() where T : EventPart => GetPart<T>() != null;

    public T? GetPart<T>() where T : EventPart => parts.Find(static x => x is T) as T;

    public override void Init()
    {
        base.Init();
        foreach (var part in parts) part.OnInit();
    }

    /// <summary>Once in the event's life.</summary>
    public override void StartEvent()
    {
        if (IsStarted()) return;
        base.StartEvent();
        foreach (var part in parts) part.StartEvent();
    }

    public override void UpdateEvent()
    {
        base.UpdateEvent();
        foreach (var part in parts) part.UpdateEvent();
    }

    public override void EndEvent()
    {
        base.EndEvent();
        foreach (var part in parts) part.EndEvent();
    }

    public override bool IsAvailable() => HasOpened || conditions.TrueForAll(static x => x.Holds());

    public override void Load(EventData.SEvent record)
    {
        base.Load(record);
        foreach (var part in parts) part.Load(record);
    }

    public override void Save(EventData.SEvent record)
    {
        base.Save(record);
        foreach (var part in parts) part.Save(record);
    }

    public override void ShowNotificationItem() => UIGameWindow.Current?.eventNotificationController.ShowNotification(this);

    public UIEventNotification? GetNotificationElementBlueprint() => Blueprint<UIEventNotification>(notificationName);

    /// <summary>The event's own window, set up for it; none without its template.</summary>
    public UISpecialEventPopup? GetSpecialEventPopup()
    {
        if (Blueprint<UISpecialEventPopup>(popupName) is not { } template) return null;
        // Two events may share a template, and each has a window of its own.
        var name = template.nameId;
        template.nameId = name + id;
        var isNew = !UIMainController.Instance.HasWindow(template.nameId);
        var popup = (UISpecialEventPopup)UIMainController.Instance.LoadWindowByBlueprint(template, attachToUIRoot: true);
        template.nameId = name;
        if (isNew) AssetReferenceUtils.LoadAssets(popup.Host);
        popup.Init(this);
        return popup;
    }

    /// <summary>When nothing else needs the screen.</summary>
    public void ShowPopup() => CalmTown.Follow(OpenPopup);

    /// <summary>The player has pressed its button. A season that hasn't begun does so now: its scene leads on to the window.</summary>
    public void Open()
    {
        // Its last day has ended in the open town, and so has what the button leads to.
        if (IsEventEnd())
        {
            GameController.Instance!.EventController.UpdateEvents();
            return;
        }

        // Else the next arrival in the town would, and its levels are closed until then.
        StartEvent();
        if (GetPart<StartCutscenePart>()?.TryPlay() != true) OpenPopup();
    }

    public void OpenPopup() => GetSpecialEventPopup()?.OpenWindow();

    T? Blueprint<T>(string template) where T : Component
    {
        if (AssetBundlesLoader.GetUIBlueprint<T>(template) is { } found) return found;
        Log.Error($"event \"{id}\": there is no template \"{template}\" with a {typeof(T).Name}");
        return null;
    }
}
