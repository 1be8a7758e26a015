namespace Bench.Journey;

/// <summary>A figure beside its limit, as a line that bench/all passes on.</summary>
static class Result
{
    public static void AtMost(string what, double value, double limit, string unit, string note = "") =>
        Console.WriteLine($"{(value <= limit ? "ok" : "MISSED"),-7}{what,-62}{value,9:0.###} {unit,-6} at most {limit,-6:0.###} {note}");

    public static void Note(string text) => Console.WriteLine($"{"note",-7}{text}");

    public static double Median(this IEnumerable<double> values) => values.Order().ElementAt(values.Count() / 2);
}
