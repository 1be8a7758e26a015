using System.IO;
using Brisvale.LocalServer;

namespace Brisvale.Builder.Roaming;

/// <summary>The real server, with players of its own and a clock that is always right, whatever a player's device believes.</summary>
sealed class World : TimeProvider, IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("brisvale-wild-");
    readonly GameHost server;

    /// <param name="content">The folder with the lists that the server hands out.</param>
    /// <param name="now">The true time.</param>
    public World(string content, DateTime now)
    {
        Now = now;
        var settings = Settings.Read();
        SigningKey = settings.SigningKey;
        server = GameHost.Start(settings with
        {
            Address = "http://127.0.0.1:0",
            Data = folder.FullName,
            Offers = In(content, settings.Offers),
            Events = In(content, settings.Events),
            Robots = In(content, settings.Robots),
            Contest = In(content, settings.Contest),
        }, TextWriter.Null, this).GetAwaiter().GetResult();
    }

    public string SigningKey { get; }

    /// <summary>In UTC.</summary>
    public DateTime Now { get; set; }

    /// <summary>Ends with a slash.</summary>
    public string Address => server.Address + "/";

    public override DateTimeOffset GetUtcNow() => Now;

    public void Dispose()
    {
        server.DisposeAsync().AsTask().GetAwaiter().GetResult();
        folder.Delete(recursive: true);
    }

    /// <summary>The settings name the files as seen from the project's folder.</summary>
    static string In(string content, string path) => Path.Combine(content, "..", path);
}
