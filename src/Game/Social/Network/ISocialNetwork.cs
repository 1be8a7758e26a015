namespace Brisvale.Game;

/// <summary>What the game needs of a social network. Every request is answered once, and never inside the call.</summary>
public interface ISocialNetwork
{
    /// <summary>The login of an earlier run, if there is one.</summary>
    SocialLogin? Restore();

    /// <summary>Shows the network's own dialog. The answer is none when the player gave up.</summary>
    void LogIn(string[] permissions, Action<SocialLogin?> done);

    /// <summary>Their town is open, and the next run takes the login up.</summary>
    void Keep(SocialLogin login);

    /// <summary>The next run has no login, either.</summary>
    /// <param name="login">None when the one that is kept belongs to another server.</param>
    void LogOut(SocialLogin? login);

    /// <summary>Asks about the player or the friends, like "/me/friends?fields=id,name".</summary>
    void Query(SocialLogin login, string query, Action<SocialResult> done);

    /// <summary>Tells friends that something waits for them in the game.</summary>
    void AppRequest(string message, List<string> to, int? maxRecipients, Action<SocialResult> done);

    void ShareLink(string link, Action<SocialResult> done);

    void PostPhoto(byte[] png, string message, Action<SocialResult> done);
}

/// <summary>An answer of the social network.</summary>
public sealed record SocialResult
{
    public JsonTree? Data { get; init; }

    /// <summary>Empty when there was none.</summary>
    public string Error { get; init; } = "";

    public bool Cancelled { get; init; }

    /// <summary>The HTTP status with which the network itself has refused; else 0.</summary>
    public long Status { get; init; }

    /// <summary>The network doesn't know the login any more.</summary>
    public bool LoginEnded => Status == 401;

    public bool IsSuccess => !Cancelled && Error == "";
}
