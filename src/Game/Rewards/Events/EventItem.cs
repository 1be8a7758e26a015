namespace Brisvale.Game;

/// <summary>An event with its dates, which go by the device's clock.</summary>
public class EventItem : Node
{
    [Unique] public string id = "";

    /// <summary>The template of its window.</summary>
    [Names(typeof(UISpecialEventPopup))] public string popupName = "";

    /// <summary>The template of its button on the HUD.</summary>
    [Names(typeof(UIEventNotification))] public string notificationName = "";

    public bool Inited { get; private set; }

    public bool Started { get; private set; }

    public int StartDate { get; set; }

    public int EndDate { get; set; }

    /// <summary>The first days of all its seasons that the player has seen. Each begins once, whatever the clock does.</summary>
    public List<int> Seasons { get; set; } = [];

    public bool IsTimedEvent() => EndDate > 0;

    public int GetSecondsLeft() => EndDate - DateTimeUtils.GetCurrentTime();

    public bool IsEventEnd() => GetSecondsLeft() < 0;

    public virtual void Init() => Inited = true;

    public virtual void ShowNotificationItem() { }

    public virtual void StartEvent()
    {
        EnsureInit();
        Started = true;
    }

    public virtual void UpdateEvent() => EnsureInit();

    public virtual void EndEvent() => EnsureInit();

    public bool IsStarted() => Started;

    /// <summary>It may begin, or has.</summary>
    public virtual bool IsAvailable() => true;

    /// <summary>It is running, as far as the story is concerned.</summary>
    public bool IsAvailableAndInited() => Inited && !IsEventEnd() && IsAvailable();

    public virtual void Load(EventData.SEvent record)
    {
        if (record.startDate != 0) StartDate = record.startDate;
        if (record.endDate != 0) EndDate = record.endDate;
        Started = record.started;
        Seasons = record.seasons.Count > 0 ? record.seasons : [StartDate];
    }

    public virtual void Save(EventData.SEvent record) =>
        (record.id, record.startDate, record.endDate, record.started, record.seasons) = (id, StartDate, EndDate, Started, Seasons);

    public EventData.SEvent GetSaveData()
    {
        var record = new EventData.SEvent();
        Save(record);
        return record;
    }

    void EnsureInit()
    {
        if (!Inited) Init();
    }
}
