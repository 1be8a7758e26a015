using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Text.Json;
using System.Threading;
using System.Threading.Tasks;
using Brisvale.Game;
using Match3Engine;
using Match3Level;

namespace Brisvale.Builder.Levels;

/// <summary>
/// A process of its own that plays one level after the other: it reads "level seed", for a file also "moves seconds path",
/// and answers with a report, a line each.
/// </summary>
sealed class Player(MeasureOptions options) : IDisposable
{
    /// <summary>A play takes less than a second.</summary>
    static readonly TimeSpan MostTime = TimeSpan.FromMinutes(2);

    Process? process;

    /// <summary>What the process does.</summary>
    public static void Serve(LevelSeries series, string[] ways)
    {
        while (Console.ReadLine()?.Split(' ', 5) is [var level, var seed, .. var rest])
        {
            var trial = new LevelTrial(int.Parse(level), int.Parse(seed))
            {
                Series = series,
                Thoughtless = ways.Contains("--random"),
                Generous = ways.Contains("--generous"),
                Streak = ways.Count(way => way == "--streak"),
            };
            if (rest is [var moves, var seconds, var file])
            {
                var data = XmlRecords.Read<LevelDataXML>(new MemoryStream(File.ReadAllBytes(file))).level!;
                trial = trial with { Other = (data, new LevelBalance { steps = int.Parse(moves), time = int.Parse(seconds), coins = 50 }) };
            }

            Console.WriteLine(Json.Write(PlayReport.Of(trial.Play(toTheEnd: ways.Contains("--end")))));
        }
    }

    public async Task<PlayReport> Play(int level, int seed, string other)
    {
        process ??= Start();
        var fault = "the process ended";
        try
        {
            await process.StandardInput.WriteLineAsync($"{level} {seed}{other}");
            using var patience = new CancellationTokenSource(MostTime);
            if (await process.StandardOutput.ReadLineAsync(patience.Token) is { } answer) return Json.Read<PlayReport>(answer);
        }
        catch (Exception e) when (e is OperationCanceledException or IOException or JsonException)
        {
            fault = e is OperationCanceledException ? "a step of the game has no end" : e.Message;
        }

        // The next play gets a new one.
        Dispose();
        return new PlayReport { level = level, seed = seed, errors = [fault] };
    }

    public void Dispose()
    {
        if (process is null) return;
        process.Kill();
        process.Dispose();
        process = null;
    }

    /// <summary>The builder runs as a program of its own, or as a library that "dotnet" was given.</summary>
    static string[] Host() => Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet" ? [typeof(Player).Assembly.Location] : [];

    IEnumerable<string> Ways()
    {
        if (options.ToTheEnd) yield return "--end";
        if (options.Thoughtless) yield return "--random";
        if (options.Aim > 0) yield return "--generous";
        for (var won = 0; won < options.Streak; won++) yield return "--streak";
    }

    Process Start() => Process.Start(new ProcessStartInfo(
        Environment.ProcessPath!, [.. Host(), "player", options.Series.ToString(), .. Ways()])
    {
        RedirectStandardInput = true,
        RedirectStandardOutput = true,
        // Each has one core.
        Environment = { ["DOTNET_gcConcurrent"] = "0" },
    })!;
}
