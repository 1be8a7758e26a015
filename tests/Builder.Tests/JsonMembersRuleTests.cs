/*
 * Checks that an unknown member is reported with its line, and that "$android" counts as
 * "android".
 */
using Xunit;

namespace Brisvale.Builder.Tests;

public sealed class JsonMembersRuleTests
{
    [Fact]
    public void A_member_that_no_code_asks_for_is_found_with_its_line() =>
        Assert.Equal([(3, "percnt")], JsonMembersRule.Find("{\n\"percent\": 30, \"id\": \"sale\",\n\"percnt\": 40, \"$android\": 1 }", ["percent", "id", "android"]));
}
