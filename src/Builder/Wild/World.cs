using System.IO;
using Brisvale.LocalServer;

namespace Brisvale.Builder.Roaming;

/// <summary>The real server, with players of its own and a clock that is always right, whatever a player's device believes.</summary>
sealed class World : TimeProvider, IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("brisvale-wild-");
    readonly Settings settings;
    GameHost server;

    /// <param name="content">The folder with the lists that the server hands out.</param>
    /// <param name="now">The true time.</param>
    public World(string content, DateTime now)
    {
        Now = now;
        var common = Settings.Read();
        settings = common with
        {
            Address = "http://127.0.0.1:0",
            Data = folder.FullName,
            Offers = In(content, common.Offers),
            Events = In(content, common.Events),
            Robots = In(content, common.Robots),
            Contest = In(content, common.Contest),
        };
        server = Start();
    }

    /// <summary>Where its files lie.</summary>
    public string Folder => folder.FullName;

    public string SigningKey => settings.SigningKey;

    /// <summary>In UTC.</summary>
    public DateTime Now { get; set; }

    /// <summary>Ends with a slash.</summary>
    public string Address => server.Address + "/";

    public override DateTimeOffset GetUtcNow() => Now;

    /// <summary>Stops it for a while; it goes on with what has become of its files.</summary>
    public void Change(Action change)
    {
        Stop();
        change();
        server = Start();
    }

    public void Dispose()
    {
        Stop();
        folder.Delete(recursive: true);
    }

    GameHost Start() => GameHost.Start(settings, TextWriter.Null, this).GetAwaiter().GetResult();

    void Stop() => server.DisposeAsync().AsTask().GetAwaiter().GetResult();

    /// <summary>The settings name the files as seen from the project's folder.</summary>
    static string In(string content, string path) => Path.Combine(content, "..", path);
}
