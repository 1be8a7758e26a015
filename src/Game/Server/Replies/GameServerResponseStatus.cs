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

    /// <summary>The session has ended.</summary>
    public const int UNAUTHORIZED_ERROR = 2;

    public const int NOT_FOUND_ERROR = 3;
    public const int INVALID_SIGNATURE_ERROR = 4;

    /// <summary>What a player can do once has been done.</summary>
    public const int ONLY_ONCE_ERROR = 8;

    /// <summary>The server has a save that the upload didn't know of.</summary>
    public const int MISMATCH_ERROR_CODE = 100;
}
