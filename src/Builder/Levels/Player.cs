using System.Diagnostics;
using System.IO;
using System.Text.Json;
using System.Threading;
using System.Threading.Tasks;
using Brisvale.Game;

namespace Brisvale.Builder.Levels;

/// <summary>
/// A process of its own that plays one level after the other: it reads "level seed" and answers with a report, a line each.
/// </summary>
sealed class Player(bool toTheEnd) : IDisposable
{
    /// <summary>A play takes less than a second.</summary>
    static readonly TimeSpan MostTime = TimeSpan.FromMinutes(2);

    Process? process;

    /// <summary>What the process does.</summary>
    public static void Serve(bool toTheEnd)
    {
        while (Console.ReadLine()?.Split(' ') is [var level, var seed])
            Console.WriteLine(Json.Write(PlayReport.Of(new LevelTrial(int.Parse(level), int.Parse(seed)).Play(toTheEnd))));
    }

    public async Task<PlayReport> Play(int level, int seed)
    {
        process ??= Start();
        string fault = "the process ended";
        try
        {
            await process.StandardInput.WriteLineAsync($"{level} {seed}");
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

    Process Start() => Process.Start(new ProcessStartInfo(
        Environment.ProcessPath!, [typeof(Player).Assembly.Location, "player", .. toTheEnd ? new[] { "--end" } : []])
    {
        RedirectStandardInput = true,
        RedirectStandardOutput = true,
        // Each has one core.
        Environment = { ["DOTNET_gcConcurrent"] = "0" },
    })!;
}
