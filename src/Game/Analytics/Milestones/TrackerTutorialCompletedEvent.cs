/*
 * Reports a tutorial's key; IsReady holds once the save's tutorial data counts that key as
 * completed, and AddParams writes it out.
 */
using BackOfficeSDK;
using Brisvale.Game;

namespace AppTracker;

/// <summary>A tutorial is done.</summary>
public sealed class TrackerTutorialCompletedEvent : TrackerEvent
{
    public string tutorialKey = "";

    public override bool IsReady() => StorageController.Instance!.data.fueData.IsFueCompleted(tutorialKey);

    protected override void AddParams(CustomParams map) => map.PutString("tutorialKey", tutorialKey);
}
