/*
 * Checks small rules of the player's record: stars, level numbers, found pieces and mean scores.
 */
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class PurseTests : IDisposable
{
    readonly TestPlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void Stars_are_saved_as_they_come_and_emptying_them_tells_the_counters()
    {
        player.Game.AddStars(3, ignoreSave: false);
        // The crash leaves only what was saved, so the 3 in the change below proves the save. The
        // listener comes after it and hears nothing of the gift.
        player.Crash();
        List<(int, int)> changes = [];
        player.Game.OnCurrencyChanged += (_, change) => changes.Add((change.Old, change.New));

        player.Game.SetZeroCurrency(SoftCurrencyType.Stars);

        Assert.Equal([(3, 0)], changes);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(40, 40)]
    [InlineData(9999, 1)]
    public void Only_a_level_that_exists_can_be_set(int wanted, int expected)
    {
        // A number without a level leaves the player at level 1, not at the nearest one: 9999
        // doesn't lead to the last level.
        player.Game.SetMatch3Level(wanted);
        Assert.Equal(expected, player.Game.GetMatch3Level());
    }

    [Fact]
    public void A_piece_that_was_found_twice_is_gone_with_one_removal()
    {
        foreach (var id in (int[])[5, 5, 6]) player.Progress.AddDebris(id);
        // Removes each entry with this id, not just the first.
        player.Progress.RemoveDebris(5);
        Assert.Equal([6], player.Progress.ListDebris);
    }

    [Fact]
    public void The_mean_score_counts_the_player_and_the_friends()
    {
        var scores = new ScoreData();
        // Without scores the mean is 0 rather than a division by zero.
        Assert.Equal(0, scores.GetAllLvelAveScore());

        scores.SetMyScore(Match3Type.Default, "", 1, 100);
        scores.SetFriendScore("bo", Match3Type.Default, "", 1, 300);

        // (100 + 300) / 2.
        Assert.Equal(200, scores.GetAllLvelAveScore());
    }
}
