using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class HurryTests : HurryStage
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
        PlayUntil(LastLevel + 2, patience, rest: 10);

        Assert.Equal(Lessons, seen.Where(static x => Lessons.Any(y => y.Window == x.Window)));
        // Each of these two speaks of a part that the player has got by then.
        string[] parts = [UIShowGetAwardPopup.WindowName, "open_bag", "open_task"];
        Assert.Equal([parts[0], parts[1], parts[0], parts[2]], seen.Select(static x => x.Window).Where(parts.Contains).Take(4));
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
}
