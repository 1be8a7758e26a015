/*
 * Gives lines of code to TextsInCodeRule.Find and expects the one literal that a player would
 * read, quotes included, or none for keys, formats and log messages.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Builder.Tests;

public sealed class TextsInCodeRuleTests
{
    [Theory]
    [InlineData("level.Text = $\"Level {number}\";", "$\"Level {number}\"")]
    [InlineData("hint.Text = Markup.Escape(name) + (isGift ? \" sent you a life\" : \"\");", "\" sent you a life\"")]
    [InlineData("new Award { Hint = \"Well done\" };", "\"Well done\"")]
    [InlineData("public void Tell() => Open(callback, \"Not enough coins in here!\", Ok);", "\"Not enough coins in here!\"")]
    [InlineData("title.Text = Language.Get(isFar ? \"Fail.Far\" : \"Fail.Near\", Sheet);", null)]
    [InlineData("count.Text = $\"+{count}\" + time.ToString(\"hh\");", null)]
    [InlineData("if (x) Log.Error(\"There is no such thing.\");", null)]
    public void A_text_that_a_player_would_read_is_found(string code, string? text) =>
        Assert.Equal(text, TextsInCodeRule.Find("\n" + code).Select(found => $"{found.Text}{(found.Line == 2 ? "" : found.Line)}").SingleOrDefault());
}
