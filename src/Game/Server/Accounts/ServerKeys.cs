namespace Brisvale.Game;

/// <summary>
/// Keys for what this device keeps of one server: a login is good there and nowhere else, and the ids of accounts are other people's
/// elsewhere. The first server that has answered has the plain keys.
/// </summary>
public static class ServerKeys
{
    /// <summary>In the vault, the address of the first server that has answered.</summary>
    public const string First = "server";

    static string Address => ConstantsNetwork.GetBaseURL();

    /// <summary>Until a server has answered, what is there is for whichever does.</summary>
    public static string Of(string key) =>
        Address == "" || Vault.Get(First) is not { } first || first == Address ? key : $"{key} {Address}";

    /// <summary>The present server has answered a login.</summary>
    public static void Meet()
    {
        if (Vault.Get(First) is null) Vault.Set(First, Address);
    }
}
