using System.IO;
using System.Linq;
using Brisvale.Game;
using Match3Engine;
using Shop;

namespace Brisvale.Builder.Walking;

/// <summary>What the player has met, and a line for each chapter on what they won, lost and could afford.</summary>
sealed class Diary(TextWriter output)
{
    readonly SortedSet<string> windows = [];
    readonly HashSet<string> owned = [];
    int sideWon, lost, movesBought, livesAwaited;

    /// <summary>Those that have their line.</summary>
    public int Chapters { get; private set; }

    public void See(string window) => windows.Add(window);

    public bool HasSeen(string window) => windows.Contains(window);

    public void EndLevel(LevelTry level)
    {
        if (level.Outcome != LevelOutcome.Won) lost++;
        else if (level.Type != Match3Type.Default) sideWon++;
    }

    public void BuyMoves() => movesBought++;

    public void AwaitLife() => livesAwaited++;

    public void EndChapter()
    {
        if (Chapters == 0) output.WriteLine("chapter        level  side levels  lost  more moves  lives awaited  coins  boosters  from the shop");
        var progress = GameController.Instance!.GetProgress();
        string id = QuestSystem.Instance!.Chapters.GetAt(Chapters++).Key;
        var bought = ShopController.Instance!.shopItems.Where(item => item.status == Status.bought).Select(item => item.key).Where(owned.Add);
        output.WriteLine($"{Chapters,2} {id,-10}{Story.LevelsWon,7}{sideWon,13}{lost,6}{movesBought,12}{livesAwaited,15}"
            + $"{progress.Coins,7}{progress.Boosters.Sum(),10}  {string.Join(", ", bought)}");
        sideWon = lost = movesBought = livesAwaited = 0;
    }

    public void Sum() => output.WriteLine($"{windows.Count} windows were met: {string.Join(" ", windows)}");
}
