using Brisvale.Game;

namespace Match3Engine.FUE;

/// <summary>What ends a step.</summary>
public abstract class FUECondition
{
    /// <summary>Whoever sets it ends a wait for a button.</summary>
    public bool isFinished { get; set; }

    protected static UIMatch3FUEWindow Popup => FUEController.fueInProgress!.popup;

    /// <summary>Each call counts from the beginning.</summary>
    public abstract Steps Wait();
}
