namespace Brisvale.Game;

/// <summary>Texts that this device keeps for an account, so that the next one to sign in here has their own.</summary>
public static class AccountPrefs
{
    /// <param name="key">The same for all accounts.</param>
    /// <param name="account">Its id; empty before the first login on this device.</param>
    public static string Text(string key, string account) => Prefs.Text(KeyOf(key, account));

    /// <summary>Written at once.</summary>
    public static void Set(string key, string account, string text)
    {
        Prefs.Set(KeyOf(key, account), text);
        Prefs.Save();
    }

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
