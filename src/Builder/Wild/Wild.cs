using System.Diagnostics;
using System.IO;

namespace Brisvale.Builder.Roaming;

/// <summary>Many short games by players who press what they like, on machines that fail them.</summary>
static class Wild
{
    /// <summary>True when nothing was wrong.</summary>
    public static bool Run(WildOptions options, TextWriter output)
    {
        var failed = 0;
        var began = Process.GetCurrentProcess().TotalProcessorTime;
        for (var seed = options.Seed; seed < options.Seed + options.Games; seed++)
        {
            using var game = new WildGame(seed, options, output);
            if (!game.Play()) failed++;
        }

        var took = Process.GetCurrentProcess().TotalProcessorTime - began;
        output.WriteLine($"{options.Games} games of {options.Steps} steps took {took.TotalSeconds:0} s of processor time; {failed} went wrong.");
        return failed == 0;
    }
}
