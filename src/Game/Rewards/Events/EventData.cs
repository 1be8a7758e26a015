using Brisvale.Game;

/// <summary>What the save keeps of the special events. Saves name its record class, so it stays outside the namespace.</summary>
public sealed class EventData : BaseData, IStoredHooks
{
    public List<SEvent> events = [];

    /// <summary>The records of the events with their class; these count when the save is read.</summary>
    public List<SerializationHelper.JSONSerializedElement> items = [];

    public override void Update()
    {
        if (GameController.Instance?.EventController is { IsCleared: false } controller) events = controller.Save();
    }

    /// <summary>
    /// A season that began while the clock was ahead is this year's, or an earlier one that is over. Else it would last until the clock is
    /// there again, and keep this year's away.
    /// </summary>
    public override void FollowClock(int now, int lastSeen)
    {
        // A server names the true dates, and would take a season that was put back for the one before its own.
        if (GameServer.HasAddress) return;
        // Those of the running game take the place of the records at the next save.
        foreach (var season in GameController.Instance?.EventController?.All ?? [])
            (season.StartDate, season.EndDate) = PutBack(season.StartDate, season.EndDate);
        foreach (var season in events) (season.startDate, season.endDate) = PutBack(season.startDate, season.endDate);

        (int, int) PutBack(int start, int end)
        {
            if (start <= now || lastSeen < start) return (start, end);
            var years = 1;
            while (DateTimeUtils.AddYears(start, -years) > now) years++;
            return (DateTimeUtils.AddYears(start, -years), DateTimeUtils.AddYears(end, -years));
        }
    }

    public SEvent? GetEventSave(string id) => events.Find(x => x.id == id);

    void IStoredHooks.BeforeWrite() => items = SerializationHelper.Serialize<SEvent>(events);

    void IStoredHooks.AfterRead() => events = SerializationHelper.Deserialize<SEvent>(items).FindAll(static x => x is not null)!;

    [Stored]
    public sealed class SEvent
    {
        public string id = "";
        public SoftCurrencyType currencyType;
        public bool started;

        /// <summary>Won levels, as the event's window showed them last.</summary>
        public int progress;

        public int startDate;
        public int endDate;
        public bool viewedStartCutscene;
        public bool viewedFinishCutscene;

        /// <summary>The levels of those received.</summary>
        public List<int> rewards = [];

        /// <summary>The positions of those played.</summary>
        public List<int> cutscenes = [];

        /// <summary>The first days of all its seasons so far.</summary>
        public List<int> seasons = [];
    }
}
