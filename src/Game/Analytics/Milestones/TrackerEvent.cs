using BackOfficeSDK;
using Brisvale.Game;
using Match3Engine;

namespace AppTracker;

/// <summary>A milestone in a player's life. Several with one name are reported once together.</summary>
public abstract class TrackerEvent
{
    /// <summary>As <see cref="reason"/>: the back office doesn't hear of it.</summary>
    public const int NotSent = -1;

    public int reason;
    public string eventName = "";

    /// <summary>Its name in the social network; empty for none.</summary>
    public string fbToken = "";

    /// <summary>Else it is reported whenever it holds.</summary>
    public bool shouldBeSaved = true;

    public abstract bool IsReady();

    public CustomParams GetCustomParams()
    {
        var map = new CustomParams();
        map.PutInt("reason", reason);
        map.PutString("eventName", eventName);
        map.PutString("fbToken", fbToken);
        AddParams(map);
        return map;
    }

    protected static bool Compare(int counter, ComparerType comparer, int value) => comparer switch
    {
        ComparerType.Equal => counter == value,
        ComparerType.GreaterEqual => counter >= value,
        ComparerType.LessEqual => counter <= value,
        ComparerType.Greater => counter > value,
        ComparerType.Less => counter < value,
        _ => false,
    };

    /// <summary>Days count from the first start.</summary>
    protected static bool IsInDays(int first, int count) => DateTimeUtils.IsTimeBetweenDays(AppTrackerController.Stats.firstEntryTime, first, count);

    protected virtual void AddParams(CustomParams map) { }
}
