using System.IO;
using Xunit;

namespace Brisvale.Builder.Tests;

public sealed class CheckTests
{
    [Fact]
    public void Faults_in_a_copy_of_the_games_content_are_all_named()
    {
        using var content = new ContentFolder();
        content.CopyTheGames();
        content.Write("templates/planted-1.xml", "<Templates>\n  <Object name=\"One\">\n</Templates>");
        content.Write("templates/planted-2.xml", """
            <Templates>
              <Object name="Two"><SpriteView sprite="board/NoSuchPicture" /></Object>
              <Object name="Three"><SpriteView order="many" /></Object>
              <Object name="Four"><NoSuchClass /></Object>
              <Object name="Five"><SpriteView colour="#FF0000" /></Object>
              <Object name="Six" base="NoSuchTemplate" />
            </Templates>
            """);
        content.Write("pictures/board/Rainbow.webp", "no picture");
        content.Write("sounds/boom-1.ogg", "no sound");
        content.Write("fonts/nunito-black.ttf", "no font");
        content.Replace("pictures/sprites.xml", "name=\"ui/panel\"", "name=\"ui/pannel\"");

        content.Write("templates/planted-3.xml", "<Ui name=\"Seven\"><TMPLocalize textKey=\"no.such.text\" /></Ui>");
        content.Write("resources/Languages/EN_Quests.xml", "<entries>\n<entry key=\"a\">b</entries>");
        content.Replace("resources/Languages/EN_Common.xml", "^1$", "^1$;(");

        content.Replace("resources/Match3/TaskDataBase.xml", "\"Goal.Apple\"", "\"Goal.Appel\"");
        content.Replace("resources/SettingsBundles/journal.xml", "unlockedsprite=\"etta\"", "unlockedsprite=\"nobody\"");
        content.Replace("resources/SettingsBundles/TrainingSettings.xml", "<TrainingItem key=\"joke\"", "<TrainingItem key=\"pun\"");

        content.Replace("resources/SpecialOffers.json", "\"Coins\", \"amount\": 1000 }", "\"Coins\", \"amount\": 800 }");
        content.Replace("resources/SpecialOffers.json", "\"amount\": 3000 }]", "\"amount\": 2900 }]");

        content.Replace("story/01-training.md", "| A door without a house | 2 |", "| A door without a house | 6 |");
        content.Write("resources/leveldesign/mainlevels/st131.xml", File.ReadAllText(Path.Combine(content.Content, "resources/leveldesign/mainlevels/st130.xml")));

        // A second plot of that name, one that reaches into another's, a picture of unknown origin, and a language that has only begun.
        content.Replace("town/map.xml", "  <buildings>\n", """
              <buildings>
                <item id="gate" kind="story" area="Area0" at="40 40" size="1 1" />
                <item id="kennel" kind="shop" area="Area0" at="-6 -1" size="2 1" />

            """);
        File.Copy(Path.Combine(content.Content, "pictures/icons/bell.webp"), Path.Combine(content.Content, "pictures/icons/stranger.webp"));
        content.Write("resources/Languages/DE_Common.xml", "<entries><entry name=\"plural_forms\">^1$</entry><entry name=\"OK\">Gut</entry></entries>");

        var faults = content.Check();

        string[] planted =
        [
            "town/map.xml(22): there is a building \"gate\" already",
            "town/map.xml(23): \"parlour\" stands on \"kennel\"",
            "pictures/icons/stranger.webp(0): ",
            "resources/Languages/DE_Common.xml(0): ",
            "resources/Languages/DE_Match3.xml(0): ",
            "templates/planted-1.xml(3): ",
            "templates/planted-2.xml(2): ",
            "templates/planted-2.xml(3): ",
            "templates/planted-2.xml(4): ",
            "templates/planted-2.xml(5): ",
            "templates/planted-2.xml(6): ",
            "pictures/board/Rainbow.webp(0): ",
            "sounds/boom-1.ogg(0): ",
            "fonts/nunito-black.ttf(0): ",
            "pictures/sprites.xml(",
            "templates/planted-3.xml(1): ",
            "resources/Match3/TaskDataBase.xml(0): the sheet \"Match3\" has no text \"Goal.Appel.pf0\"",
            "resources/SettingsBundles/journal.xml(0): there is no picture",
            "resources/SettingsBundles/TrainingSettings.xml(0): there is no text",
            "resources/SpecialOffers.json(0): product \"parcel_small\" has the goods of",
            "resources/SpecialOffers.json(0): product \"coins_3_cheaper\" takes the place of",
            "resources/GeneralSettings.xml(0): MaxLevelLimit is 130, and there are 131",
            "resources/GeneralSettings.xml(0): AbLevels",
            "resources/GameSettings.xml(0): maxMatch3Levels of Default",
            "resources/Languages/EN_Quests.xml(2): ",
            "resources/Languages/EN_Common.xml(0): ",
        ];
        foreach (var place in planted) Assert.Contains(faults, f => f.StartsWith(place));
        Assert.Contains(faults, f => f.StartsWith("story/01-training.md(") && f.Contains("costs 14 stars, and the levels of its area pay 10"));
        // Those who ask for a broken file say so as well.
        Assert.Contains(faults, f => f.StartsWith("sounds/sounds.xml(") && f.Contains("boom-1"));
    }
}
