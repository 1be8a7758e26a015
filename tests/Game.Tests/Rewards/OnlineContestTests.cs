/*
 * Plays the fireworks contest against a local server, once to win a prize and once with an answer
 * that is held back. The first test saves two rivals through plain clients, enters town on a
 * device, scores, ends the contest and reads the ranking and the coins. The second stalls the
 * ranking request and checks that the gift for days away still opens.
 */
using System.IO;
using Brisvale.LocalServer.Tests;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class OnlineContestTests
{
    [Fact]
    public void Another_player_on_the_server_takes_the_first_prize()
    {
        var dates = Path.GetTempFileName();
        File.WriteAllText(dates, "<FireworkSettings year='2024' month='1' day='4' dayOfDuration='5000' />");
        var start = new DateTimeOffset(2024, 1, 4, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();
        using var server = new TestServer("--contest", dates);
        server.NewClient().LogIn().Save(TestClient.State("Bo", fireworks: 2000, joined: start + 1));
        // Cy has more points than Bo but joined one second before the start, and Bo one second
        // after it. Bo in the first row therefore shows that the points of an earlier joiner don't
        // count.
        server.NewClient().LogIn().Save(TestClient.State("Cy, who has stopped playing", fireworks: 3000, joined: start - 1));
        using var device = new TestDevice(server).EnterTown();
        var game = device.Game;
        // The server's clock is the real one, so the contest has to hold any day.
        var contest = ResourceManager.GetFireworkSettings();
        (contest.repeatDays, contest.dayOfDuration) = (0, 5000);
        ResourceManager.GetGeneralSettings().FireworkOpenLevel = 1;
        contest.Check();
        device.Settle();
        Assert.Equal("Bo", GameController.listGuyFawkesNightRankUserInfo[0].friendInfo.GameName);
        UIMainController.Instance.CloseAllWindowByEscape();
        // 1000 points against Bo's 2000 make the player second, whose prize is the 200 coins
        // checked below.
        contest.AddScore(1000);
        StorageController.Instance!.SaveAll(fromMatch3: false);
        device.Settle();
        var coins = game.Game.GetCoins();

        // One day instead of 5000 puts the end into the past, so CheckAward has a prize to look
        // for.
        contest.dayOfDuration = 1;
        Assert.True(contest.CheckAward());
        device.Settle();

        var rows = GameController.listGuyFawkesNightRankUserInfo;
        Assert.Equal(("Bo", true, true), (rows[0].friendInfo.GameName, rows[1].IsMine, rows[2].IsRobot));
        Assert.Equal((coins + 200, 0), (game.Game.GetCoins(), game.Progress.RankAwardIndex));
        File.Delete(dates);
    }

    [Fact]
    public void A_server_that_is_slow_to_look_for_the_prize_holds_back_no_gift()
    {
        using var stage = new SocialStage();
        var progress = stage.Game.Progress;
        (progress.RankAwardIndex, progress.LastShowGuyFawkesNightPopTime, progress.ReturnGiftDay) = (1, 1, 3);
        StorageController.Instance!.SaveAll(fromMatch3: false);
        stage.Line.Holds = static request => TestLine.PathOf(request) == "guyfawkesnight.rank";
        stage.Device.EnterTown();
        stage.Game.Await<UIMissingForNDaysPopup>(UIConstants.POPUP_MISSING_N_DAYS, seconds: 1);
        // Still true when the popup is up, so the gift didn't wait for the ranking.
        Assert.True(ResourceManager.GetFireworkSettings().IsLookingForPrize);
    }
}
