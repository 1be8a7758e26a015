/*
 * Tests how UnusedRule.Find decides whether a class is put to work, by an element of a template or
 * by code that makes it, and how it treats the list of classes that are left out on purpose. The
 * classes at the end stand in for the game's own, and files are given as pairs of path and code.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Builder.Tests;

public sealed class UnusedRuleTests
{
    /// <summary>
    /// Making a derived class puts its base to work too. Fetching with Get makes nothing, and
    /// ShownTwice is another name though it begins the same.
    /// </summary>
    [Theory]
    [InlineData("Shown", "", false)]
    [InlineData("", "host.Add<Game.Shown>().Begin();", false)]
    [InlineData("", "Shown.CreateInstance(dontDestroyOnLoad: true);", false)]
    [InlineData("Derived", "", false)]
    [InlineData("", "host.Get<Shown>()!.Begin();", true)]
    [InlineData("ShownTwice", "host.Add<ShownTwice>();", true)]
    public void What_nothing_makes_is_named_unless_the_list_has_it(string element, string code, bool isUnused)
    {
        Assert.Equal(isUnused, Find([], element, code));
        // With Shown in the list the answer turns round: an unused class is excused, and a used
        // one is named because its entry is no longer needed.
        Assert.Equal(!isUnused, Find([nameof(Shown)], element, code));
    }

    /// <summary>A singleton makes itself in one of its own files.</summary>
    [Theory]
    [InlineData("src/Game/Shown.Start.cs", false)]
    [InlineData("src/Game/Another.cs", true)]
    public void A_singleton_that_makes_itself_is_at_work(string file, bool isUnused) =>
        Assert.Equal(isUnused, UnusedRule.Find([typeof(Shown)], [(file, "static Shown Me => CreateInstance(false);")], [], []).Any());

    /// <summary>
    /// The call in Helper's own file doesn't count, and NoHelper.Help() must not pass for a call to
    /// Helper.
    /// </summary>
    [Theory]
    [InlineData("Helper.Help();", "Helper is at work by now, so UnusedRule needn't leave it out")]
    [InlineData("NoHelper.Help();", null)]
    public void A_static_class_of_the_list_is_at_work_where_another_file_calls_it(string code, string? fault) =>
        Assert.Equal(fault, UnusedRule.Find([typeof(Helper)], [("src/Game/Helper.cs", "Helper.Help();"), ("src/Game/Another.cs", code)], [], [nameof(Helper)])
            .Select(x => x.Text).SingleOrDefault());

    /// <summary>
    /// Shown is in the list to excuse it, so that the stale name is the single fault.
    /// </summary>
    [Fact]
    public void A_name_in_the_list_that_is_no_piece_is_named() =>
        Assert.Equal("Gone is left out, but there is no such piece", Assert.Single(UnusedRule.Find([typeof(Shown)], [], [nameof(Shown)], ["Gone"])).Text);

    /// <summary>
    /// Looks for Shown as a whole word, since the faults may also speak of Derived.
    /// </summary>
    static bool Find(string[] leftOut, string element, string code) =>
        UnusedRule.Find([typeof(Shown), typeof(Derived)], [("src/Game/Another.cs", code)], [element], leftOut).Any(x => x.Text.Split(' ', ':').Contains(nameof(Shown)));

    static class Helper;

    class Shown : Behaviour;

    sealed class Derived : Shown;
}
