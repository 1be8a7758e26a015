using System.Linq;

namespace Brisvale.Game;

/// <summary>
/// The logins that this device keeps, in one secret. Each goes only to the server that gave it, and with the town that used it. A town
/// without one takes the last that was used there: whoever has lost their record, or comes back from another server, finds their town by it.
/// </summary>
public static class Logins
{
    public static string Key => Constants.GetKeyGameToken();

    static string Address => ConstantsNetwork.GetBaseURL();

    /// <summary>For the present server; one without a token when there is none.</summary>
    public static GameServerAccount For(string town)
    {
        var logins = Read();
        var own = Find(logins, town);
        return (own is { isAway: false } ? own : logins.FindLast(static x => x.server == Address && x.MayBeLent)) is { token.Length: > 0 } login
            ? new GameServerAccount(login.id, login.token, session: "")
            : new GameServerAccount("", "", session: "");
    }

    /// <summary>That town has been played in that account.</summary>
    public static bool IsOf(string town, string account) => Find(Read(), town)?.id == account;

    /// <summary>That town has been played on this device, with whatever server.</summary>
    public static bool Know(string town) => Read().Exists(x => x.town == town);

    /// <summary>It was played on this device with the present server, and hasn't left since then. A login from before towns had names is for any.</summary>
    public static bool IsFromHere(string town) => Read() is var logins && (Find(logins, town) ?? Find(logins, "")) is { isAway: false };

    /// <summary>It has left this device. If it is here all the same, somebody has brought its record by hand.</summary>
    public static bool HasLeft(string town) => Read().FindAll(x => x.town == town) is { Count: > 0 } logins && logins.TrueForAll(static x => x.isAway);

    /// <summary>It was played here with another server, and never with the present one.</summary>
    public static bool IsFromElsewhere(string town) => Know(town) && Find(Read(), town) is null;

    /// <summary>Of what was earned in that town, the last that this account had, as far as the device knows; none if its account is another one.</summary>
    public static ProgressData.Deed UploadedOf(string town, string account) => Find(Read(), town) is { } login && login.id == account ? login.uploaded : default;

    /// <summary>Those that had earned last in the saves that lie on the servers, as far as the device knows.</summary>
    public static int[] RunsInAccountsOf(string town) => [.. Read().Where(x => x.town == town).SelectMany(static x => new[] { x.uploaded.run, x.uploadedBefore, x.sent })];

    /// <summary>The towns that have left and that the present server hasn't got whole yet, each with its account there.</summary>
    public static List<(string Town, GameServerAccount Home)> Owed() =>
        Read().FindAll(static x => x.server == Address && x is { isAway: true, token: not "" }).ConvertAll(static x => (x.town, new GameServerAccount(x.id, x.token, session: "")));

    /// <summary>Whether that person has ever signed in to that town; null when it is nobody's. The present server knows best.</summary>
    public static bool? IsKnownTo(string town, string[] person)
    {
        var logins = Read().FindAll(x => x.town == town);
        if (Address != "" && Find(logins, town) is { } here)
        {
            if (IsAmong(here, here.strangers, person)) return false;
            if (here.people.Count > 0) logins = [here];
        }

        return logins.Exists(x => IsAmong(x, x.people, person)) ? true : logins.Exists(static x => !x.IsNobodys) ? false : null;
    }

    /// <summary>Somebody of that name has said that the town isn't theirs.</summary>
    public static bool HasDeclined(string town, string name) => Read().Exists(x => x.town == town && x.strangers.Exists(y => Signature.IsSameName(y, name)));

    /// <summary>Somebody has signed in to a town here, and may come back to it: from then on a password tells people apart, also without a server.</summary>
    public static bool KnowSomebody() => Read().Exists(static x => x.people.Count > 0);

    /// <summary>The towns that somebody of that name has had here, whatever the password.</summary>
    public static IEnumerable<string> TownsOfName(string name) => Read().FindAll(x => x.people.Exists(y => Signature.IsSameName(y, name))).Select(static x => x.town);

    /// <summary>Exactly one person has signed in to that town here, with whatever server. Where several have, it is the device's as much as theirs.</summary>
    public static bool IsOfOne(string town)
    {
        var logins = Read().FindAll(x => x.town == town && x is { isAway: false, IsNobodys: false });
        return logins.Count > 0 && !logins.Exists(static x => x.isShared);
    }

    /// <summary>It stays here for whoever plays next, as if nobody had ever signed in to it. Whoever does so next shares it with those who have.</summary>
    public static void TakeNameOff(string town)
    {
        var logins = Read();
        foreach (var login in logins.FindAll(x => x.town == town)) login.isLeft = true;
        Write(logins);
    }

    /// <summary>Somebody has taken that town along, and whoever starts the game next has to know.</summary>
    public static void Announce(string town)
    {
        var logins = Read();
        logins.FindLast(x => x.town == town && x.people.Count > 0)?.isNews = true;
        Write(logins);
    }

    /// <summary>What was announced last; none when it was told already.</summary>
    public static (string Town, string Person)? FindNews() =>
        Read().FindLast(static x => x.isNews) is { } gone ? (gone.town, Signature.NameIn(gone.people.ElementAtOrDefault(1) ?? "")) : null;

    /// <summary>Whoever plays here has heard it, or needn't any more.</summary>
    public static void DropNews()
    {
        var logins = Read();
        foreach (var login in logins) login.isNews = false;
        Write(logins);
    }

    /// <summary>That person has said that the town isn't theirs. If nobody else has signed in to it, it has nobody's name any more.</summary>
    public static void Refuse(string town, string[] person)
    {
        var logins = Read();
        if (Find(logins, town) is not { } login) return;
        login.strangers.AddRange(person);
        if (!login.isShared && IsAmong(login, login.people, person))
        {
            login.people.Clear();
            // Nor has it gone with anybody.
            login.isNews = false;
        }

        Write(logins);
    }

    /// <param name="town">Uses it from now on.</param>
    /// <param name="account">On the present server.</param>
    /// <param name="person">Who is signed in, by id and name; empty for nobody.</param>
    /// <param name="coming">What was earned last in it, if it has just come from there.</param>
    public static void Keep(string town, GameServerAccount account, string[] person, ProgressData.Deed? coming = null)
    {
        var logins = Read();
        // One from before towns had names is this town's.
        var known = Find(logins, town) ?? Find(logins, "");
        // Who has signed in to an account is known in each town that comes to lie there.
        var before = known?.id == account.Id ? [known] : logins.FindAll(x => x == known || account.Id != "" && x.server == Address && x.id == account.Id);
        // The last password is the one that counts.
        var people = person.Concat(before.SelectMany(static x => x.people)).DistinctBy(Signature.WithoutCase).ToList();
        // Who is new here shares it with those who have signed in elsewhere, too. Who has taken it along has left nothing here.
        var others = before.Exists(x => IsAmong(x, x.people, person)) ? before : [.. before, .. logins.FindAll(x => x.town == town)];
        var isShared = others.Exists(x => !x.isAway && (x.isShared || person.Length > 0 && x.people.Count > 0 && !IsAmong(x, x.people, person)));
        if (known is not null) logins.Remove(known);
        foreach (var login in logins.FindAll(x => x.town == town))
        {
            // What is here has left no more: with another server, it would be lent another town's login.
            login.isAway = false;
            // Once a server has heard the password, the bare name opens the town no more.
            if (Address != "") login.people = login.people.ConvertAll(x => Signature.HasPassword(x) ? x : Array.Find(person, y => Signature.IsSameName(x, y)) ?? x);
        }

        logins.Add(new()
        {
            server = Address,
            town = town,
            id = account.Id,
            token = account.Token,
            people = people,
            isShared = isShared,
            isLeft = known is { isLeft: true } && person.Length == 0,
            strangers = [.. known?.strangers.Where(x => !IsAmong(known, [x], person)) ?? []],
            uploaded = coming ?? (known?.id == account.Id ? known.uploaded : default),
            uploadedBefore = known is null || known.id == account.Id ? known?.uploadedBefore ?? 0 : known.uploaded.run,
            sent = known?.sent ?? 0,
        });
        Write(logins);
    }

    /// <summary>Whether it arrives or not, the game may never hear.</summary>
    public static void NoteSending(string town, string account, int run)
    {
        var logins = Read();
        if (Find(logins, town) is not { } login || login.id != account || login.sent == run) return;
        login.sent = run;
        Write(logins);
    }

    /// <summary>That town's account has it up to there. If it has left this device, its login isn't needed here any more.</summary>
    public static void NoteUpload(string town, string account, ProgressData.Deed earned)
    {
        var logins = Read();
        if (Find(logins, town) is not { } login || login.id != account || login.uploaded.IsSame(earned) && !login.isAway) return;
        login.uploaded = earned;
        if (login.isAway) login.token = "";
        Write(logins);
    }

    /// <summary>That town's account has gone another way: of one that has left this device, nothing is sent there any more.</summary>
    public static void EndSending(string town)
    {
        var logins = Read();
        if (Find(logins, town) is not { isAway: true } login) return;
        login.token = "";
        Write(logins);
    }

    /// <summary>
    /// The towns that this person has had here, also with other servers, if they aren't somebody else's with the present one. Its own come first,
    /// and the newest of each.
    /// </summary>
    public static IEnumerable<string> TownsOf(string[] person) =>
        Read().FindAll(x => IsAmong(x, x.people, person) && IsKnownTo(x.town, person) != false)
            .AsEnumerable().Reverse().OrderByDescending(static x => x.server == Address).Select(static x => x.town);

    /// <summary>That town is no more.</summary>
    public static void Drop(string town)
    {
        var logins = Read();
        if (logins.RemoveAll(x => x.town == town) > 0) Write(logins);
    }

    /// <summary>Whoever plays in that town next begins without a login, also where others have left theirs.</summary>
    public static void Disown(string town)
    {
        var logins = Read().FindAll(x => x.town != town);
        logins.AddRange([.. logins.Select(static x => x.server).Distinct().Select(server => new Login { server = server, town = town })]);
        Write(logins);
    }

    /// <summary>
    /// Who has signed in there has left before anybody had played. The town has another name from now on, and their logins aren't for who plays
    /// there next. One to which nobody has signed in may lead to a town whose file was lost.
    /// </summary>
    public static void PassOn(string town, string next)
    {
        var logins = Read();
        foreach (var server in logins.Select(static x => x.server).Distinct().ToList())
        {
            var own = logins.FindLast(x => x.server == server && x.town == town);
            if (server != Address && (own ?? logins.FindLast(x => x.server == server && x.MayBeLent)) is { token.Length: > 0, IsNobodys: true }) continue;
            if (own is not null) Forget(logins, own);
            logins.Add(new() { server = server, town = next });
        }

        Write(logins);
    }

    /// <summary>That town has left this device, and its accounts aren't for the others here. Its next sign-in brings other logins.</summary>
    /// <param name="town">Its name.</param>
    /// <param name="owed">What was earned last in it, if its account may lack that: the login stays until it has arrived, for nothing else.</param>
    public static void Forget(string town, ProgressData.Deed? owed = null)
    {
        var logins = Read();
        foreach (var gone in logins.FindAll(x => x.town == town))
        {
            var token = gone.server == Address && owed is { } earned && !gone.uploaded.IsSame(earned) ? gone.token : "";
            Forget(logins, gone);
            gone.token = token;
        }

        Write(logins);
    }

    static void Forget(List<Login> logins, Login gone)
    {
        gone.isAway = true;
        foreach (var login in logins)
            if (login.server == gone.server && login.id == gone.id && (login == gone || !login.isAway)) login.token = "";
    }

    /// <summary>
    /// At the address where a town was played, the server says who somebody is, and id or name tells it. On any other server, and without one, name
    /// and password count together.
    /// </summary>
    /// <param name="login">With it stand those people.</param>
    /// <param name="people">By id and signature.</param>
    /// <param name="person">Who is signed in now; empty for nobody.</param>
    static bool IsAmong(Login login, List<string> people, string[] person) => login.server == Address && Address != ""
        ? people.Exists(x => Array.Exists(person, y => Signature.IsSameName(x, y)))
        : person.Length > 0 && people.Exists(x => Signature.Opens(person[^1], x));

    static Login? Find(List<Login> logins, string town) => logins.FindLast(x => x.server == Address && x.town == town);

    static void Write(List<Login> logins) => Vault.Set(Key, Json.Write(new Book { logins = logins }));

    static List<Login> Read()
    {
        var logins = Vault.Get(Key) is { Length: > 0 } text ? Json.ReadExactly<Book>(text)?.logins ?? [OfEarlierBuild(Vault.Get(ServerKeys.First) ?? Address, "", text)] : [];
        if (Address != "" && !logins.Exists(x => x.server == Address) && Vault.Get($"{Key} {Address}") is { } token)
            logins.Add(OfEarlierBuild(Address, " " + Address, token));
        return logins;
    }

    /// <summary>They kept a bare token, and the rest in the preferences.</summary>
    static Login OfEarlierBuild(string server, string ending, string token)
    {
        var id = Prefs.Text(Constants.GetKeyGameId() + ending);
        var owner = Prefs.Text($"AccountOwner.{id}{ending}");
        return new() { server = server, id = id, token = token, people = owner == "" ? [] : [owner] };
    }

    /// <summary>What the secret holds.</summary>
    public sealed class Book
    {
        /// <summary>The one that was used last is the last.</summary>
        public List<Login> logins = [];
    }

    public sealed class Login
    {
        public string server = "", town = "", id = "", token = "";

        /// <summary>The town has left this device.</summary>
        public bool isAway;

        /// <summary>
        /// Who has signed in to the town there, each by id and signature; the last one first. An id is another one after the server was emptied, and
        /// the name may stay.
        /// </summary>
        public List<string> people = [];

        /// <summary>These are several persons.</summary>
        public bool isShared;

        /// <summary>Its player has left the town to whoever plays next.</summary>
        public bool isLeft;

        /// <summary>The town has left with its player, and nobody has been told since.</summary>
        public bool isNews;

        /// <summary>Those to whom it doesn't belong, as they have said.</summary>
        public List<string> strangers = [];

        /// <summary>The last that was earned in the town, of what the account is known to have had.</summary>
        public ProgressData.Deed uploaded;

        /// <summary>The run that had earned last in what the account before this one had: its player may come back to it.</summary>
        public int uploadedBefore;

        /// <summary>The run that had earned last in what was sent there last.</summary>
        public int sent;

        public bool IsNobodys => people.Count == 0 || isLeft;

        /// <summary>To a town without a login. One that has left only waits for its upload.</summary>
        public bool MayBeLent => token != "" && !isAway;
    }
}
