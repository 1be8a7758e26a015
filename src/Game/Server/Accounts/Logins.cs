using System.Linq;

namespace Brisvale.Game;

/// <summary>The logins that this computer keeps, in one secret. Each town has its own to each server, and it goes nowhere else.</summary>
public static class Logins
{
    public static string Key => Constants.GetKeyGameToken();

    static string Address => ConstantsNetwork.GetBaseURL();

    /// <summary>For the present server; one without a token when there is none.</summary>
    public static GameServerAccount For(string town) => Find(Read(), town) is { } login ? new(login.id, login.token, session: "") : new("", "", session: "");

    /// <summary>Of what was earned in that town, the last that its account has, as far as the computer knows.</summary>
    public static ProgressData.Deed UploadedOf(string town) => Find(Read(), town)?.uploaded ?? default;

    /// <summary>Those that had earned last in the saves that lie on the servers, as far as the computer knows.</summary>
    public static int[] RunsInAccountsOf(string town) => [.. Read().FindAll(x => x.town == town).SelectMany(static x => new[] { x.uploaded.run, x.sent })];

    /// <param name="town">Uses it from now on.</param>
    /// <param name="account">On the present server.</param>
    public static void Keep(string town, GameServerAccount account) => Change(logins =>
    {
        var known = Find(logins, town);
        if (known is not null) logins.Remove(known);
        logins.Add(new()
        {
            server = Address,
            town = town,
            id = account.Id,
            token = account.Token,
            uploaded = known?.id == account.Id ? known.uploaded : default,
            sent = known?.sent ?? 0,
        });
    });

    /// <summary>Whether it arrives or not, the game may never hear.</summary>
    public static void NoteSending(string town, int run)
    {
        if (Find(Read(), town) is { } known && known.sent != run) Change(logins => Find(logins, town)!.sent = run);
    }

    /// <summary>That town's account has it up to there.</summary>
    public static void NoteUpload(string town, string account, ProgressData.Deed earned)
    {
        if (Find(Read(), town) is { } known && known.id == account && !known.uploaded.IsSame(earned)) Change(logins => Find(logins, town)!.uploaded = earned);
    }

    /// <summary>With all servers.</summary>
    public static void Forget(string town) => Change(logins => logins.RemoveAll(x => x.town == town));

    static Login? Find(List<Login> logins, string town) => logins.Find(x => x.server == Address && x.town == town);

    static void Change(Action<List<Login>> change)
    {
        var logins = Read();
        change(logins);
        Vault.Set(Key, Json.Write(new Book { logins = logins }));
    }

    static List<Login> Read() => Vault.Get(Key) is { Length: > 0 } text ? Json.ReadExactly<Book>(text)?.logins ?? [] : [];

    /// <summary>What the secret holds.</summary>
    public sealed class Book
    {
        public List<Login> logins = [];
    }

    public sealed class Login
    {
        public string server = "", town = "", id = "", token = "";

        /// <summary>The last that was earned in the town, of what the account is known to have had.</summary>
        public ProgressData.Deed uploaded;

        /// <summary>The run that had earned last in what was sent there last.</summary>
        public int sent;
    }
}
