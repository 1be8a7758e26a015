using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>What opens by itself when a day begins, with as much due as can be.</summary>
public sealed class MorningTests : RewardsStage
{
    [Theory]
    [InlineData(2, false)]
    [InlineData(1, true)]
    [InlineData(2, true)]
    [InlineData(10, true)]
    public void No_day_begins_with_more_than_two_windows(int days, bool closesAtNight)
    {
        game.OnStart = static () => (General.FireworkOpenLevel, General.WinningStreakOpenLevel, General.BagOpenLevel) = (5, 5, 4);
        Arrive(level: 5);
        game.Until(Hud.IsFirework, "no contest");
        CloseAll();
        ResourceManager.GetFireworkSettings().AddScore(1000);
        game.Progress.BagUnlock = !closesAtNight;
        game.Progress.OwesSignInCoins = true;
        StorageController.Instance!.SaveAll(fromMatch3: false);

        if (closesAtNight) game.Close();
        game.Utc = game.Utc.AddDays(days);
        if (closesAtNight) game.EnterTown();
        var windows = WhatComes();
        Assert.True(windows.Count <= 2, string.Join(", ", windows));
        Assert.NotEmpty(windows);
    }

    /// <summary>The player looks at each window, closes it, and waits for the next.</summary>
    List<string> WhatComes()
    {
        var windows = new List<string>();
        for (var quiet = 0f; quiet < 8; quiet += HeadlessGame.Frame)
        {
            game.Step();
            if (Windows.IsScreenFree()) continue;
            game.Play(1);
            quiet = 0;
            var top = Windows.GetTopActiveWindowNameId();
            windows.Add(top);
            Windows.FindWindow(top)!.CloseWindow();
        }

        return windows;
    }
}
