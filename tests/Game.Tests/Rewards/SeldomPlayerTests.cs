using System.Linq;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Comes on a few days of the week only, and presses Play as soon as the town has been free for so long.</summary>
public sealed class SeldomPlayerTests : HurryStage
{
    const int Weeks = 10;

    public static readonly TheoryData<string, int, float> Habits = new(
        from days in (string[])["Sat", "Mon", "Mon Thu"]
        from wins in days == "Mon Thu" ? (int[])[2, 5] : [2, 6]
        from patience in (float[])[0.5f, 1, 2, 3]
        where wins == 2 || days == "Sat" || patience == 1
        select (days, wins, patience));

    public SeldomPlayerTests() => game = new() { FrameTime = 1 / 20f };

    [Theory]
    [MemberData(nameof(Habits))]
    public void All_that_is_given_comes_and_what_runs_for_days_is_presented(string days, int wins, float patience)
    {
        game.EnterTown();
        game.Progress.Match3Level = game.Progress.MaxMatch3Level = 24;
        (game.Progress.BagUnlock, game.Progress.EverShowInputDialog) = (true, true);
        StorageController.Instance!.SaveAll(fromMatch3: false);
        int visits = 0, welcomes = 0, daysGifts = 0, contests = 0, streaks = 0;
        for (var end = game.Utc.Date.AddDays(7 * Weeks + 1); game.Utc < end; visits++)
        {
            game.Close();
            do game.Utc = game.Utc.Date.AddDays(1).AddHours(12);
            while (!days.Contains($"{game.Utc:ddd}"));
            game.EnterTown();
            seen.Clear();
            PlayUntil(game.Progress.Match3Level + wins, patience, rest: patience);
            Assert.Equal(0, game.Progress.ReturnGiftDay);
            if (Came(UIConstants.POPUP_MISSING_N_DAYS)) welcomes++;
            if (!DailyBonusController.Instance!.IsDue) daysGifts++;
            if (Came(UIShowGuyFawkesNightActPopup.WindowName)) contests++;
            if (Came(UIShowWinningStreakActPopup.WindowName)) streaks++;
        }

        Assert.InRange(welcomes, Weeks, visits);
        Assert.InRange(daysGifts, visits - 1, visits);
        Assert.True(contests > Weeks / 3, $"{contests} contests were presented");
        if (days.Contains("Mon")) Assert.True(streaks >= Weeks - 1, $"{streaks} winning streaks were announced");
        AssertNoErrors();
    }

    protected override void Score(LevelTry level) => level.CountFireworks(12, Vector3.Zero);

    protected override bool Use(UIBaseWindow window)
    {
        if (window is UIMissingForNDaysPopup gifts) game.Press(gifts.Gifts[0].giftButton!.Transform);
        else if (window is UIDailyBonusPopup && DailyBonusController.Instance!.Received == false) game.Press(window.nameId, "panel/button");
        else return false;
        return true;
    }

    bool Came(string window) => seen.Exists(x => x.Window == window);
}
