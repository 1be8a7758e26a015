using System.IO;
using System.Linq;
using Brisvale.Builder.Roaming;
using Brisvale.LocalServer;

namespace Brisvale.Builder.Households;

/// <summary>A real server of the family or of a friend, and the misfortunes of such a machine.</summary>
sealed class HomeServer : IDisposable
{
    readonly string name;
    readonly World world;
    readonly string backup = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());

    /// <summary>Everybody who has ever signed in, by their id.</summary>
    readonly Dictionary<string, string> names = [];

    readonly Dictionary<string, string> called = [];

    Database db;
    int moves, generation;

    public HomeServer(string name, string content, DateTime now)
    {
        (this.name, world) = (name, new World(content, now));
        db = new Database(world.Folder, world);
    }

    public string Name => name;

    public World World => world;

    /// <summary>As the game knows it; where it really listens is another one at each start. Without one, the game is played alone.</summary>
    public string Address => IsOver ? "" : $"https://{name}{moves}.test/";

    /// <summary>Nobody uses it any more, and nothing that lies there can be had.</summary>
    public bool IsOver { get; set; }

    /// <summary>Some or all of its players, so that they have to begin there anew.</summary>
    public bool HasForgotten { get; set; }

    public bool HasBackup => Directory.Exists(backup);

    /// <summary>The deeds in each save, by account.</summary>
    public Dictionary<long, string> Saves => IsOver ? [] : db.Rows(
        $"SELECT account, ifnull((SELECT value ->> '$.name' FROM json_each(state, '$.userData.userInputs') WHERE value ->> '$.key' = {Deeds.Key}), '') FROM saves",
        static row => (row.GetInt64(0), row.GetString(1))).ToDictionary();

    /// <summary>Those in the save to which that person's name leads; none without one.</summary>
    public string? SaveOf(string person) =>
        db.Number($"SELECT account FROM people WHERE name = {NameFor(person)}") is { } account && Saves.TryGetValue(account, out var save) ? save : null;

    /// <summary>The same for the login that a device keeps.</summary>
    public string? SaveWith(string? token) => AccountOf(token) is { } account && Saves.TryGetValue(account, out var save) ? save : null;

    /// <summary>That login and that name lead to the same account.</summary>
    public bool IsOf(string? token, string person) =>
        AccountOf(token) is { } account && db.Number($"SELECT 1 FROM people WHERE account = {account} AND name = {NameFor(person)}") is not null;

    /// <summary>That login leads to an account of another name.</summary>
    public bool IsOfSomebodyElse(string? token, string person) =>
        AccountOf(token) is { } account && db.Number($"SELECT 1 FROM people WHERE account = {account} AND name != {NameFor(person)}") is not null;

    public string NameOf(string id) => names[id];

    /// <summary>What somebody is called here. That may be another one's name elsewhere.</summary>
    public string NameFor(string person) => called.GetValueOrDefault(person, person);

    /// <summary>In place of the server's own sign-in, whose passwords are slow on purpose.</summary>
    /// <param name="name">As it is typed.</param>
    public JsonTree SignIn(string name) => db.Atomically(() =>
    {
        var (id, token) = (db.Text($"SELECT id FROM people WHERE name = {name}"), Secrets.NewToken());
        if (id is null) db.Run($"INSERT INTO people VALUES ({id = Secrets.NewNumber()}, {name}, '', {new byte[1]}, {new byte[1]}, NULL)");
        db.Run($"INSERT INTO people_tokens VALUES ({Secrets.Digest(token)}, {id})");
        names[id] = called.FirstOrDefault(x => x.Value == name).Key ?? name;
        return new JsonTree().Add("id", id).Add("token", token);
    });

    /// <summary>Whoever comes to a server that was emptied chooses anew.</summary>
    public string PasswordOf(string person) => $"{person} {generation}";

    /// <param name="people">Each has the name of the next one here.</param>
    public void SwapNames(string[] people)
    {
        for (var i = 0; i < people.Length; i++) called[people[i]] = people[(i + 1) % people.Length];
    }

    public void Move() => moves++;

    /// <param name="isNewPassword">Everybody has another one there from now on.</param>
    public void Empty(bool isNewPassword)
    {
        Change(static folder => Array.ForEach(Directory.GetFiles(folder), File.Delete));
        HasForgotten = true;
        if (isNewPassword) generation++;
    }

    public void BackUp() => Change(folder => Copy(folder, backup));

    public void Restore()
    {
        Change(folder => Copy(backup, folder));
        HasForgotten = true;
    }

    public void Dispose()
    {
        db.Dispose();
        world.Dispose();
        if (HasBackup) Directory.Delete(backup, recursive: true);
    }

    long? AccountOf(string? token) => token is null || IsOver ? null : db.Number($"SELECT account FROM tokens WHERE digest = {Secrets.Digest(token)}");

    static void Copy(string from, string to)
    {
        Directory.CreateDirectory(to);
        Array.ForEach(Directory.GetFiles(to), File.Delete);
        foreach (var file in Directory.GetFiles(from)) File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
    }

    void Change(Action<string> change)
    {
        db.Dispose();
        world.Change(() => change(world.Folder));
        db = new Database(world.Folder, world);
    }
}
