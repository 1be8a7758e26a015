/*
 * Checks that the story's quests can be played from first to last, and that no cutscene starts on
 * top of another. CheckStory compares neighbouring chapters and looks for each day's end, then
 * takes every quest through its links, scenes and timer. Quests open others through the ids in
 * QuestsOnStart and QuestsOnFinish; the base class's Unlockers and WayTo follow these links
 * backwards.
 */
using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Every quest can be reached, none is passed by, and no quest's cutscene throws away another one.</summary>
sealed class QuestOrderRule : StoryRule
{
    protected override void CheckStory()
    {
        var file = new Source(QuestsName, 0);
        // The list zipped with itself, shifted by one, gives neighbours. Equal locations are a
        // fault too.
        foreach (var (before, chapter) in Story.Chapters.Values.Zip(Story.Chapters.Values.Skip(1)))
            if (chapter.LocationIndex <= before.LocationIndex)
                Fault(file, $"chapter \"{chapter.Id}\" needs a higher location than \"{before.Id}\"");

        var days = Story.Chapters.Values.SelectMany(x => x.Days.Values).ToList();
        // The last day is exempt, since no day waits behind it.
        foreach (var day in days.SkipLast(1).Where(day => !day.Quests.Values.Any(EndsDay)))
            Fault(file, $"no quest ends day {day.Id} of \"{day.ParentChapter.Id}\", so nothing behind it can be reached");
        if (days.LastOrDefault()?.Quests.Values.LastOrDefault() is { } last && last.Id != ResourceManager.GetGameSettings().maxQuest)
            Fault(last, "it is the story's last one, so maxQuest of the game settings has to name it");

        foreach (var quest in Story.AllQuests.Values)
        {
            CheckLinks(quest);
            CheckScenes(quest);
            CheckTimer(quest);
        }
    }

    /// <summary>
    /// The token stands among quest ids, so code that reads this list as ids has to leave it out,
    /// as CheckLinks does.
    /// </summary>
    static bool EndsDay(Quest quest) => quest.QuestsOnFinish.Contains(Quest.NextDayToken);

    // With links that only lead forward, and an end to every day, every quest opens in its turn.
    void CheckLinks(Quest quest)
    {
        foreach (var id in quest.QuestsOnStart.Concat(quest.QuestsOnFinish).Where(x => x is not ("" or Quest.NextDayToken)))
        {
            // A quest at position 5 may open the one at 6, but neither 3 nor itself. This keeps
            // the links free of circles.
            if (!Story.AllQuests.ContainsKey(id)) Fault(quest, $"it opens \"{id}\", and there is no such quest");
            else if (Story.AllQuests.IndexOf(id) <= Story.AllQuests.IndexOf(quest.Id)) Fault(quest, $"it opens \"{id}\", which doesn't stand behind it");
        }

        if (!EndsDay(quest)) return;
        // If A opens both B and C and B ends the day, the way to B is A and B, so C is reported as
        // passed by.
        if (quest.ParentDay is not { } day) Fault(quest, "it ends a day, but belongs to none");
        else if (day.Quests.Values.Except(WayTo(quest)).FirstOrDefault() is { } passed)
            Fault(quest, $"it ends the day, but can open before \"{passed.Id}\" is done");
    }

    void CheckScenes(Quest quest)
    {
        foreach (var name in new[] { quest.ActionsOnAvailable, quest.ActionsOnStart, quest.ActionsOnFinish }.Where(x => x != "" && Scene(x) == null))
            Fault(quest, $"there is no cutscene \"{name}\"");
        // With no time between start and finish, both scenes would be called for at once.
        if (quest is { Duration: 0, ActionsOnStart: not "", ActionsOnFinish: not "" })
            Fault(quest, "without a duration, its second cutscene replaces the first");

        // Takes the scene that plays at the moment of opening: the unlocker's start scene if its
        // start opens this quest, else its finish scene. One unlocker with such a scene is enough.
        var opensInScene = Unlockers(quest).Any(x => (x.QuestsOnStart.Contains(quest.Id) ? x.ActionsOnStart : x.ActionsOnFinish) != "")
            || OpensWithScene(quest);
        if (opensInScene && quest.Autostart && Scenes(quest).Any()) Fault(quest, "it starts by itself, and its cutscene replaces the one that opens it");
        if (opensInScene && quest.ActionsOnAvailable != "") Fault(quest, "its first cutscene would take over the one that opens it");
    }

    /// <summary>It opens with its day, while the last cutscene of the day before plays.</summary>
    bool OpensWithScene(Quest quest) => quest.ParentDay != null && !Unlockers(quest).Any()
        && Story.AllQuests.Values.TakeWhile(x => x.ParentDay != quest.ParentDay).LastOrDefault(EndsDay) is { ActionsOnFinish: not "" };

    void CheckTimer(Quest quest)
    {
        if (quest.Duration == 0) return;
        if (quest.ParentDay is null) Fault(quest, "only a quest of a day can have a duration");
        // A missing scene has no nodes, so it fails here as well as in CheckScenes.
        if (!Nodes(Scene(quest.ActionsOnStart)).Exists(x => x is BuildingBuildNode or BuildingCustomizeNode))
            Fault(quest, "it has a duration, so its first scene has to begin a building");
        if (!Nodes(Scene(quest.ActionsOnFinish)).Exists(x => x is BuildingFinishNode))
            Fault(quest, "it has a duration, so its last scene has to finish a building");
    }
}
