namespace Brisvale.Game;

public enum AccountLinkingState
{
    NotLinked = 0,
    Linking = 1,
    Linked = 2,
}

/// <summary>An account on the game server, and how far this run has got with it.</summary>
public sealed class GameServerAccount(string id, string token, string session, string inviteCode = "") : IGameServerCredentials
{
    /// <summary>The upload that is under way.</summary>
    public SaveRequest? InProgressSaveRequestBody;

    /// <summary>The newest one that came meanwhile.</summary>
    public SaveRequest? DelayedSaveRequestBody;

    /// <summary>Whether it is logged in.</summary>
    public AccountLinkingState LinkingState { get; private set; } = session == "" ? AccountLinkingState.NotLinked : AccountLinkingState.Linked;

    /// <summary>Empty before the first login on this device.</summary>
    public string Id => id;

    /// <summary>Logs in; kept from run to run.</summary>
    public string Token => token;

    /// <summary>Of this run's login: whoever has it can replace or delete the town. Nothing shows it.</summary>
    public string Session { get; private set; } = session;

    /// <summary>What the player gives to friends, a number of 15 digits. Empty before the first login of this run.</summary>
    public string InviteCode { get; private set; } = inviteCode;

    /// <summary>The server's date of the save that this run loaded or uploaded last.</summary>
    public string? SaveDate { get; set; }

    static SocialLogin? Social => GameServer.Instance.SocialLogin;

    public bool IsAuthorized(GameServerAuthType authType) => authType switch
    {
        GameServerAuthType.Facebook => Social is not null,
        GameServerAuthType.Session => Session != "",
        GameServerAuthType.Bearer => Token != "",
        _ => false,
    };

    public string? GetAuthorizationString(GameServerAuthType authType) => authType switch
    {
        GameServerAuthType.Facebook when Social is { } social => $"{ConstantsNetwork.FACEBOOK_AUTH} {social.Token};{social.UserId}",
        GameServerAuthType.Session => $"{ConstantsNetwork.SESSION_AUTH} {Session}",
        GameServerAuthType.Bearer => $"{ConstantsNetwork.BEARER_AUTH} {Token}",
        _ => null,
    };

    /// <summary>The same account with the same login.</summary>
    public bool IsSame(GameServerAccount other) => Id == other.Id && Token == other.Token;

    public void StartLinking() => LinkingState = AccountLinkingState.Linking;

    public void SetLinked(string session, string inviteCode) => (LinkingState, Session, InviteCode) = (AccountLinkingState.Linked, session, inviteCode);

    public void Unlink() => LinkingState = AccountLinkingState.NotLinked;

    public void UpdateSessionId(string session) => Session = session;

    public bool IsSynchronized() => SaveDate is not null;
}
