/*
 * Reports a business by name, ready while the controller's last business item equals it; with no
 * controller the comparison sees null.
 */
using BackOfficeSDK;

namespace AppTracker;

/// <summary>A business is used.</summary>
public sealed class TrackerUseBusinessEvent : TrackerEvent
{
    public string businessName = "";

    public override bool IsReady() => AppTrackerController.Instance?.lastBusinessItem == businessName;

    protected override void AddParams(CustomParams map) => map.PutString("businessName", businessName);
}
