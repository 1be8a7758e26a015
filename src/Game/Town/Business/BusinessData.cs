namespace Brisvale.Game;

/// <summary>What the save keeps of the businesses. The save doesn't update it: its owner does.</summary>
public sealed class BusinessData : BaseData;
