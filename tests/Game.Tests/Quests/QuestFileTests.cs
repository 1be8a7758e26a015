/*
 * Reads short quest files through QuestFile.Read and checks the order of the resulting quests and
 * groups, the prices, and the messages for faulty input. The XML comes from the SmallStory
 * helpers, with raw attributes or elements put in where a test needs something unusual.
 */
using System.Linq;
using System.IO;
using Xunit;
using static Brisvale.Game.Tests.SmallStory;

namespace Brisvale.Game.Tests;

public sealed class QuestFileTests
{
    [Fact]
    public void Quests_are_collected_from_days_then_events_then_areas_whatever_the_order_of_the_file()
    {
        // The area comes first in the file and the main story last, the reverse of the order
        // expected for the quests.
        var area = $"""<animalareas><animalarea id="zebras"><quests>{Quest("rota")}</quests></animalarea></animalareas>""";
        var days = Chapter("a", 1, Quest("one", more: "groupId='both'") + Quest("two", more: "groupId='both'"), Quest("three")) +
            Chapter("b", 4, Quest("four"));
        var file = QuestFile.Read($"<any>{area}{Event("winter", Quest("snow"))}<mainstory>{days}<chapter id='empty' /></mainstory></any>");

        Assert.Equal(["one", "two", "three", "four", "snow", "rota"], file.AllQuests.Keys);
        // A quest without a groupId has a group under its own id. In this list the area's group
        // precedes the event's, unlike in the list of quests.
        Assert.Equal(["both", "three", "four", "rota", "snow"], file.AllQuestGroups.Keys);
        // Neither days nor chapters carry a number in the file; both count from one by position.
        // LocationIndex, however, is the attribute's 4.
        Assert.Equal(2, file.AllQuests["three"].ParentDay!.Id);
        Assert.Equal((2, 4), (file.Chapters["b"].No, file.Chapters["b"].LocationIndex));
        Assert.Null(file.Chapters["empty"].GetCurrentDay());
    }

    [Fact]
    public void The_price_attribute_is_added_to_an_entry_of_stars_even_when_it_is_coins()
    {
        var quest = QuestFile.Read(OneDay("""
            <quest id="q" questsOnStart="" questsOnFinish="" priceType="Coins" priceStars="5">
              <levelcurrency><currency type="Stars" value="3" /><currency type="Food" value="2" /></levelcurrency>
            </quest>
            """)).AllQuests["q"];

        // The attribute's 5 goes in twice: as 5 under key 1 for the coins, and on top of the 3
        // stars under key 0, giving 8. Food keeps its 2 under key 3.
        Assert.Equal([new(1, 5), new(0, 8), new KeyValuePair<int, int>(3, 2)], quest.PriceCurrency.ToArray());
    }

    [Theory]
    [InlineData("<quest id='q' questsOnStart='' />", "line 2: <quest> lacks \"questsOnFinish\"")]
    [InlineData("<quest id='q' questsOnStart='' questsOnFinish='' duration='soon' />", "line 2: duration")]
    [InlineData("<quest id='q' questsOnStart='' questsOnFinish='' autostart='1' />", "line 2: autostart")]
    [InlineData("<quest id='q' questsOnStart='' questsOnFinish='' priceType='Gold' />", "line 2: priceType")]
    [InlineData("<quest id='first' questsOnStart='' questsOnFinish='' />", "line 2: two quests")]
    [InlineData("</day><day><quest id='q' groupId='first' questsOnStart='' questsOnFinish='' />", "two groups")]
    [InlineData("<quest id='q'", "Line 2")]
    public void A_fault_is_named_with_its_place(string xml, string message) =>
        Assert.Contains(message, Assert.Throws<InvalidDataException>(() => QuestFile.Read(OneDay(Quest("first") + "\n" + xml))).Message);
}
