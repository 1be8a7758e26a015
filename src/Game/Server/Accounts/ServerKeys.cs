namespace Brisvale.Game;

/// <summary>
/// Keys for what this device keeps of one server: a login is good there and nowhere else, and the ids of accounts are other people's
/// elsewhere. The first server that has answered has the plain keys.
/// </summary>
public static class ServerKeys
{
    const string First = "server";

    /// <summary>In the preferences, the server that the game was started with last.</summary>
    const string Last = "lastServer";

    static string Address => ConstantsNetwork.GetBaseURL();

    /// <summary>Until a server has answered, what is there is for whichever does.</summary>
    public static string Of(string key) => Of(key, Address);

    /// <summary>On the server that the game was started with last; until <see cref="Turn"/> that is the one which is being left.</summary>
    public static string OfLast(string key) => Of(key, Prefs.Text(Last));

    /// <summary>For a value that has room for one server only.</summary>
    /// <param name="key">Under which it waits while the player is with another server.</param>
    /// <param name="value">As it is now.</param>
    /// <returns>What it was on the present server, empty when that is new; null when it stays as it is.</returns>
    public static string? Turn(string key, string value)
    {
        if (Address == "" || Prefs.Text(Last) is var last && last == Address) return null;
        Prefs.Set(Last, Address);
        if (last != "") Prefs.Set($"{key} {last}", value);
        Prefs.Save();
        return last == "" ? null : Prefs.Text($"{key} {Address}");
    }

    static string Of(string key, string address) =>
        address == "" || Vault.Get(First) is not { } first || first == address ? key : $"{key} {address}";

    /// <summary>The present server has answered a login.</summary>
    public static void Meet()
    {
        if (Vault.Get(First) is null) Vault.Set(First, Address);
    }
}
