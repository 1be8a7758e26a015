using Brisvale.Builder.Households;
using Xunit;

namespace Brisvale.Builder.Tests;

/// <summary>What the players of the made-up stories have a right to.</summary>
public sealed class BooksTests
{
    readonly Books books = new();

    [Theory]
    [InlineData("Ann", 21, 500, 1, false)]
    [InlineData("Ann", 21, 499, 1, true)]
    [InlineData("Ann", 21, 900, 0, true)]
    [InlineData("Ben", 21, 500, 1, true)]
    public void A_town_is_owed_unless_one_of_its_player_is_ahead_in_everything(string player, int level, int coins, int boosters, bool isOwed)
    {
        var town = books.Play(Deeds.None, "Ann", new Figures(20, 0, 500, 1));
        var other = books.Play(Deeds.None, player, new Figures(level, 0, coins, boosters));
        books.Replace(town, other);
        Assert.Equal(isOwed, books.Owed.Contains(town));
        Assert.Contains(other, books.Owed);
    }

    [Fact]
    public void What_goes_on_from_a_town_is_owed_in_its_place_and_a_deed_that_was_never_saved_isnt()
    {
        var first = books.Play(Deeds.None, "Ann", new Figures(20, 0, 500, 0));
        var second = books.Play(first, "Ann", new Figures(20, 0, 300, 1));
        Assert.Equal([second], books.Owed);
        Assert.True(second.Contain(first) && !first.Contain(second));
        books.Undo(first);
        Assert.Equal([first], books.Owed);
    }
}
