using Brisvale.Game;

namespace Match3Engine.FUE;

/// <summary>The data of a step that brings pointers of its own.</summary>
public abstract class FUEWithAdditionalItemsStepData : FUEBaseStepData
{
    /// <summary>Templates.</summary>
    public List<AdditionalItem> additionalItems = [];

    /// <summary>Moves each pointer of a swap from the middle between its cells.</summary>
    public List<Vector2> additionalItemsOffset = [];
}

public sealed class FUESimpleWithAdditionalItemsStepData : FUEWithAdditionalItemsStepData;
