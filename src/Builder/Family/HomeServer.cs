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

    Database db;
    int moves, losses;

    public HomeServer(string name, string content, DateTime now)
    {
        (this.name, world) = (name, new World(content, now));
        db = new Database(world.Folder, world);
    }

    public string Name => name;

    public World World => world;

    /// <summary>As the game knows it; where it really listens is another one at each start. Without one, the game is played alone.</summary>
    public string Address => IsOver ? "" : $"https://{name}{moves}.test/";

    /// <summary>Another one when logins from before may lead nowhere.</summary>
    public string Life => $"{name} {moves} {losses}";

    /// <summary>Nobody uses it any more, and nothing that lies there can be had.</summary>
    public bool IsOver { get; set; }

    public bool HasBackup => Directory.Exists(backup);

    /// <summary>The town in each save, by account.</summary>
    public Dictionary<long, Deeds> Saves => IsOver ? [] : db.Rows(
        $"SELECT account, ifnull((SELECT value ->> '$.name' FROM json_each(state, '$.userData.userInputs') WHERE value ->> '$.key' = {Deeds.Key}), '') FROM saves",
        static row => (row.GetInt64(0), new Deeds(row.GetString(1)))).ToDictionary();

    /// <summary>That to which a name leads.</summary>
    public Deeds SaveOf(string person) =>
        !IsOver && db.Number($"SELECT account FROM people WHERE name = {person}") is { } account ? Saves.GetValueOrDefault(account, Deeds.None) : Deeds.None;

    /// <summary>The same for the login that a computer keeps.</summary>
    public Deeds SaveWith(string token) =>
        !IsOver && db.Number($"SELECT account FROM tokens WHERE digest = {Secrets.Digest(token)}") is { } account ? Saves.GetValueOrDefault(account, Deeds.None) : Deeds.None;

    /// <summary>The game's own name for a town that lies there.</summary>
    public string? IdOf(Deeds town) => db.Text(
        $"SELECT state ->> '$.progressData.town' FROM saves WHERE EXISTS (SELECT 1 FROM json_each(state, '$.userData.userInputs') WHERE value ->> '$.key' = {Deeds.Key} AND value ->> '$.name' = {town.Text})");

    /// <summary>In place of the server's own sign-in, whose passwords are slow on purpose.</summary>
    public JsonTree SignIn(string person) => db.Atomically(() =>
    {
        var (id, token) = (db.Text($"SELECT id FROM people WHERE name = {person}"), Secrets.NewToken());
        if (id is null) db.Run($"INSERT INTO people VALUES ({id = Secrets.NewNumber()}, {person}, '', {new byte[1]}, {new byte[1]}, NULL)");
        db.Run($"INSERT INTO people_tokens VALUES ({Secrets.Digest(token)}, {id})");
        return new JsonTree().Add("id", id).Add("token", token);
    });

    public void Move() => moves++;

    /// <summary>An account may be gone, and the name lead to a new one.</summary>
    public void EndLogins() => losses++;

    public void Empty()
    {
        EndLogins();
        Change(static folder => Array.ForEach(Directory.GetFiles(folder), File.Delete));
    }

    public void BackUp() => Change(folder => Copy(folder, backup));

    public void Restore()
    {
        EndLogins();
        Change(folder => Copy(backup, folder));
    }

    public void Dispose()
    {
        db.Dispose();
        world.Dispose();
        if (HasBackup) Directory.Delete(backup, recursive: true);
    }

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
