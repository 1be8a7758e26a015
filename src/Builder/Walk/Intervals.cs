using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder.Walking;

/// <summary>What stands between the player and the game: before the first swap, at the start of a day, and after each win.</summary>
sealed class Intervals(Hand hand, Inspector inspector, Diary diary)
{
    /// <summary>The title's button, the terms, the lines of the first scene, and the button of the first level.</summary>
    const int MostClicksToFirstSwap = 8;

    /// <summary>What belongs together is one, and the gift for coming back isn't counted.</summary>
    const int MostWindowsInTheMorning = 2;

    /// <summary>Seconds for which the town has to lie open before the player takes it for theirs.</summary>
    const double Quiet = 1.5;

    readonly List<string> windows = [];
    UIBaseWindow? last;
    double quietSince;
    bool isMorning;

    /// <summary>The clicks and the time when the result of a won level came up; none outside that way.</summary>
    (int Clicks, double Seconds)? result;

    bool hasWon;

    /// <summary>What was being shown at the last glance. Its windows count as one.</summary>
    Routine? lastTogether;

    /// <summary>The player does what a lesson says, and sees what that opens.</summary>
    bool isLed;

    /// <summary>The player is torn out of the game all the time, so there is nothing to measure.</summary>
    public bool IsOff { get; set; }

    public bool HasSwapped { get => field || IsOff; private set; }

    public void BeginDay()
    {
        Forget();
        (isMorning, quietSince) = (true, inspector.Seconds);
    }

    public void Win()
    {
        Forget();
        hasWon = true;
    }

    public void Swap()
    {
        if (HasSwapped) return;
        HasSwapped = true;
        diary.Tell($"{hand.Clicks} clicks to the first swap");
        if (hand.Clicks > MostClicksToFirstSwap) inspector.Fault($"the first swap comes after {hand.Clicks} clicks");
    }

    public void FollowLesson() => isLed = true;

    /// <summary>At each glance, with the window on top.</summary>
    public void Look(UIBaseWindow? top)
    {
        if (IsOff) return;
        if (top is UIGameWindow) top = null;
        var together = GameController.Instance!.Together;
        // A lesson has led the player on into a level.
        if (isMorning && SceneLoader.IsInLevel) Forget();
        if (top != null || !CalmTown.IsNow) quietSince = inspector.Seconds;
        else isLed = false;
        if (hasWon && top is UILevelCompleteWindow) result ??= (hand.Clicks, inspector.Seconds);
        // A scene and what it opens is the story.
        if (ActionManager.IsPlaying && !SceneLoader.IsInLevel) (result, hasWon) = (null, false);
        else if (top != last && top != null && !isLed && (together is null || together != lastTogether) && (isMorning || result != null)) windows.Add(top.nameId);
        (last, lastTogether) = (top, together);
    }

    /// <summary>Nothing more comes by itself. False while something may.</summary>
    public bool IsTownMine()
    {
        if (result is null && !isMorning || IsOff) return true;
        if (inspector.Seconds - quietSince < Quiet) return false;
        if (result is { } win) diary.EndWin(windows.Count, hand.Clicks - win.Clicks, quietSince - win.Seconds);
        else diary.EndMorning(windows.Count);
        if (isMorning && windows.Count(static window => window != UIConstants.POPUP_MISSING_N_DAYS) > MostWindowsInTheMorning)
            inspector.Fault($"{windows.Count} windows at the start of a day: {string.Join(", ", windows)}");
        Forget();
        return true;
    }

    /// <summary>The player doesn't wait for the rest.</summary>
    public void Forget()
    {
        windows.Clear();
        (result, hasWon, isMorning) = (null, false, false);
    }
}
