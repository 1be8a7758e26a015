using System.IO;

namespace Brisvale.Game;

/// <summary>
/// Runs the story: which quests are open, which day and chapter it is. It grants nothing and opens no window; the quests'
/// cutscenes do that.
/// </summary>
public sealed class QuestSystem : TallowSingleton<QuestSystem>
{
    const string FileName = "quests";

    /// <summary>Seconds, with the night behind it.</summary>
    const int Evening = 8 * 3600;

    public string CurrentChaperId = "";

    QuestFile file = new();

    public OrderedDictionary<string, Chapter> Chapters => file.Chapters;

    public OrderedDictionary<string, EventPack> EventPacks => file.EventPacks;

    public OrderedDictionary<string, AnimalAreaPack> AnimalAreaPacks => file.AnimalAreaPacks;

    public OrderedDictionary<string, Quest> AllQuests => file.AllQuests;

    public OrderedDictionary<string, QuestGroup> AllQuestGroups => file.AllQuestGroups;

    /// <summary>Makes all quests anew, as a new player has them.</summary>
    public void Initialize()
    {
        file = new QuestFile();
        CurrentChaperId = "";
        ReadXml();
    }

    /// <summary>A downloaded file that can't be read gives way to the built-in one.</summary>
    public bool ReadXml()
    {
        if (AssetBundlesLoader.GetSettingsXMLAsset(null, FileName) is not { } asset)
        {
            Log.Error("Problem loading XML", this);
            return false;
        }

        return ReadXml(asset.Text) || Assets.Load<TextAsset>("SettingsBundles/" + FileName) is { } builtIn && builtIn != asset && ReadXml(builtIn.Text);
    }

    /// <summary>A text with a fault is logged and changes nothing.</summary>
    public bool ReadXml(string text)
    {
        try
        {
            file = QuestFile.Read(text);
        }
        catch (InvalidDataException e)
        {
            Log.Error($"{FileName}: {e.Message}", this);
            return false;
        }

        CurrentChaperId = Chapters.GetAt(0).Key;
        ReadEventConditions();
        UpdateQuestsRelations();
        return true;
    }

    /// <summary>Counts for each quest how many others have to unlock it; those that need none are available.</summary>
    public void UpdateQuestsRelations() => Relate(AllQuests);

    /// <summary>A season has begun. What it had left goes on; once all its quests were done, they are to be done again. What they have brought stays.</summary>
    public void BeginAnew(string packId)
    {
        if (!EventPacks.TryGetValue(packId, out var pack) || !pack.AreAllDone) return;
        foreach (var quest in pack.Quests.Values) quest.Forget();
        Relate(pack.Quests);
        StorageController.Instance?.data.questData.doneBefore += pack.Quests.Count;
    }

    public Chapter? GetCurrentChapter() => Chapters.GetValueOrDefault(CurrentChaperId);

    public Day? GetCurrentDay() => GetCurrentChapter()?.GetCurrentDay();

    /// <summary>Those on the journal's first page: of the day, and under them of the open events.</summary>
    public List<Quest> GetListedQuests()
    {
        var rows = GetCurrentDay()?.GetAvailableQuestGroups() ?? [];
        foreach (var pack in EventPacks.Values) rows.AddRange(pack.GetListedGroups());
        return rows.ConvertAll(static x => x.GetAvalailableQuest()!).FindAll(static x => !x.IsClosing);
    }

    public Quest? GetQuestByName(string name) => AllQuests.GetValueOrDefault(name);

    public bool IsComplete(string questId) => GetQuestByName(questId)?.Status == Quest.State.Complete;

    /// <summary>All has been told.</summary>
    public bool IsStoryOver => GetQuestByName(ResourceManager.GetGameSettings().maxQuest) is { IsOpen: true };

    /// <summary>The player has seen the end today.</summary>
    public static bool IsLastEvening =>
        StorageController.Instance is { Progress.StoryEndTime: > 0 and var end } && DateTimeUtils.GetCurrentTime() - end is >= 0 and < Evening;

    /// <summary>Also where there is no story, as in a level that is only tried out.</summary>
    public static bool IsWindy
    {
        get
        {
            if (Instance is not { } story) return true;
            var settings = ResourceManager.GetGameSettings();
            return !story.IsComplete(settings.windStops) || story.IsComplete(settings.windReturns);
        }
    }

    /// <summary>The evening belongs to it.</summary>
    public static void EndStory() => StorageController.Instance?.Progress.StoryEndTime = DateTimeUtils.GetCurrentTime();

    public AnimalAreaPack? GetAnimalAreaPack(string key) => AnimalAreaPacks.GetValueOrDefault(key);

    /// <summary>Open or not.</summary>
    public List<EventPack> GetCurrentEventPacks() => [.. EventPacks.Values];

    /// <summary>False after the last one, where the story stays.</summary>
    public bool NextChapter()
    {
        if (GetCurrentChapter() is not { } current || current.No == Chapters.Count) return false;
        CurrentChaperId = Chapters.GetAt(current.No).Key;
        RunZeroQuests();
        GameController.Instance?.OnChapterSwitch();
        return true;
    }

    /// <summary>The player has pressed its button. From here on it begins, also if the game ends before its scene does.</summary>
    public void Promise(Quest quest)
    {
        StorageController.Instance!.Progress.BegunQuest = quest.Id;
        SaveProgress();
    }

    /// <summary>Begins what was promised, if it can still be had and paid.</summary>
    public void KeepPromise()
    {
        var progress = StorageController.Instance!.Progress;
        var quest = GetQuestByName(progress.BegunQuest);
        // Nothing is saved until its scene has ended, so the file keeps the promise as long. A quest that fails isn't tried again.
        progress.BegunQuest = "";
        if (quest is not { IsOffered: true } || quest.MissingCurrency() != null) return;
        quest.Start();
        quest.TakePrice();
        SaveProgress();
    }

    /// <summary>Starts the quests of the day that start by themselves.</summary>
    public void RunZeroQuests() => GetCurrentChapter()?.RunZeroQuests();

    /// <summary>Starts the quests of the open events that start by themselves, when the player arrives in the town.</summary>
    public void UpdateFromLoadScene()
    {
        foreach (var pack in EventPacks.Values) pack.TryRunEventPack();
    }

    /// <summary>Goes to that day. When the story has none such, to the first one with an open quest, else to the last one.</summary>
    public void GoTo(string chapterId, int dayId)
    {
        var day = Chapters.GetValueOrDefault(chapterId)?.Days.GetValueOrDefault(dayId);
        if (day is null && (day = FirstOpenDay()) != null)
            Log.Warning($"the story has no day {dayId} in \"{chapterId}\", it goes on with day {day.Id} of \"{day.ParentChapter.Id}\"", this);
        if (day is null) return;
        CurrentChaperId = day.ParentChapter.Id;
        day.ParentChapter.CurrentDayId = day.Id;
    }

    public void SaveProgress()
    {
        if (StorageController.Instance is { } storage) storage.SaveAll(fromMatch3: false);
    }

    protected override void OnTick()
    {
        // A site whose time runs out under a level is finished when the player is back to see it.
        if (!SceneLoader.IsInLevel) GetCurrentChapter()?.Update();
    }

    /// <summary>As if none of these had been begun. Others that unlock them have done so.</summary>
    static void Relate(OrderedDictionary<string, Quest> quests)
    {
        foreach (var quest in quests.Values) quest.RequiredQuests = 0;
        foreach (var quest in quests.Values)
        {
            foreach (var id in (ReadOnlySpan<string>)[.. quest.QuestsOnStart, .. quest.QuestsOnFinish])
                if (quests.TryGetValue(id, out var next))
                    next.RequiredQuests++;
        }

        foreach (var quest in quests.Values)
            if (quest.RequiredQuests == 0)
                quest.Status = Quest.State.Available;
    }

    void ReadEventConditions()
    {
        if (EventPacks.Count == 0 || AssetBundlesLoader.GetEventPackSettingsAsset(null, "EventPackSettings") is not { } eventSettings) return;
        foreach (var (id, pack) in EventPacks)
        {
            if (eventSettings.GetConditions(id) is { } conditions) pack.Conditions = conditions;
            else Log.Error($"Not found eventPack \"{id}\"", this);
        }
    }

    Day? FirstOpenDay()
    {
        Day? last = null;
        foreach (var chapter in Chapters.Values)
        {
            foreach (var day in chapter.Days.Values)
                if ((last = day).AnyAvailableQuest())
                    return day;
        }

        return last;
    }
}
