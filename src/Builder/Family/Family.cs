using System.Diagnostics;
using System.IO;

namespace Brisvale.Builder.Households;

/// <summary>Made-up stories of a few people who share a few computers. Each finds their own town, and nothing that was played is lost.</summary>
static class Family
{
    /// <summary>True when all came out right.</summary>
    public static bool Run(FamilyOptions options, TextWriter output)
    {
        var failed = 0;
        var clock = Stopwatch.StartNew();
        for (var seed = options.Seed; seed < options.Seed + options.Games; seed++)
        {
            using var story = new Story(seed, options, output);
            if (!story.Tell()) failed++;
        }

        output.WriteLine($"{options.Games} stories took {clock.Elapsed.TotalSeconds:0} s; {failed} went wrong.");
        return failed == 0;
    }
}
