/*
 * Holds the milestones in the order in which AppTrackerController checks them.
 */
namespace AppTracker;

public sealed class AppTrackerSettings
{
    public bool logEnabled;
    public List<TrackerEvent> events = [];
}
