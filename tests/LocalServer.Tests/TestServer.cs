using System.IO;
using System.Linq;
using System.Text;
using System.Threading.Tasks;
using Microsoft.Data.Sqlite;

namespace Brisvale.LocalServer.Tests;

/// <summary>The real server, on a free port and with a folder of its own.</summary>
sealed class TestServer : IDisposable
{
    readonly StringWriter log = new();
    GameHost host;

    /// <param name="options">As on the command line.</param>
    public TestServer(params string[] options)
    {
        // The game's own robots and dates would be found or not by the folder that the tests run in.
        Settings = Settings.Read(["--robots", "", "--contest", "", "--address", "http://127.0.0.1:0", .. options]) with
        {
            Data = Directory.CreateTempSubdirectory("brisvale-server-").FullName,
        };
        host = Start();
    }

    public Settings Settings { get; }

    public StoppedClock Clock { get; } = new();

    /// <summary>Ends with a slash.</summary>
    public string Address => host.Address + "/";

    public string Log => log.ToString();

    /// <summary>Every byte of the database and its journal, as text.</summary>
    public string Stored => string.Concat(
        Directory.GetFiles(Settings.Data).Where(file => !file.EndsWith("-shm")).Select(file => Encoding.Latin1.GetString(File.ReadAllBytes(file))));

    /// <summary>A device of its own that speaks the wire by hand.</summary>
    public TestClient NewClient() => new(this);

    public void AddPack(int major, int version, string name, byte[] data)
    {
        var folder = Directory.CreateDirectory(Path.Combine(Settings.Data, "packs", $"gv{major}", $"v{version}"));
        File.WriteAllBytes(Path.Combine(folder.FullName, name + ".bundle"), data);
    }

    /// <summary>On another free port, so the game finds the same players under a new address.</summary>
    public void Restart()
    {
        Stop();
        host = Start();
    }

    /// <summary>Restarts on a file that was changed meanwhile.</summary>
    public void Change(string sql)
    {
        Stop();
        using (var file = Open())
        {
            using var command = new SqliteCommand(sql, file);
            command.ExecuteNonQuery();
        }

        host = Start();
    }

    /// <summary>All that it knows now, for <see cref="PutBack"/>.</summary>
    public SqliteConnection Copy()
    {
        var copy = new SqliteConnection("Data Source=:memory:");
        copy.Open();
        using var file = Open();
        file.BackupDatabase(copy);
        return copy;
    }

    /// <summary>While it runs. A copy from its first moment empties it.</summary>
    public void PutBack(SqliteConnection copy)
    {
        using var file = Open();
        copy.BackupDatabase(file);
    }

    /// <summary>Nobody is signed in to the social network any more.</summary>
    public void ForgetLogins()
    {
        using var file = Open();
        using var command = new SqliteCommand("DELETE FROM people_tokens", file);
        command.ExecuteNonQuery();
    }

    public void Dispose()
    {
        Stop();
        Directory.Delete(Settings.Data, recursive: true);
    }

    SqliteConnection Open()
    {
        var file = new SqliteConnection($"Data Source={Path.Combine(Settings.Data, "players.db")};Pooling=False");
        file.Open();
        return file;
    }

    GameHost Start() => Task.Run(() => GameHost.Start(Settings, log, Clock)).Result;

    void Stop() => Task.Run(async () => await host.DisposeAsync()).Wait();
}
