namespace Brisvale.Game;

/// <summary>What the save keeps of the town's shop.</summary>
public sealed class ShopData : BaseData;
