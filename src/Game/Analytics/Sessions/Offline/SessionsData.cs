namespace Brisvale.Game;

/// <summary>What the save keeps of the play sessions.</summary>
public sealed class SessionsData : BaseData;
