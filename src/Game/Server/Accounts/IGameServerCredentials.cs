namespace Brisvale.Game;

public enum GameServerAuthType
{
    Device = 0,
    Facebook = 1,
    Bearer = 2,
    Session = 3,
}

public interface IGameServerCredentials
{
    bool IsAuthorized(GameServerAuthType authType);

    /// <summary>The value of the "Authorization" header; none where the request has none.</summary>
    string? GetAuthorizationString(GameServerAuthType authType);
}
