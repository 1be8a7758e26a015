namespace Brisvale.Game;

/// <summary>The game server. Without an address nothing is sent and nobody waits.</summary>
public sealed class GameServer
{
    GameServer() { }

    public static GameServer Instance { get; } = new();

    /// <summary>Whether the player is logged in.</summary>
    public bool IsOnline => false;

    /// <summary>The player's id, which friends see.</summary>
    public string GetCurrentSessionId() => Constants.UNAUTHORIZED_SESSION;
}
