namespace Brisvale.Game;

/// <summary>Texts that this device keeps for an account, so that the next one to sign in here has their own.</summary>
public static class AccountPrefs
{
    /// <summary>What friends have brought, and will again only to who signs in.</summary>
    static readonly string[] Keys = [GameServer.InvitedKey, MessagesManager.PrefsKey];

    /// <param name="key">The same for all accounts.</param>
    /// <param name="account">Its id; empty before the first login on this device.</param>
    public static string Text(string key, string account) => Prefs.Text(KeyOf(key, account));

    /// <summary>Written at once.</summary>
    public static void Set(string key, string account, string text)
    {
        Prefs.Set(KeyOf(key, account), text);
        Prefs.Save();
    }

    /// <summary>That preference is kept for an account or a person, and for none of these.</summary>
    public static bool IsOfAnother(string key, params string[] owners) => Array.Exists(Keys, x => key.StartsWith(x + ".", StringComparison.Ordinal)
        && Array.IndexOf(owners, key[(x.Length + 1)..].Split(' ')[0]) < 0);

    /// <summary>What was kept while there was no account goes to the first one that asks.</summary>
    static string KeyOf(string key, string account)
    {
        if (account == "") return key;
        var own = ServerKeys.Of($"{key}.{account}");
        if (!Prefs.Has(key)) return own;
        if (!Prefs.Has(own)) Prefs.Set(own, Prefs.Text(key));
        Prefs.Delete(key);
        return own;
    }
}
