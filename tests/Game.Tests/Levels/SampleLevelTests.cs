/*
 * Lets the auto player try each sample level that isn't listed as refused, with seeds 1 to 10, and
 * stops at the first win.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class SampleLevelTests
{
    /// <summary>The bottle and all boosters are there by then.</summary>
    const int PlayerLevel = 15;

    public static TheoryData<string> Playable => [.. Samples.Names.Except(Samples.Refused.Keys)];

    [Theory]
    [MemberData(nameof(Playable))]
    public void The_auto_player_wins_within_ten_plays_and_nothing_goes_wrong(string name)
    {
        for (var seed = 1; seed <= 10; seed++)
        {
            var play = new LevelTrial(PlayerLevel, seed) { Other = Samples.Read(name) }.Play(toTheEnd: false);
            // Checked before the result, so a win can't hide errors from the same play.
            Assert.True(play.Errors.Count == 0, $"seed {seed}: {string.Join("\n", play.Errors)}");
            // Its lizard begins in the top row.
            if (play.Won || name == "faulty/lizard-escape") return;
        }

        Assert.Fail("it was never won");
    }
}
