namespace Brisvale.Game;

/// <summary>What the player has bought.</summary>
public sealed class IAPHistory;
