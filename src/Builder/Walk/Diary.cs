/*
 * Gathers what happens to the player between two chapters and writes it as one row of a table. The
 * small methods only count; EndChapter reads the counts together with the running game's progress,
 * writes the row and clears them. Windows, things owned and things opened are kept for the whole
 * walk, so a row names only what is new, and Sum can list the windows at the end.
 */
using System.IO;
using System.Linq;
using Brisvale.Game;
using Match3Engine;
using Shop;
using Training;

namespace Brisvale.Builder.Walking;

/// <summary>What the player has met, and a line for each chapter on what they won, lost and could afford.</summary>
sealed class Diary(TextWriter output)
{
    readonly SortedSet<string> windows = [];
    /// <summary>
    /// This and the next set hold the keys that a row has named already.
    /// </summary>
    readonly HashSet<string> owned = [];
    readonly HashSet<string> open = [];
    readonly List<(int Windows, int Clicks, double Seconds)> wins = [];

    /// <summary>Levels of the story that took more than one try.</summary>
    readonly HashSet<int> lost = [];

    int sideWon, movesBought, livesAwaited, mostInTheMorning;

    /// <summary>Those that have their line.</summary>
    public int Chapters { get; private set; }

    public void See(string window) => windows.Add(window);

    public bool HasSeen(string window) => windows.Contains(window);

    public void EndLevel(LevelTry level)
    {
        if (level.Outcome == LevelOutcome.Won && level.Type != Match3Type.Default) sideWon++;
        // A set, so a level lost three times counts once.
        if (level.Outcome == LevelOutcome.Lost && level.Type == Match3Type.Default) lost.Add(level.Level);
    }

    public void BuyMoves() => movesBought++;

    public void AwaitLife() => livesAwaited++;

    public void Tell(string line) => output.WriteLine(line);

    /// <summary>From the result of a level to the free town.</summary>
    public void EndWin(int windows, int clicks, double seconds) => wins.Add((windows, clicks, seconds));

    /// <summary>
    /// Keeps the highest number of the chapter, not a sum.
    /// </summary>
    public void EndMorning(int windows) => mostInTheMorning = Math.Max(mostInTheMorning, windows);

    public void EndChapter()
    {
        if (Chapters == 0)
        {
            output.WriteLine("Windows, clicks and seconds lie between the result of a level and the free town, on average.");
            output.WriteLine("chapter        level  side levels  levels lost  more moves  lives awaited  coins  boosters  windows  clicks  seconds  in the morning  opened; bought");
        }

        var progress = GameController.Instance!.GetProgress();
        // The count of finished chapters is also the index of the one that ends now, so this has
        // to be called once for each, in the story's order.
        var id = QuestSystem.Instance!.Chapters.GetAt(Chapters++).Key;
        // Add is true only for a new key, so the filter also remembers. It runs when the row is
        // put together; going through it a second time would give nothing.
        var bought = ShopController.Instance!.shopItems.Where(item => item.status == Status.bought).Select(item => item.key).Where(owned.Add);
        output.WriteLine($"{Chapters,2} {id,-10}{Story.LevelsWon,7}{sideWon,13}{lost.Count,13}{movesBought,12}{livesAwaited,15}"
            + $"{progress.Coins,7}{progress.Boosters.Sum(),10}"
            + $"{Average(x => x.Windows),9:0.0}{Average(x => x.Clicks),8:0.0}{Average(x => x.Seconds),9:0.0}{mostInTheMorning,16}"
            + $"  {string.Join(", ", OpenThings().Where(open.Add))}; {string.Join(", ", bought)}");
        // Only after the row is written, which reads them all.
        sideWon = movesBought = livesAwaited = mostInTheMorning = 0;
        lost.Clear();
        wins.Clear();
    }

    /// <summary>What there is to do beside the story.</summary>
    static IEnumerable<string> OpenThings() =>
    [
        .. GameController.Instance!.Journal.GetAllJournalAnimalAreas().Where(area => area.Unlocked).Select(area => area.Id),
        .. ShopController.Instance!.shopItems.Where(item => item.conditions.TrueForAll(condition => condition.Holds())).Select(item => item.key),
        .. TrainingController.Instance!.trainingItems.Where(item => item.conditions.TrueForAll(condition => condition.Holds())).Select(item => item.key),
    ];

    /// <summary>
    /// An average of no wins would throw, so a chapter without any shows 0.
    /// </summary>
    double Average(Func<(int Windows, int Clicks, double Seconds), double> figure) => wins.Count == 0 ? 0 : wins.Average(figure);

    public void Sum() => output.WriteLine($"{windows.Count} windows were met: {string.Join(" ", windows)}");
}
