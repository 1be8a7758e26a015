namespace Brisvale.Game;

/// <summary>What the save keeps of the inbox.</summary>
public sealed class RequestData : BaseData;
