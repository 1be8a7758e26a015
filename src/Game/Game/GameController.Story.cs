namespace Brisvale.Game;

/// <summary>The story's share of the reset.</summary>
public sealed partial class GameController
{
    /// <summary>Made anew by every reset.</summary>
    public JournalController Journal { get; private set; } = new();
}
