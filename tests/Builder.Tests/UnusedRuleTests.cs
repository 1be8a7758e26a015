using System.Linq;
using Xunit;

namespace Brisvale.Builder.Tests;

public sealed class UnusedRuleTests
{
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
        Assert.Equal(!isUnused, Find([nameof(Shown)], element, code));
    }

    /// <summary>A singleton makes itself in one of its own files.</summary>
    [Theory]
    [InlineData("src/Game/Shown.Start.cs", false)]
    [InlineData("src/Game/Another.cs", true)]
    public void A_singleton_that_makes_itself_is_at_work(string file, bool isUnused) =>
        Assert.Equal(isUnused, UnusedRule.Find([typeof(Shown)], [(file, "static Shown Me => CreateInstance(false);")], [], []).Any());

    static bool Find(string[] leftOut, string element, string code) =>
        UnusedRule.Find([typeof(Shown), typeof(Derived)], [("src/Game/Another.cs", code)], [element], leftOut).Any(x => x.Text.Split(' ', ':').Contains(nameof(Shown)));

    class Shown : Behaviour;

    sealed class Derived : Shown;
}
