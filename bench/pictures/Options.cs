/*
 * Turns the command line into an immutable record: the folder first, then pairs of a name and a
 * value, each pair replacing the record by a changed copy. A name that is left out keeps its
 * default, and of a repeated one the last value counts.
 */
namespace Bench.Pictures;

/// <summary>What stands on the command line.</summary>
sealed record Options(string Folder)
{
    public const string Usage = "usage: pictures FOLDER [--from CHAPTER] [--to CHAPTER] [--size 1280x720] [--seed 1]";

    /// <summary>The chapters before it are played, and not drawn.</summary>
    public int From { get; init; } = 1;

    /// <summary>The last one that is played.</summary>
    public int To { get; init; } = int.MaxValue;

    public int Width { get; init; } = 1280;

    public int Height { get; init; } = 720;

    public int Seed { get; init; } = 1;

    /// <exception cref="FormatException">The words make no sense.</exception>
    public static Options Parse(string[] args)
    {
        // A folder and whole pairs make an odd count. An empty line has zero words, so it is
        // refused before args[0] is read.
        if (args.Length % 2 == 0 || args[0].StartsWith('-')) throw new FormatException(Usage);
        var options = new Options(args[0]);
        foreach (var pair in args.Skip(1).Chunk(2))
        {
            // "1280x720" splits into exactly two parts; "1280" or "1x2x3" matches no case and ends
            // in the usage text.
            options = pair switch
            {
                ["--from", var chapter] => options with { From = int.Parse(chapter) },
                ["--to", var chapter] => options with { To = int.Parse(chapter) },
                ["--seed", var seed] => options with { Seed = int.Parse(seed) },
                ["--size", var size] when size.Split('x') is [var width, var height] => options with { Width = int.Parse(width), Height = int.Parse(height) },
                _ => throw new FormatException(Usage),
            };
        }

        return options;
    }
}
