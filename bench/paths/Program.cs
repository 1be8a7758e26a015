using System.Diagnostics;
using Brisvale.Engine;
using Brisvale.Game;

// What a walker's request for a path across the whole valley takes, with its round corners: dotnet run -c Release --project bench/paths
const int Rounds = 2000;
const double Limit = 1000.0 / 60 / 20;

using var app = App.Headless();
var walker = Templates.Make("tansy").Get<MovementController>()!;
foreach (var (from, to) in new[] { ("exit.south", "exit.north"), ("exit.west", "exit.east"), ("square", "gate") })
{
    walker.Transform.Position = walker.pathfinder!.GetNamedPoint(from);
    var times = new double[Rounds];
    for (var i = 0; i < Rounds; i++)
    {
        long start = Stopwatch.GetTimestamp();
        walker.MoveToTarget(to, 1, -1, deleteObj: false);
        times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    Array.Sort(times);
    Console.WriteLine($"{from} to {to}: {walker.Path.Count} points, median {times[Rounds / 2]:0.000} ms, " +
        $"99 % within {times[Rounds * 99 / 100]:0.000} ms (limit {Limit:0.000})");
}
