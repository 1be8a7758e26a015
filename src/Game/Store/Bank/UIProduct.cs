namespace Brisvale.Game;

/// <summary>A heap of coins in the bank.</summary>
public sealed class UIProduct : UIProductView;
