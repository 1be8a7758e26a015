using System.Diagnostics;
using System.IO;
using System.Text.Json;
using System.Threading;
using System.Threading.Tasks;

namespace Brisvale.Builder.Levels;

/// <summary>A process of its own that plays one level after the other: it reads "level seed" and answers with a report, a line each.</summary>
sealed class Player(MeasureOptions options) : IDisposable
{
    /// <summary>A play takes less than a second.</summary>
    static readonly TimeSpan MostTime = TimeSpan.FromMinutes(2);

    Process? process;

    /// <summary>What the process does.</summary>
    public static void Serve(MeasureOptions options)
    {
        while (Console.ReadLine()?.Split(' ') is [var level, var seed])
            Console.WriteLine(Json.Write(PlayReport.Of(options.Trial(int.Parse(level), int.Parse(seed)).Play(options.ToTheEnd))));
    }

    public async Task<PlayReport> Play(int level, int seed)
    {
        process ??= Start();
        var fault = "the process ended";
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

    /// <summary>The builder runs as a program of its own, or as a library that "dotnet" was given.</summary>
    static string[] Host() => Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet" ? [typeof(Player).Assembly.Location] : [];

    Process Start() => Process.Start(new ProcessStartInfo(
        Environment.ProcessPath!, [.. Host(), "player", .. options.Words])
    {
        RedirectStandardInput = true,
        RedirectStandardOutput = true,
        // Each has one core.
        Environment = { ["DOTNET_gcConcurrent"] = "0" },
    })!;
}
