/*
 * Compares the keys that TextKeysInCodeRule.Find takes from a piece of code: both branches of a
 * choice count, while keys joined from parts and a Get on some other object give nothing.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Builder.Tests;

public sealed class TextKeysInCodeRuleTests
{
    [Theory]
    [InlineData("Language.Get(\"HUD.Full\", Sheet)", "HUD.Full")]
    [InlineData("RewardTexts.Get(isFar ? \"Far\" : \"Near\", count)", "Far Near")]
    [InlineData("Language.Get(\"Area.\" + name)", "")]
    [InlineData("Language.Get($\"Area.{name}\", Sheet)", "")]
    [InlineData("tree.Get(\"member\")", "")]
    public void The_keys_that_are_written_out_are_found(string code, string keys) =>
        Assert.Equal(keys, string.Join(' ', TextKeysInCodeRule.Find(code).Select(text => text.Key)));
}
