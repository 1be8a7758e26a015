namespace Brisvale.Game;

/// <summary>
/// The player's account on the game server: login, cloud save, the server's clock and what features ask of it. Nothing
/// here blocks. Without an address nothing is sent, and every request fails in the next frame.
/// </summary>
public sealed partial class GameServer
{
    static GameServer? _instance;

    readonly App app = App.Current;

    GameServer() { }

    /// <summary>One for each run of the game.</summary>
    public static GameServer Instance
    {
        get
        {
            if (_instance is not null && ReferenceEquals(_instance.app, App.Current)) return _instance;
            _instance = new GameServer();
            _instance.StartUpdater();
            return _instance;
        }
    }

    /// <summary>False in a game without a server: what needs other players is hidden then.</summary>
    public static bool HasAddress => ConstantsNetwork.GetBaseURL() != "";

    /// <summary>Whether the last login or state check went well.</summary>
    public bool IsOnline { get; private set; }

    /// <summary>Set by the social network layer at login and logout, before it calls <see cref="UpdateAccountData"/>.</summary>
    public SocialLogin? SocialLogin { get; set; }

    /// <summary>Empty before the first login on this device.</summary>
    public string GetActualId => _currentAccount.Id;

    /// <summary>At first that of the record on the disk, which isn't read for the title.</summary>
    GameServerAccount _currentAccount
    {
        get => field ??= Logins.For(LocalStorage.GetLocalSaves().progressData.town);
        set;
    }

    static LocalStorage LocalStorage => GlobalStorageController.Instance.LocalStorage;

    static string LanguageCode => Language.CurrentLanguage().ToString().ToLowerInvariant();

    public GameServerAccount GetAccount() => _currentAccount;

    /// <summary>The player's code for friends. The session itself is only for requests.</summary>
    public string GetCurrentSessionId() => _currentAccount.InviteCode != "" ? _currentAccount.InviteCode : Constants.UNAUTHORIZED_SESSION;

    /// <summary>In the session of the current account.</summary>
    void Post<T>(string path, object? body, Action<T>? callback) where T : BaseServerResponce, new() =>
        Post(path, body, callback, _currentAccount, GameServerAuthType.Session);

    void Post(string path, object? body) => Post<BaseServerResponce>(path, body, null);

    static void Post<T>(string path, object? body, Action<T>? callback, GameServerAccount? account, GameServerAuthType authType)
        where T : BaseServerResponce, new()
    {
        var request = new GameServerPostRequest<object, T> { path = path, postData = body, callback = callback };
        if (authType == GameServerAuthType.Session && account!.Session is var session) request.callback += reply => Instance.FollowSession(account, session, reply);
        GameServerAPI.Post(request, account, authType);
    }
}
