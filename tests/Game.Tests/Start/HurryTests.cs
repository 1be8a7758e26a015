using System.Linq;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Wins level after level, and presses Play as soon as the town has lain open for so long.</summary>
public sealed class HurryTests : GameStage
{
    const int LastLevel = 40;

    /// <summary>Each with the won level that brings it. They open on the return from it.</summary>
    static readonly (int Win, string Window)[] Lessons =
        [(1, "first_quest"), (2, "second_quest"), (3, "open_bag"), (4, "third_quest"), (6, "open_task"), (7, "change_look"), (12, "journal_friends")];

    /// <summary>These may also come one return later.</summary>
    static readonly (int Win, string Window)[] News =
    [
        (2, UIBackPackUnlockedWindow.WindowName), (7, UIConstants.POPUP_USER_INPUT), (9, UIConstants.WINDOW_TURNPLATE),
        (17, UIConstants.POPUP_STRONGBOX), (18, UIConstants.POPUP_PUSH_ENABLE), (22, UIShowGuyFawkesNightActPopup.WindowName),
        .. new[] { 3, 6, 13, 16, 23, 26, 33, 36 }.Select(static x => (x, UIShowGetAwardPopup.WindowName)),
        .. new[] { 10, 20, 30, 40 }.Select(static x => (x, UIAreaUnlockPopup.NameId)),
    ];

    readonly List<(int Win, string Window)> seen = [];

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.5f)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(5)]
    public void All_that_a_win_brings_comes_to_a_player_in_a_hurry_and_once(float patience)
    {
        game.TutorialMode = TutorialMode.On;
        game.EnterTown();
        var open = 0f;
        game.Until(() =>
        {
            open = IsTownOpen() ? open + HeadlessGame.Frame : 0;
            // At last there is time to see whether something was left.
            if (game.Progress.Match3Level > LastLevel + 1) return open > 10;
            if (open >= patience) game.Press(Hud.Play.Transform);
            return false;
        }, "the player is stuck", seconds: 1000);

        Assert.Equal(Lessons, seen.Where(static x => Lessons.Any(y => y.Window == x.Window)));
        foreach (var news in News.GroupBy(static x => x.Window))
        {
            var came = seen.Where(x => x.Window == news.Key).Select(static x => x.Win);
            var due = news.Select(static x => x.Win);
            Assert.True(due.Count() == came.Count() && due.Zip(came, static (x, y) => y - x).All(static x => x is 0 or 1),
                $"{news.Key} is due after {string.Join(", ", due)} and came after {string.Join(", ", came)}");
        }

        // With the question for the name, and as two reminders with fifteen levels between them.
        Assert.Equal(3, seen.Count(static x => x.Window == UIConstants.POPUP_FB_LOGIN));
        // Whoever has won in it already sees what that brings in place of the announcement.
        Assert.InRange(seen.Find(static x => x.Window.StartsWith("ShowWinningStreak")).Win, 15, 16);
        AssertNoErrors();
    }

    /// <summary>Does whatever else there is to do.</summary>
    bool IsTownOpen()
    {
        if (!SceneLoader.IsAtRest) return false;
        if (SceneLoader.IsInLevel) Win();
        else if (ActionManager.IsPlaying) ActionManager.Instance!.NextStage();
        else if (!Windows.IsScreenFree()) Answer(Windows.FindWindow(Windows.GetTopActiveWindowNameId())!);
        else return !Hud.shield.Active;
        return false;
    }

    void Win()
    {
        if (game.FollowTutorial()) return;
        Bot.Listen();
        if (SessionAssistant.main == null || !SessionAssistant.main.enableUserMoveRound || LevelTry.Current is not { Outcome: null } level) return;
        level.End(LevelOutcome.Won);
        game.Game.QuitMatch3Level();
    }

    void Answer(UIBaseWindow top)
    {
        var window = (game.Progress.Match3Level - 1, top is UIGameFUEWindow lesson ? lesson.Current?.Name ?? "" : top.nameId);
        if (!seen.Contains(window)) seen.Add(window);
        if (top is UIGameFUEWindow) game.FollowTutorial();
        else if (!top.IsWindowCompletelyOpen()) return;
        else if (top is UIMatch3TaskWindow level) level.StartLevel();
        else if (top is UICharacterDialogueWindow) Bot.Listen();
        else if (top is UIShowGetAwardPopup) game.Click(Device.ScreenSize / 2);
        else game.Escape();
    }
}
