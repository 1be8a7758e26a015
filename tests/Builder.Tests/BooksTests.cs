using Brisvale.Builder.Households;
using Xunit;

namespace Brisvale.Builder.Tests;

/// <summary>What the players of the made-up stories have a right to.</summary>
public sealed class BooksTests
{
    readonly Books books = new();

    [Theory]
    [InlineData(true, 21, 501, 0, false)]
    [InlineData(true, 21, 499, 1, true)]
    [InlineData(true, 21, 500, 0, true)]
    [InlineData(true, 21, 500, 1, false)]
    [InlineData(false, 21, 501, 1, true)]
    public void A_state_is_owed_unless_one_of_its_town_is_ahead(bool isSameTown, int level, int coins, int boosters, bool isOwed)
    {
        var birth = books.Play(Deeds.None, "Ann", new Figures(1, 0, 300, 0));
        var town = books.Play(birth, "Ann", new Figures(20, 0, 500, 1));
        var other = books.Play(isSameTown ? birth : Deeds.None, "Ann", new Figures(level, 0, coins, boosters));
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
