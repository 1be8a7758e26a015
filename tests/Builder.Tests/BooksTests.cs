/*
 * Tests how Books tells which state of a town follows from which, whose it is, and where a
 * replacement is known. Play makes a new state out of an earlier one, and Replace gives one up for
 * another on a computer. Order matters: a state played before a replacement knows less than one
 * played after it.
 */
using Brisvale.Builder.Households;
using Xunit;

namespace Brisvale.Builder.Tests;

/// <summary>What the players of the made-up stories have a right to.</summary>
public sealed class BooksTests
{
    readonly Books books = new();
    readonly Computer desk = new("desk", new Person("Ann", SignsIn: true)), laptop = new("laptop", new Person("Ann", SignsIn: true));

    [Theory]
    [InlineData(21, 501, 0, true, true)]
    [InlineData(21, 500, 1, false, true)]
    [InlineData(21, 500, 0, false, false)]
    [InlineData(21, 499, 1, false, false)]
    public void A_state_may_take_the_place_of_another_one_unasked_where_it_is_ahead(int level, int coins, int boosters, bool isAhead, bool mayBeAhead)
    {
        // Measured against level 20, 500 coins and 1 booster. One coin more outweighs the lost
        // booster; a higher level alone only may be ahead; one coin or booster less, with nothing
        // gained but the level, rules out both.
        var (other, state) = (new Figures(20, 500, 1), new Figures(level, coins, boosters));
        Assert.Equal((isAhead, mayBeAhead), (state.AreAheadOf(other), state.MayBeAheadOf(other)));
    }

    [Fact]
    public void What_was_given_up_is_in_all_that_follows()
    {
        var (first, second, third) = (Play(Deeds.None, "Ann"), Play(Deeds.None, "Ann"), Play(Deeds.None, "Ann"));
        books.Replace(first, by: second, desk);
        books.Replace(Play(second, "Ann"), by: third, desk);
        // Reaches the first state over two replacements: third took the place of what was played
        // on second, which had taken the place of first.
        var next = Play(third, "Ann");
        Assert.True(books.GoesOnFrom(next, first));
        Assert.False(books.GoesOnFrom(first, next));
    }

    [Fact]
    public void Only_what_is_played_there_since_knows_what_was_given_up()
    {
        var (town, other) = (Play(Deeds.None, "Ann"), Play(Deeds.None, "Ann"));
        var before = Play(town, "Ann");
        books.Replace(other, by: town, desk);
        var (after, elsewhere) = (Play(town, "Ann"), books.Play(town, "Ann", default, laptop));
        // What was played after the replacement carries the knowledge to the laptop. What was
        // played before it lacks it even at the desk, where the replacement was made.
        Assert.Equal((true, false, false), (books.KnowsOf(after, other, laptop), books.KnowsOf(before, other, desk), books.KnowsOf(elsewhere, other, desk)));
        Assert.Equal((true, false), (books.KnowsOf(town, other, desk), books.KnowsOf(town, other, laptop)));
    }

    [Fact]
    public void A_copy_of_the_computers_town_is_its_players_and_what_is_played_in_either_isnt_the_others()
    {
        var town = Play(Deeds.None, "");
        books.Copy(town, to: "Ann");
        Assert.True(books.IsOf("Ann", town) && books.IsOf("", town) && !books.IsOf("Ben", town));
        Assert.False(books.IsOf("Ann", Play(town, "")) || books.IsOf("", Play(town, "Ann")));
    }

    /// <summary>
    /// The figures stay the same throughout, so the states differ by their history and not by their
    /// progress.
    /// </summary>
    Deeds Play(Deeds town, string owner) => books.Play(town, owner, new Figures(20, 500, 0), desk);
}
