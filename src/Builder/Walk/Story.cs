/*
 * Reads the progress of the quests and levels afresh from the running game at each call, and keeps
 * nothing itself. Quests that are closing are left out of the lists and counts of quests. The
 * counters give 0 while the game isn't there yet, but IsOver and Today need a running quest
 * system.
 */
using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder.Walking;

/// <summary>How far the story of the running game has come.</summary>
static class Story
{
    public static IEnumerable<Quest> Quests => QuestSystem.Instance?.AllQuests.Values.Where(CanBePlayed) ?? [];

    public static int QuestsDone => Quests.Count(quest => quest.Status == Quest.State.Complete);

    /// <summary>
    /// Stops at the first unfinished chapter: with the first and third done and the second open, it
    /// gives 1.
    /// </summary>
    public static int ChaptersDone => QuestSystem.Instance?.Chapters.Values.TakeWhile(IsDone).Count() ?? 0;

    /// <summary>
    /// The level reached is still to be won, so level 5 means 4 won; without a game, 1 - 1 gives 0.
    /// </summary>
    public static int LevelsWon => (GameController.Instance?.GetMatch3Level() ?? 1) - 1;

    public static bool IsOver => ChaptersDone == QuestSystem.Instance!.Chapters.Count;

    /// <summary>Those of the day, and of the seasons that run.</summary>
    public static IEnumerable<Quest> Today
    {
        get
        {
            var system = QuestSystem.Instance!;
            var seasons = system.EventPacks.Values.Where(pack => pack.IsEventPackUnlocked()).SelectMany(pack => pack.GetAvailableQuests());
            return (system.GetCurrentDay()?.GetAvailableQuests() ?? []).Concat(seasons).Where(CanBePlayed);
        }
    }

    /// <summary>What the story's quests have cost so far.</summary>
    public static int StarsPaid => Quests
        .Where(quest => quest.AnimalAreaPack is null && quest.Status is Quest.State.Building or Quest.State.Complete)
        .Sum(quest => quest.PriceCurrency.GetValueOrDefault((int)SoftCurrencyType.Stars));

    static bool CanBePlayed(Quest quest) => !quest.IsClosing;

    /// <summary>
    /// A chapter without playable quests counts as done, since All holds for an empty list.
    /// </summary>
    static bool IsDone(Chapter chapter) =>
        chapter.Days.Values.SelectMany(day => day.Quests.Values).Where(CanBePlayed).All(quest => quest.Status == Quest.State.Complete);
}
