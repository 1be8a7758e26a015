/*
 * Builds the events about levels with the Event builder that Begin returns, and sends them.
 * LevelSetup and LevelAttempts describe a single try from TrackLevelData, as
 * Match3AnalyiticsController gathers it for the start and the end of a level. LevelStat instead
 * takes a table of plays by level and sends each play as an event of its own, to the test server.
 */
using System.Linq;
using Brisvale.Game;
using Match3Engine;
using static Brisvale.Game.AnalyticsConstants;

namespace BackOfficeSDK;

/// <summary>The events of levels.</summary>
public sealed partial class QuilletsBackofficeAnalyticsSystem
{
    public void LevelSetup(TrackLevelData data) => Begin("level_setup")
        .Each(PARAM_RATIO, data.tilesRatio, static colour => colour)
        .AddParam(PARAM_STEPS_LIMIT, data.movesTotal)
        .AddParam(PARAM_BUNDLE_VERSION, data.bundleVersion)
        .AddParam(PARAM_LEVEL_VERSION, data.levelVersion)
        .AddParam(PARAM_AB_GROUP, data.ABGroupName)
        .AddParam(PARAM_IS_TUTORIAL, data.isTutorial)
        .AddParam("match3_type", data.type.ToString())
        .AddParam(PARAM_TYPE_ID, data.key)
        .AddParam(PARAM_LEVEL_ID, data.levelId)
        .AddParam(PARAM_X_BOOSTER_SPEED, data.x_booster_speed)
        .Send();

    /// <summary>
    /// Goals are joined into one text, numbered from 1: two that need 20 and 5 give
    /// "goal_1-&gt;20Agoal_2-&gt;5A", and no goals give an empty text. The coins received are
    /// picked out of the currencies by Coins, and create_lighting carries how often the energy
    /// bottle was filled.
    /// </summary>
    public void LevelAttempts(TrackLevelData data) => Begin("level_attempts2")
        .AddParam("complete", data.completed)
        .AddParam("match3_type", data.type.ToString())
        .AddParam(PARAM_TYPE_ID, data.key)
        .AddParam(PARAM_LEVEL_ID, data.levelId)
        .AddParam("currentP", data.currentP)
        .AddParam("retries", data.retries)
        .AddParam(PARAM_IS_TUTORIAL, data.isTutorial)
        .AddParam(PARAM_COINS_SPENT, data.coinsSpent)
        .AddParam(PARAM_COINS_RECEIVED, Coins(data.currencyReceived))
        .AddParam("time_used", data.duration)
        .AddParam("goal", string.Concat(data.goals.Select((goal, i) => $"goal_{i + 1}->{goal.Need}A")))
        .AddParam("goal_act", string.Concat(data.goals.Select((goal, i) => $"goal_act_{i + 1}->{goal.Collected}A")))
        .AddParam("steps_limit", data.movesTotal)
        .AddParam("steps_act", data.movesSpent)
        .BoostersUsed(data.boosterUsed)
        .AddParam("create_bomb_R0", data.create_bomb_R0)
        .AddParam("create_bomb_R1", data.create_bomb_R1)
        .AddParam("create_bomb_R2", data.create_bomb_R2)
        .AddParam("create_bomb_R3", data.create_bomb_R3)
        .AddParam("create_lighting", data.x_booster_count)
        .Send();

    /// <summary>
    /// A level with an empty list of plays sends nothing.
    /// </summary>
    public void LevelStat(Dictionary<int, List<LevelStat.LevelProgress>> data)
    {
        foreach (var (level, plays) in data)
            foreach (var play in plays)
                SendPlay(level, play);
    }

    void SendPlay(int level, LevelStat.LevelProgress play)
    {
        var stat = Begin("levelStat")
            .AddParam("level", level)
            .AddParam("moves", play.moves)
            .AddParam("movesLimit", play.movesLimit)
            .AddParam("movesHammer", play.movesHammer);
        // Index counts from 0 and the keys from 1, so the first goal goes out as collectData_id1,
        // collectData_need1 and collectData_collected1.
        foreach (var (i, goal) in play.collectData.Index())
        {
            stat.AddParam($"collectData_id{i + 1}", goal.id)
                .AddParam($"collectData_need{i + 1}", goal.need)
                .AddParam($"collectData_collected{i + 1}", goal.collected);
        }

        // AddParam changes the event and returns the same one, so what the loop added is still in
        // it here.
        stat.AddParam("UUID", AppUtils.GetDeviceId())
            .AddParam("botstarttime", play.botstarttime)
            .AddParam("loops", play.loops)
            .AddParam("elapsed", play.elapsed)
            .AddParam("avgsteps", play.avgsteps)
            .AddParam(PARAM_PASSED, play.passed)
            .AddParam("currentp", play.currentp)
            .AddParam("timeStart", play.timeStart)
            .AddParam("timeEnd", play.timeEnd)
            .AddParam("stVer", "")
            .AddParam("ABTestVer", "")
            .Send(testServer: true);
    }
}
