namespace Brisvale.Game;

/// <summary>What the save keeps of the timed events.</summary>
public sealed class EventData : BaseData;
