using System.Text;

namespace Brisvale.Game;

/// <summary>
/// Stands in for a social network. A person is a name and one of our faces; on a server also a password, and the other
/// players there are the friends. Without a server there are neither.
/// </summary>
public sealed class LocalSocialNetwork : ISocialNetwork
{
    const string VaultKey = "social";
    const string OwnIdWithoutServer = "me";

    static string Address => ConstantsNetwork.GetBaseURL();

    static JsonTree? Stored => JsonTree.Parse(Vault.Get(VaultKey));

    /// <summary>Who was signed in last, and may be the next one; null when nobody ever was.</summary>
    public static string? LastName => Stored?["name"]?.Text;

    /// <summary>A token goes only to the server that gave it out.</summary>
    public SocialLogin? Restore() => Stored is { } stored && stored["server"]?.Text == Address ? LoginOf(stored, stored["name"]?.Text ?? "", stored["picture"]?.Text ?? "") : null;

    /// <summary>Everybody here grants all that the game asks for.</summary>
    public void LogIn(string[] permissions, Action<SocialLogin?> done) =>
        UIMainController.Instance.GetWindow<UISignInDialog>(UISignInDialog.WindowName)!.Open(this, done);

    /// <summary>What the dialog sends. A name that nobody has yet becomes the player's, with that password.</summary>
    /// <param name="name">As typed.</param>
    /// <param name="password">Never stored, and empty without a server.</param>
    /// <param name="picture">The address of a face.</param>
    /// <param name="isOnlyForNew">A name that has a face already keeps it.</param>
    /// <param name="done">Gets the login, or none and the key of the text that says why.</param>
    public void SignIn(string name, string password, string picture, bool isOnlyForNew, Action<SocialLogin?, string> done)
    {
        var request = new JsonTree().Add("name", name).Add("password", password).Add("picture", picture).Add("keepPicture", isOnlyForNew).Add("device", Device.Id);
        if (GameServer.HasAddress) Post("login", request, null, Answer);
        else Later(Answer, new() { Data = new JsonTree().Add("id", OwnIdWithoutServer).Add("token", OwnIdWithoutServer) });

        void Answer(SocialResult result) => done(result.Data is { } data ? LoginOf(data, name.Trim(), picture) : IsKeptFromTown(result) ? new("", "", name.Trim(), picture) : null, result.Status switch
        {
            400 => "SignIn.BadName",
            401 => "SignIn.WrongPassword",
            429 => "SignIn.TooSoon",
            _ => "SignIn.NoAnswer",
        });

        // Nobody has answered, and whoever sits at the computer could open the files, too.
        bool IsKeptFromTown(SocialResult result) => result.Status == 0 && GlobalStorageController.Instance.LocalStorage.HasTown(name.Trim());
    }

    public void Keep(SocialLogin login) => Store(login.UserId, login.Token, login.Name, login.Picture);

    /// <summary>The name is offered the next time.</summary>
    public void LogOut(SocialLogin? login)
    {
        if (Stored is { } stored) Store("", "", stored["name"]?.Text ?? "", stored["picture"]?.Text ?? "");
        if (login is not null && GameServer.HasAddress) Post("logout", new JsonTree().Add("token", login.Token), login, static _ => { });
    }

    public void Query(SocialLogin login, string query, Action<SocialResult> done)
    {
        var path = query.Split('?')[0].TrimStart('/');
        if (GameServer.HasAddress && path is ("me" or "me/friends")) Post(path, JsonTree.Object(), login, done);
        else Later(done, KnownHere(path) is { } data ? new() { Data = data } : new() { Error = "there is no such query" });
    }

    /// <summary>Nobody has a place for notes here: friends learn of asks and lives from the game's own inbox.</summary>
    public void AppRequest(string message, List<string> to, int? maxRecipients, Action<SocialResult> done) =>
        Later(done, new() { Error = !GameServer.HasAddress ? "there are no friends" : to.Count > maxRecipients ? "too many at once" : "" });

    /// <summary>The player pastes it wherever it shall go.</summary>
    public void ShareLink(string link, Action<SocialResult> done)
    {
        Device.Clipboard = link;
        UICopyIDPopup.Tell(SocialTexts.Get("Share.LinkCopied"));
        Later(done, new());
    }

    /// <summary>The last post lies in the player's folder.</summary>
    public void PostPhoto(byte[] png, string message, Action<SocialResult> done)
    {
        Files.ReplaceLater($"{Files.Persistent}/{PlayerFiles.PostText}", () => Encoding.UTF8.GetBytes(message), static _ => { });
        Files.ReplaceLater(PlayerFiles.PicturePath(PlayerFiles.Post), () => png, error => done(new() { Error = error?.Message ?? "" }));
    }

    static JsonTree? KnownHere(string path) => path switch
    {
        "me" when Stored is { } me => new JsonTree().Add("id", me["id"]).Add("first_name", me["name"])
            .Add("picture", new JsonTree().Add("data", new JsonTree().Add("url", me["picture"]))),
        // Whoever has signed in plays already.
        "me/friends" or "me/invitable_friends" => JsonTree.Parse("""{"data":[]}"""),
        "me/permissions" => JsonTree.Parse("""{"data":[{"permission":"user_friends","status":"granted"}]}"""),
        _ => null,
    };

    static void Store(string id, string token, string name, string picture) => Vault.Set(VaultKey,
        new JsonTree().Add("server", Address).Add("id", id).Add("token", token).Add("name", name).Add("picture", picture).ToString());

    static SocialLogin? LoginOf(JsonTree data, string name, string picture) =>
        data["id"] is { IsText: true, Text: not "" } id && data["token"] is { IsText: true, Text: not "" } token ? new SocialLogin(id.Text, token.Text, name, picture) : null;

    static void Later(Action<SocialResult> done, SocialResult result) => InvokeHelper.Invoke(done, result, 0);

    static void Post(string path, JsonTree body, SocialLogin? login, Action<SocialResult> done)
    {
        var headers = new Headers { ["Content-Type"] = "application/json" };
        if (login is not null) headers["Authorization"] = $"{ConstantsNetwork.FACEBOOK_AUTH} {login.Token}";
        var url = GameController.DataRemove ? "" : $"{Address}social/{path}";
        Http.Post(url, Encoding.UTF8.GetBytes(body.ToString()), headers).OnDone = reply => done(Read(reply));
    }

    static SocialResult Read(HttpReply reply)
    {
        if (reply.Failed) return new() { Error = "no answer: " + reply.Error };
        var envelope = JsonTree.Parse(reply.Text);
        var status = envelope?["status"]?.Text;
        if (status == GameServerResponseStatuses.STATUS_OK) return new() { Data = envelope!["data"] };
        // Another status may come from whatever stands between the game and the server.
        return new() { Error = $"refused with status {reply.Code}", Status = status == GameServerResponseStatuses.STATUS_ERROR ? reply.Code : 0 };
    }
}
