namespace Match3Engine.FUE;

/// <summary>Finds the one thing that a step is about.</summary>
public abstract class FUESearchItemStepData : FUEWithAdditionalItemsStepData
{
    public abstract Vector2 GetPosition();
}

public sealed class FUESearchSlotItemStepData : FUESearchItemStepData
{
    /// <summary>Column and row.</summary>
    public Vector2 slotPosition;

    public override Vector2 GetPosition() => slotPosition;
}
