/*
 * Checks the level just ended against a condition, optionally within a span of days.
 * TrackLevelCompleteEvents asks both classes, as the second derives from the first.
 */
using BackOfficeSDK;
using Brisvale.Game;
using Match3Engine;

namespace AppTracker;

/// <summary>A level has ended.</summary>
public class TrackerLevelEvent : TrackerEvent
{
    public LevelCondition level = new();

    public override bool IsReady() =>
        Match3AnalyiticsController.Current is { } played && level.IsEqual(played.match3Type, played.match3Key, played.levelId);

    /// <summary>
    /// Sends the level of the condition, not the one played.
    /// </summary>
    protected override void AddParams(CustomParams map)
    {
        map.PutString("match3Type", level.match3Type.ToString());
        map.PutString("match3TypeKey", level.match3TypeKey);
        map.PutInt("match3Level", level.match3Level);
    }
}

/// <summary>A level has ended within some days of the first start.</summary>
public sealed class TrackerLevelOnRegDayEvent : TrackerLevelEvent
{
    public int minDay;
    public int regDay;

    public override bool IsReady() => base.IsReady() && IsInDays(minDay, regDay);
}
