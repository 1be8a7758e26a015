/*
 * Tests the two halves of TextValuesRule: FindCalls counts the values that code hands to a text,
 * and Fault judges whether a text's places fit that count.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Builder.Tests;

public sealed class TextValuesRuleTests
{
    /// <summary>
    /// Sheet isn't counted, nor are commas inside brackets, nested calls or strings. The keys of a
    /// call are a pattern, so "Timer." + unit fits Timer.Hours. Where no call fits, as with Days,
    /// the default gives 0.
    /// </summary>
    [Theory]
    [InlineData("title.Text = RewardTexts.Get(\"Day\", day);", "Day", 1)]
    [InlineData("RewardTexts.Get(\"Level\", won, Math.Min(all, \", (\".Length));", "Level", 2)]
    [InlineData("Language.Format(\"Step\", Sheet, [1, 2][0], last)", "Step", 2)]
    [InlineData("Language.Format(\"Timer.\" + unit, Sheet, first, second)", "Timer.Hours", 2)]
    [InlineData("SocialTexts.Get($\"Gift.{type}\", name)", "Gift.Coins", 1)]
    [InlineData("SocialTexts.Get(isGift ? \"Sent\" : \"Asks\", name)", "Asks", 1)]
    [InlineData("RewardTexts.Get(\"Day\")", "Day", 0)]
    [InlineData("RewardTexts.Get(\"Day\", day)", "Days", 0)]
    public void Code_tells_how_many_values_a_text_gets(string code, string key, int count) =>
        Assert.Equal(count, TextValuesRule.FindCalls(code).FirstOrDefault(call => call.Keys.IsMatch(key)).Count);

    /// <summary>
    /// Two values allow {0} and {1} in any order but not {2}. A text may leave values unused, and
    /// with no values other braces are plain text.
    /// </summary>
    [Theory]
    [InlineData("Version {0}", 1, true)]
    [InlineData("No place for it", 1, true)]
    [InlineData("Version {1}", 1, false)]
    [InlineData("Version {0", 1, false)]
    [InlineData("{1} of {0}", 2, true)]
    [InlineData("{1} of {2}", 2, false)]
    [InlineData("Version {0}", 0, false)]
    [InlineData("A {brace}", 0, true)]
    public void A_text_has_places_only_for_its_values(string text, int values, bool isSound) => Assert.Equal(isSound, TextValuesRule.Fault(text, values) is null);
}
