namespace Brisvale.Game;

/// <summary>What every reply of the game server has.</summary>
public class BaseServerResponce
{
    /// <summary>"ok" or "error"; when no answer came, the reason.</summary>
    public string? status;

    public int code;
    public string? gameErrorMessage;

    public GameServerResponseStatus Status => status switch
    {
        GameServerResponseStatuses.STATUS_OK => GameServerResponseStatus.Ok,
        GameServerResponseStatuses.STATUS_WWW_ERROR => GameServerResponseStatus.ServerError,
        _ => GameServerResponseStatus.GameError,
    };

    public bool IsOk => Status == GameServerResponseStatus.Ok;

    /// <summary>The server wasn't reached, or fell silent. <see cref="Status"/> reads as a game error then, too.</summary>
    public bool NoAnswer { get; init; }
}
