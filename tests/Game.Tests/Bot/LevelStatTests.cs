/*
 * Checks how LevelStat gathers the records of plays, writes them as JSON and reads them back.
 * AddDataForLevel appends to the records of its level, whereas SetDataForLevel drops everything
 * kept so far, other levels included. App.Headless comes first in each test, before the object
 * that carries the statistics.
 */
using System.Text;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>The file that the auto-player leaves.</summary>
public sealed class LevelStatTests
{
    [Fact]
    public void The_document_of_a_level_holds_its_plays_in_order()
    {
        using var app = App.Headless();
        var stat = new SceneObject("stat").Add<LevelStat>();
        // The value of movesHammer is set to show that it isn't saved: it is missing from the text
        // below and reads back as 0.
        stat.AddDataForLevel(5, new() { botstarttime = "20260601_12-00-00", currentp = 20, passed = 1, moves = 12, movesLimit = 25, movesHammer = 7 });
        stat.AddDataForLevel(5, new() { botstarttime = "20260601_12-00-00", collectData = [new() { id = 18, need = 9, collected = 4 }] });
        stat.SaveCurrent();

        // The name is put together from the level and the start time that both records share, so
        // both land in one file.
        var path = $"{Files.Persistent}/level-5_20260601_12-00-00_Bot.json";
        Assert.Equal("""
            {"level":5,"progress":[{"currentp":20,"botstarttime":"20260601_12-00-00","loops":0,"elapsed":0,"avgsteps":0,"passed":1,"timeStart":"","timeEnd":"","moves":12,"movesLimit":25,"collectData":[]},
            """.Trim(), Encoding.UTF8.GetString(Files.ReadGood(path)!)[..192]);
        // The slice above covers the first record alone; the second is checked by reading the file
        // back.
        var read = LevelStat.ReadData(path)[5];
        Assert.Equal((12, 0, 4), (read[0].moves, read[0].movesHammer, read[1].collectData[0].collected));
    }

    [Fact]
    public void One_level_can_be_forgotten()
    {
        using var app = App.Headless();
        var stat = new SceneObject("stat").Add<LevelStat>();
        stat.AddDataForLevel(1, new());
        stat.AddDataForLevel(2, new());
        stat.RemoveDataForLevel(1);
        Assert.Equal((false, true), (stat.GetDataForLevel(1) is not null, stat.GetDataForLevel(2) is not null));
    }

    [Fact]
    public void The_record_of_the_next_play_takes_the_place_of_the_last_one()
    {
        using var app = App.Headless();
        var stat = new SceneObject("stat").Add<LevelStat>();
        stat.SetDataForLevel(1, new());
        stat.SetDataForLevel(2, new() { moves = 3 });
        Assert.Null(stat.GetDataForLevel(1));
        Assert.Equal(3, Assert.Single(stat.GetDataForLevel(2)!).moves);
    }
}
