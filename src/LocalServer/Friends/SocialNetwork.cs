using System.Security.Cryptography;

namespace Brisvale.LocalServer;

/// <summary>People with a name, a picture and a password. All of one server are friends.</summary>
public sealed class SocialNetwork(Database db, TimeProvider clock)
{
    /// <summary>One of the game's own faces. A web address would have every friend's game call it.</summary>
    const string PictureFolder = "avatars/";

    readonly SignInPace pace = new(clock);

    public void Serve(Api api)
    {
        api.PostSlow("social/login", SignIn);
        api.Post("social/logout", Access.Social, SignOut);
    }

    /// <summary>The id of the person who was given that token.</summary>
    public string? OfToken(string token) => db.Text($"SELECT person FROM people_tokens WHERE digest = {Secrets.Digest(token)}");

    public long? AccountOf(string person) => db.Number($"SELECT account FROM people WHERE id = {person}");

    public bool IsOfSomebodyElse(long account, string person) => db.Number($"SELECT 1 FROM people WHERE account = {account} AND id != {person}") is not null;

    public bool Knows(string person) => db.Number($"SELECT 1 FROM people WHERE id = {person}") is not null;

    public void Link(string person, long account) => db.Run($"UPDATE people SET account = {account} WHERE id = {person}");

    public void NoteDevice(string person, string device) => db.Run($"INSERT OR IGNORE INTO people_devices VALUES ({person}, {device})");

    /// <summary>Their next sign-in sets a new one. Gives their name as it is written here; none for nobody.</summary>
    public string? ForgetPassword(string name) => Find(name.Trim()) is { } known ? db.Text($"UPDATE people SET password = x'' WHERE id = {known.Id} RETURNING name") : null;

    object? SignOut(Call call)
    {
        db.Run($"DELETE FROM people_tokens WHERE digest = {Secrets.Digest(call.Body.Text("token"))} AND person = {call.Person}");
        return null;
    }

    /// <summary>The first one to use a name sets its password.</summary>
    async Task<object?> SignIn(Call call)
    {
        var (name, password, picture) = (call.Body.Text("name").Trim(), call.Body.Text("password"), call.Body.Text("picture"));
        var keepsPicture = call.Body.Flag("keepPicture");
        if (name == "" || password == "") throw Refusal.BadRequest("name and password must not be empty");
        if (picture != "" && !picture.StartsWith(PictureFolder, StringComparison.Ordinal))
            throw Refusal.BadRequest("there is no such picture");
        // Names were freer once, and whoever has one keeps it.
        var known = Find(name);
        if (known is null) name = Names.IsFit(name) ? Names.Clean(name) : throw Refusal.BadRequest("nobody can be called that");
        var salt = known?.Salt ?? Secrets.NewSalt();
        byte[] hash = [];
        var device = call.Body.OptionalText("device");
        var isOwn = db.Number($"SELECT 1 FROM people_devices WHERE person = {known?.Id} AND device = {device}") is not null;
        var isRight = await pace.Try(known?.Id ?? "", call, isOwn ? device : "", () =>
        {
            hash = Secrets.HashPassword(password, salt);
            return known is null or { IsWithoutPassword: true } || CryptographicOperations.FixedTimeEquals(hash, known.Hash);
        });
        if (!isRight) throw Refusal.Unauthorized("the password is wrong");

        return db.Atomically(() =>
        {
            var (id, token) = (known?.Id ?? Secrets.NewNumber(), Secrets.NewToken());
            if (known is { IsWithoutPassword: true } && db.Run($"UPDATE people SET salt = {salt}, password = {hash} WHERE id = {id} AND password = x''") == 0)
                throw Refusal.Unauthorized("somebody else has set the password meanwhile");
            var isTheirs = known is not null
                ? db.Run($"UPDATE people SET picture = CASE WHEN {keepsPicture} AND picture != '' THEN picture ELSE {picture} END WHERE id = {id}") > 0
                : Find(name) is null && db.Run($"INSERT INTO people VALUES ({id}, {name}, {picture}, {salt}, {hash}, NULL)") > 0;
            if (!isTheirs) throw Refusal.Unauthorized("the name has changed hands meanwhile");
            db.Run($"INSERT INTO people_tokens VALUES ({Secrets.Digest(token)}, {id})");
            return new { id, token };
        });
    }

    /// <summary>
    /// Who is written exactly so, else the first who is called alike: a phone begins a name with a capital letter, a keyboard doesn't.
    /// The file itself ignores the case of A to Z only, and can hold two that differ in others.
    /// </summary>
    Known? Find(string name)
    {
        if (Read(name) is { } known) return known;
        var plain = Names.WithoutCase(name);
        return db.Rows($"SELECT name FROM people ORDER BY rowid", row => row.GetString(0)).Find(other => Names.WithoutCase(other) == plain) is { } alike ? Read(alike) : null;
    }

    Known? Read(string name) => db.Rows($"SELECT id, salt, password FROM people WHERE name = {name}",
        row => new Known(row.GetString(0), (byte[])row[1], (byte[])row[2])).FirstOrDefault();

    sealed record Known(string Id, byte[] Salt, byte[] Hash)
    {
        public bool IsWithoutPassword => Hash.Length == 0;
    }
}
