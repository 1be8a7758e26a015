namespace Brisvale.Game;

/// <summary>What the save keeps of the buildings. The save doesn't update it: its owner does.</summary>
public sealed class BuildingData : BaseData;
