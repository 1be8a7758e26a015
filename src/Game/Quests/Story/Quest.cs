namespace Brisvale.Game;

/// <summary>One step of the story. One that was made without a pack is the context of a cutscene outside the story.</summary>
public sealed partial class Quest
{
    /// <summary>In the list of quests to open: the day is over.</summary>
    public const string NextDayToken = "NEXTDAY";

    public enum State
    {
        Locked = 0,
        Available = 1,
        Building = 2,
        Complete = 3,
    }

    public string Id = "";
    public string GroupId = "";
    public List<string> QuestsOnStart = [];
    public List<string> QuestsOnFinish = [];

    /// <summary>Unlocks that are still missing.</summary>
    public int RequiredQuests;

    /// <summary>For who reads the file; the player sees <see cref="LocalizedTitle"/>.</summary>
    public string Title = "";

    public string IconId = "";
    public string ActionsOnAvailable = "";
    public string ActionsOnStart = "";
    public string ActionsOnFinish = "";

    /// <summary>Seconds, as the file has them.</summary>
    public int DurationTotal;

    /// <summary>Seconds; 0 once the timer has ended.</summary>
    public int Duration;

    public SoftCurrencyType PriceType;

    /// <summary>In the currency of <see cref="PriceType"/>, whatever the name says.</summary>
    public int PriceStars;

    /// <summary>The whole price, by the numbers of the currencies.</summary>
    public Dictionary<int, int> PriceCurrency = [];

    public State Status;
    public Day? ParentDay;
    public EventPack? ParentEventPack;
    public AnimalAreaPack? AnimalAreaPack;

    /// <summary>The building that carries the timer; the cutscene names it.</summary>
    public string TimedBuilding = "";

    public string SpeedupCharacter = "";
    public bool TimerActive;
    public bool Autostart;

    /// <summary>Listed among the day's quests while its event pack is open.</summary>
    public bool EventsQuest;

    public string QuestLine = "";

    public Quest() { }

    public Quest(Day day) => (ParentDay, QuestLine) = (day, "Main");

    public Quest(EventPack pack) => (ParentEventPack, QuestLine) = (pack, "Event");

    public Quest(AnimalAreaPack pack) => (AnimalAreaPack, QuestLine) = (pack, "Area");

    /// <summary>The story's last one only says that all is done: there is nothing to do for it, and it isn't counted.</summary>
    public bool IsClosing => Id == ResourceManager.GetGameSettings().maxQuest;

    /// <summary>It can be started, or it runs.</summary>
    public bool IsOpen => Status is State.Available or State.Building;

    /// <summary>It can be begun now: what a season has left waits for the next one.</summary>
    public bool IsOffered => Status == State.Available && !IsClosing && ParentEventPack?.IsEventPackUnlocked() != false;

    public string LocalizedTitle => Language.Get(Id + ".Title", Constants.LOCALIZATION_SHEET_QUESTS);

    public string GetQuestIconName() => IconId;

    /// <summary>None for the quests of events and animal areas.</summary>
    public Day? GetCurrentPack() => ParentDay;

    /// <summary>Takes one of the missing unlocks away; the last one opens the quest.</summary>
    /// <param name="execute">Plays the cutscene of that moment.</param>
    public void MakeAvailable(bool execute)
    {
        if (Status == State.Complete || --RequiredQuests > 0) return;
        Status = State.Available;
        if (execute && IsClosing) QuestSystem.EndStory();
        if (execute && Queue(ActionsOnAvailable, clear: false) is { } manager) manager.Start();
    }

    /// <summary>The caller takes the price.</summary>
    public void Start()
    {
        Status = State.Building;
        if (Queue(ActionsOnStart, clear: true) is { } manager)
        {
            manager.AddQuestStartFinalActions(this);
            manager.Start();
        }

        Unlock(QuestsOnStart, execute: true);
        if (Duration == 0) Complete();
    }

    public void Complete()
    {
        TimedBuilding = "";
        if (Status == State.Complete) return;
        Status = State.Complete;
        TimerActive = false;
        if (Queue(ActionsOnFinish, clear: true) is { } manager)
        {
            manager.AddQuestFinishFinalActions(this);
            manager.Start();
        }

        RepairSaveManager.UnlockShop(Id);
        RepairSaveManager.UnlockTraining(Id);
        if (QuestSystem.Instance is not { } system) return;
        foreach (var id in QuestsOnFinish)
        {
            if (id == NextDayToken) system.GetCurrentChapter()?.NextDay();
            else system.GetQuestByName(id)?.MakeAvailable(execute: true);
        }

        system.RunZeroQuests();
        GameController.Loaded?.EventController.ShowSpecialEventNotificationOnLocation();
    }

    /// <summary>Takes over a saved state, and opens what that had opened, without cutscenes.</summary>
    public void Restore(State state)
    {
        Status = state;
        if (state is State.Building or State.Complete) Unlock(QuestsOnStart, execute: false);
        if (state == State.Complete) Unlock(QuestsOnFinish, execute: false);
    }

    /// <summary>It is as locked as for a new player.</summary>
    public void Forget() => (Status, Duration) = (State.Locked, DurationTotal);

    /// <summary>Gives the manager when the cutscene is in its queue.</summary>
    ActionManager? Queue(string cutscene, bool clear) =>
        cutscene != "" && ActionManager.Instance is { } manager && manager.ReadFromDatacard(cutscene, this, clear) ? manager : null;

    static void Unlock(List<string> ids, bool execute)
    {
        foreach (var id in ids) QuestSystem.Instance?.GetQuestByName(id)?.MakeAvailable(execute);
    }
}
