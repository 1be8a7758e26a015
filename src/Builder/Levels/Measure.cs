using System.Collections.Concurrent;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using Match3Engine;

namespace Brisvale.Builder.Levels;

/// <summary>Lets the auto-player play levels many times and shows how often it wins.</summary>
static class Measure
{
    /// <summary>So many neighbours are compared together: single levels may stand out.</summary>
    const int GroupSize = 5;

    const int ErrorsShown = 5;

    /// <summary>Gives what the program shall exit with.</summary>
    public static int Run(MeasureOptions options, string statistics)
    {
        var plays = PlayAll(options);
        Console.WriteLine(" level    won  left    wait  points  reshuffles  errors" + (options.ToTheEnd ? "   coins     end" : "") + (options.Aim > 0 ? $"  limit for {options.Aim} %" : ""));
        foreach (var group in plays.GroupBy(play => play.level).OrderBy(level => level.Key).Chunk(GroupSize))
        {
            foreach (var level in group) Show(level.Key.ToString(), [.. level], options.ToTheEnd, options.Aim);
            if (group.Length > 1) Show($"{group[0].Key}-{group[^1].Key}", [.. group.SelectMany(level => level)], options.ToTheEnd);
        }

        foreach (var error in plays.SelectMany(play => play.errors.Select(text => (text, play))).GroupBy(error => error.text).Take(ErrorsShown))
            Console.WriteLine($"{error.Count()} times, first in level {error.First().play.level} with seed {error.First().play.seed}: {error.Key}");
        Save(plays, options.Series == LevelSeries.Main ? statistics : Path.Combine(statistics, options.Series.Key));
        return plays.Exists(play => play.errors.Count > 0) ? 1 : 0;
    }

    /// <summary>In the order of levels and seeds, whoever was first.</summary>
    static List<PlayReport> PlayAll(MeasureOptions options)
    {
        var open = new ConcurrentQueue<(int Level, int Seed)>(
            options.Levels.SelectMany(level => Enumerable.Range(options.Seed, options.Plays).Select(seed => (level, seed))));
        var done = new ConcurrentBag<PlayReport>();
        Task.WaitAll(Enumerable.Range(0, options.Jobs).Select(_ => Task.Run(async () =>
        {
            using var player = new Player(options);
            while (open.TryDequeue(out var next)) done.Add(await player.Play(next.Level, next.Seed));
        })));
        return [.. done.OrderBy(play => play.level).ThenBy(play => play.seed)];
    }

    /// <summary>
    /// The wait is the median of the seconds between a move and free input; timed levels have seconds left. Coins and the seconds of the end
    /// are those of won plays.
    /// </summary>
    static void Show(string name, List<PlayReport> plays, bool toTheEnd, int aim = 0)
    {
        var won = plays.FindAll(play => play.won);
        var left = won.Count == 0 ? 0 : won.Average(play => play.movesLeft);
        var end = toTheEnd && won.Count > 0
            ? string.Create(CultureInfo.InvariantCulture, $"{won.Average(play => play.coins),8:0.0}{won.Average(play => play.endSeconds),6:0.0} s") : "";
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{name,6} {100.0 * won.Count / plays.Count,4:0} %{left,6:0.0}{Median(plays.SelectMany(play => play.waits)),6:0.0} s" +
            $"{plays.Average(play => play.points),8:0}{plays.Average(play => play.shuffles),12:0.00}{plays.Sum(play => play.errors.Count),8}{end}" +
            $"{(aim > 0 ? LimitFor(aim, plays) : ""),12}"));
    }

    static float Median(IEnumerable<float> values)
    {
        float[] sorted = [.. values.Order()];
        return sorted.Length == 0 ? 0 : sorted[sorted.Length / 2];
    }

    /// <summary>The limit with which the share of won plays comes nearest to the aim, and that share.</summary>
    static string LimitFor(int aim, List<PlayReport> plays)
    {
        int[] needed = [.. plays.Where(play => play.won).Select(play => play.movesMade)];
        double Share(int limit) => 100.0 * needed.Count(moves => moves <= limit) / plays.Count;
        var best = Enumerable.Range(1, needed.DefaultIfEmpty(1).Max()).MinBy(limit => Math.Abs(Share(limit) - aim));
        return $"{best} ({Share(best):0} %)";
    }

    /// <summary>One file for each level, with all its plays.</summary>
    static void Save(List<PlayReport> plays, string folder)
    {
        Directory.CreateDirectory(folder);
        using var app = new App(new Platform { Files = new FolderFiles(folder) });
        var stat = new SceneObject("statistics").Add<LevelStat>();
        var started = DateTime.Now.ToString("yyyyMMdd_HH-mm-ss", CultureInfo.InvariantCulture);
        foreach (var level in plays.GroupBy(play => play.level))
        {
            int elapsed = 0, moves = 0;
            foreach (var play in level)
            {
                if (play.record is not { } record) continue;
                moves += record.moves;
                (record.botstarttime, record.loops, record.elapsed) = (started, level.Count() - 1, elapsed++);
                record.avgsteps = (float)moves / elapsed;
                stat.AddDataForLevel(level.Key, record);
            }
        }

        stat.SaveCurrent();
        Console.WriteLine($"The single plays stand in {folder}.");
    }
}
