/*
 * Covers operations that turn plain values into a result: number conditions, coloured texts,
 * shuffles, JSON members and the test for a full disk. Most need no engine; only the shuffle
 * starts a headless App, whose seed is set before the numbers are mixed.
 */
using System.IO;
using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Small operations on texts, numbers and requests.</summary>
public sealed class UtilityTests
{
    /// <summary>
    /// The numbers tried are 3 to 7, and every part between commas must hold. One part that cannot
    /// be read spoils the whole condition: a space after the comma, a tab, a single equals sign, a
    /// minus, or a number too big for an int.
    /// </summary>
    [Theory]
    [InlineData("> 5", "6 7")]
    [InlineData("<= 4", "3 4")]
    [InlineData("== 5", "5")]
    [InlineData(">= 4,< 7,!= 5", "4 6")]
    [InlineData("> 3, < 7", "")]
    [InlineData(">\t5", "")]
    [InlineData("= 5", "")]
    [InlineData("> -1", "")]
    [InlineData("< 99999999999", "")]
    [InlineData("", "")]
    public void A_condition_picks_its_numbers_and_an_unreadable_one_none(string condition, string picked) =>
        Assert.Equal(picked, string.Join(' ', Enumerable.Range(3, 5).Where(x => TextUtils.ComplexNumberCompare(condition, x))));

    [Fact]
    public void Each_half_of_a_text_gets_its_colour() => Assert.Equal(
        "<color=#FF2020FF>3<color=#FFFFFFFF>/5",
        UITextMultyColor.GetStringWithColorKeys(("3", UITextMultyColor.COLOR_RED_KEY), ("/5", UITextMultyColor.COLOR_WHITE)));

    [Fact]
    public void A_shuffle_changes_the_order_and_loses_nothing()
    {
        using var app = App.Headless(seed: 3);
        var numbers = RandFuncs.Indices(20);
        RandFuncs.Shuffle(numbers);

        Assert.NotEqual(Enumerable.Range(0, 20), numbers);
        // Sorting gives back 0 to 19, so nothing was lost or doubled.
        Assert.Equal(Enumerable.Range(0, 20), numbers.Order());
    }

    [Fact]
    public void Members_with_nothing_to_say_are_left_out()
    {
        // Only an exact zero is left out; -2 and 0.5 stay. Null and an empty text are treated
        // alike.
        var json = new JsonTree()
            .AddFieldIfNotZero("a", 0).AddFieldIfNotZero("b", -2).AddFieldIfNotZero("c", 0f).AddFieldIfNotZero("d", 0.5f)
            .AddFieldIfTrue("e", false).AddFieldIfTrue("f", true)
            .AddFieldIfNotNullAndNotEmpty("g", null).AddFieldIfNotNullAndNotEmpty("h", "").AddFieldIfNotNullAndNotEmpty("i", "x");

        Assert.Equal("""{"b":-2,"d":0.5,"f":true,"i":"x"}""", json.ToString());
    }

    [Theory]
    [InlineData(28, true)]
    [InlineData(122, true)]
    [InlineData(unchecked((int)0x80070070), true)]
    [InlineData(13, false)]
    public void A_full_disk_is_told_from_other_failures(int code, bool isFull) => Assert.Equal(isFull, new IOException("", code).IsDiskFull());
}
