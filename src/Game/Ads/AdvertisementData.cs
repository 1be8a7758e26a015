namespace Brisvale.Game;

/// <summary>What the save keeps of the rewarded videos.</summary>
public sealed class AdvertisementData : BaseData;
