using System.Linq;
using Match3Engine;

namespace Brisvale.Game;

/// <summary>Runs the special events: the settings say what they are, a list says when, and the save how far the player is.</summary>
public sealed class EventController
{
    const string BuiltInList = "SpecialEvents";

    /// <summary>Their records stay in the save, so that a clock that is set back doesn't bring their rewards again.</summary>
    readonly Dictionary<string, EventItem> past = [];

    SpecialEventSettings m_Settings;

    /// <summary>The local day on which the list was asked for last; 0 when no answer came.</summary>
    int listedOn;

    /// <summary>By id.</summary>
    public Dictionary<string, EventItem> Events { get; } = [];

    /// <summary>With those that were over when the record was read.</summary>
    public IEnumerable<EventItem> All => Events.Values.Concat(past.Values);

    /// <summary>Until Restart has read the record, there is nothing to save.</summary>
    public bool IsCleared { get; private set; } = true;

    public bool HasEvent(string key) => Events.ContainsKey(key);

    public EventItem GetByKey(string key) => Events[key];

    public bool TryGetByKey(string key, out EventItem item) => Events.TryGetValue(key, out item!);

    /// <summary>Whether a running event pays in it.</summary>
    public bool UsesCurrency(SoftCurrencyType type) => FindPaying(type) != null;

    /// <summary>To where more of it comes from: the window of its running event while a gift waits there, else that event's next level.</summary>
    public void LeadTo(SoftCurrencyType type)
    {
        var source = FindPaying(type);
        if (source is { HasGift: true })
        {
            UIQuestJournalWindow.CloseIfOpen();
            source.OpenPopup();
        }
        else UIGameWindow.Current?.OnStartMatch3ButtonClick(Match3Type.Event, source?.GetPart<LevelEventPart>()?.match3Data.key ?? $"{type}");
    }

    public void Clear()
    {
        IsCleared = true;
        Events.Clear();
        past.Clear();
    }

    public void Restart()
    {
        if (IsCleared) Init();
        else Each(InitWhenAvailable);
    }

    public void OnGotSpecialEvents(bool success, string resp)
    {
        if (IsCleared) return;
        if (success && Guard("the list of events", () => AddEventByJson(resp), isFromServer: true)) StartEvents();
        // The next arrival asks again.
        else listedOn = 0;
    }

    public void AddEventByJson(string resp) => EventDates.Parse(resp).ForEach(Add);

    public void StartEvents()
    {
        Each(static item =>
        {
            if (!item.IsEventEnd() && item.IsAvailable()) item.StartEvent();
        });
        ShowSpecialEventNotificationOnLocation();
    }

    /// <summary>At a day's first arrival: seasons may have ended and begun while the game was open.</summary>
    public void FollowDay()
    {
        if (IsCleared || listedOn == DailyBonusController.Today) return;
        ReadDates();
        AskServer();
        StartEvents();
    }

    /// <summary>At every arrival in the town.</summary>
    public void UpdateEvents()
    {
        if (IsCleared) return;
        ReadDates();
        Each(static item =>
        {
            if (!item.IsEventEnd() && item.IsStarted() && item.IsAvailable()) item.UpdateEvent();
        });
        StartEvents();
    }

    /// <summary>Whether one of them runs now. The town asks again and again, so this allocates nothing.</summary>
    public bool Runs<T>() where T : EventPart
    {
        foreach (var item in Events.Values)
            if (item is SpecialEventItem { Started: true } season && season.IsAvailableAndInited() && season.HasPart<T>())
                return true;
        return false;
    }

    /// <summary>At every arrival, and after each quest: it may let an event begin, or keep one from it.</summary>
    public void ShowSpecialEventNotificationOnLocation()
    {
        if (SceneLoader.IsInLevel || UIGameWindow.Current is not { } hud) return;
        hud.eventNotificationController.HideAllNotifications();
        Each(static item =>
        {
            if (!item.IsEventEnd() && item.IsAvailable()) item.ShowNotificationItem();
        });
        // The counter of an event's currency comes and goes with it.
        GameController.Instance!.UpdateCurrencyChanged();
    }

    public List<EventData.SEvent> Save() => [.. All.Select(static x => x.GetSaveData())];

    static void InitWhenAvailable(EventItem item)
    {
        if (item.IsAvailable()) item.Init();
    }

    static bool Guard(string what, Action step, bool isFromServer = false)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception e)
        {
            // A server that is out of order is no fault of the game's.
            if (isFromServer) Log.Warning($"{what}: {e.Message}");
            else Log.Error($"{what}: {e.Message}");
            return false;
        }
    }

    SpecialEventItem? FindPaying(SoftCurrencyType type) =>
        Events.Values.OfType<SpecialEventItem>().FirstOrDefault(x => x.HasOpened && !x.IsEventEnd() && x.IsAvailable() && x.GetPart<CurrencyPart>()?.currencyType == type);

    void Init()
    {
        m_Settings = ResourceManager.GetSpecialEventsSettings();
        Load();
        // Not before all are read: what follows may save.
        IsCleared = false;
        EndPast();
        Each(InitWhenAvailable);
        if (!GameServer.HasAddress) AddSeasons();
        AskServer();
        StartEvents();
    }

    void AskServer()
    {
        listedOn = DailyBonusController.Today;
        if (GameServer.HasAddress) Server.Instance.GetEvents(OnGotSpecialEvents);
    }

    void Load()
    {
        foreach (var record in StorageController.Instance!.data.eventData.events)
        {
            if (!m_Settings.TryGetItem(record.id, out var item)) continue;
            Guard($"event \"{record.id}\"", () =>
            {
                item.Load(record);
                (item.IsEventEnd() ? past : Events)[record.id] = item;
            });
        }
    }

    void ReadDates()
    {
        BringBack();
        if (!GameServer.HasAddress) AddSeasons();
        EndPast();
    }

    /// <summary>Again at each arrival, and before the next one opens: they may still have something to say.</summary>
    void EndPast()
    {
        foreach (var item in All.Where(static x => x.IsEventEnd()).ToArray()) Guard($"event \"{item.id}\"", item.EndEvent);
    }

    /// <summary>The clock was ahead when the record was read: these aren't over.</summary>
    void BringBack()
    {
        foreach (var item in past.Values.Where(static x => !x.IsEventEnd()).ToArray())
        {
            past.Remove(item.id);
            Events[item.id] = item;
        }
    }

    /// <summary>Without a server the events come again every year.</summary>
    void AddSeasons() => Guard("the built-in list of events", () =>
    {
        foreach (var dates in EventDates.Parse(ResourceManager.GetResource<TextAsset>(BuiltInList)!.Text))
            if (dates.ThisSeason() is { } season)
                Add(season);
    });

    void Add(EventDates dates)
    {
        var running = Events.GetValueOrDefault(dates.Id);
        var known = running ?? past.GetValueOrDefault(dates.Id);
        // One before the season that the player has seen. While it isn't over, that season began with the clock ahead, and is this one.
        if (known != null && dates.End > 0 && dates.End <= Math.Min(known.StartDate, DateTimeUtils.GetCurrentTime())) return;
        var isNewSeason = known == null || known.EndDate > 0 && known.EndDate <= dates.Start && !known.Seasons.Contains(dates.Start);
        if (running != null && !isNewSeason)
        {
            (running.StartDate, running.EndDate) = (dates.Start, dates.End);
            return;
        }
        if (dates.End < DateTimeUtils.GetCurrentTime() || (isNewSeason ? m_Settings.GetItem(dates.Id) : known) is not { } item) return;

        if (running != null) Guard($"event \"{dates.Id}\"", running.EndEvent);
        (item.StartDate, item.EndDate) = (dates.Start, dates.End);
        if (isNewSeason) item.Seasons = [.. known?.Seasons ?? [], dates.Start];
        if (!Guard($"event \"{dates.Id}\"", () => InitWhenAvailable(item))) return;
        past.Remove(dates.Id);
        Events[dates.Id] = item;
    }

    /// <summary>One that fails doesn't keep the others from running.</summary>
    void Each(Action<EventItem> step)
    {
        foreach (var item in Events.Values.ToArray()) Guard($"event \"{item.id}\"", () => step(item));
    }
}
