namespace Brisvale.Game;

/// <summary>What the save keeps of the daily bonus.</summary>
public sealed class DailyBonusData : BaseData;
