namespace Brisvale.Game;

/// <summary>Keeps the player from everything while the store works.</summary>
public sealed class UIWaitBackground : UIBaseWindow;
