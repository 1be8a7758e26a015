/*
 * Becomes ready when the purchase counter, already raised for the current purchase, satisfies the
 * comparer: Equal with 3 accepts the third.
 */
using BackOfficeSDK;
using Match3Engine;

namespace AppTracker;

/// <summary>So many purchases.</summary>
public sealed class TrackerPurchaseEvent : TrackerEvent
{
    public int purchases;
    public ComparerType comparer;

    public override bool IsReady() => Compare(AppTrackerController.Stats.purchases, comparer, purchases);

    protected override void AddParams(CustomParams map) => map.PutInt("purchases", purchases);
}
