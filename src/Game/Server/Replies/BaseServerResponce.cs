namespace Brisvale.Game;

public enum GameServerResponseStatus
{
    ServerError = 0,
    GameError = 1,
    Ok = 2,
}

public static class GameServerResponseStatuses
{
    public const string STATUS_OK = "ok";
    public const string STATUS_ERROR = "error";
    public const string STATUS_WWW_ERROR = "WWWerror";
    public const int INVALID_SIGNATURE_ERROR = 4;

    /// <summary>The server has a save that the upload didn't know of.</summary>
    public const int MISMATCH_ERROR_CODE = 100;
}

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
