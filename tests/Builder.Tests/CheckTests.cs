/*
 * Copies the game's content into a temporary folder, damages the copy on purpose and compares what
 * the checker says with what was planted. The first test breaks three files so that they can't be
 * parsed, and expects three faults and no more. The second plants many faults side by side, runs
 * the checker once over all of them and looks for every entry of one list at the beginning of some
 * fault. A new check needs a change of the copy above that run and an entry in the list. Line
 * numbers in the list count with the lines that were planted.
 */
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using Xunit;

namespace Brisvale.Builder.Tests;

public sealed partial class CheckTests
{
    /// <summary>
    /// While a file can't be parsed, nothing is said about what the readable ones contain, so the
    /// fourth change below must not show up.
    /// </summary>
    [Fact]
    public void Files_that_cant_be_read_are_named_alone()
    {
        using var content = new ContentFolder();
        content.CopyTheGames();
        content.Replace("templates/ui/level/hud.xml", "<Picture sprite=\"ui/glyph-music\" />", "<Picture sprite=\"ui/glyph-music\">");
        content.Write("resources/Languages/EN_Quests.xml", "<entries>\n<entry key=\"a\">b</entries>");
        content.Replace("resources/SpecialOffers.json", "\"data\":", "\"data\"");
        // The copy has 130 levels, so a limit of 13 is wrong as well. This file can still be
        // parsed, though, and has to stay unnamed beside the three that can't.
        content.Replace("resources/GeneralSettings.xml", "MaxLevelLimit=\"130\"", "MaxLevelLimit=\"13\"");

        var faults = content.Check();
        string[] unreadable = ["resources/Languages/EN_Quests.xml(2): ", "resources/SpecialOffers.json(", "templates/ui/level/hud.xml("];
        // The count is compared first: a fourth fault, such as one about MaxLevelLimit, fails here
        // even if the three places are all found.
        Assert.Equal(unreadable.Length, faults.Count);
        Assert.All(unreadable, place => Assert.Contains(faults, fault => fault.StartsWith(place)));
    }

    /// <summary>
    /// One copy takes all the changes, so no fault may keep another from being found. Replace fails
    /// when its old text isn't there, so a change that needs some text has to come before one that
    /// takes it away.
    /// </summary>
    [Fact]
    public void Faults_in_a_copy_of_the_games_content_are_all_named()
    {
        using var content = new ContentFolder();
        content.CopyTheGames();
        content.Write("templates/planted-2.xml", """
            <Templates>
              <Object name="Two"><SpriteView sprite="board/NoSuchPicture" /></Object>
              <Object name="Three"><SpriteView order="many" /></Object>
              <Object name="Four"><NoSuchClass /></Object>
              <Object name="Five"><SpriteView colour="#FF0000" /></Object>
              <Object name="Six" base="NoSuchTemplate" />
              <Object name="Eight" />
              <Ui name="eight"><Ui name="half" /><Use template="Card" name="half" /></Ui>
            </Templates>
            """);
        // These three have the ending of a picture, a sound and a font but hold plain words, so
        // the ending alone must not satisfy the checker.
        content.Write("pictures/board/Rainbow.webp", "no picture");
        content.Write("sounds/boom-1.ogg", "no sound");
        content.Write("fonts/nunito-black.ttf", "no font");
        content.Replace("pictures/sprites.xml", "name=\"ui/panel\"", "name=\"ui/pannel\"");

        content.Write("templates/planted-3.xml", "<Ui name=\"Seven\"><TMPLocalize textKey=\"no.such.text\" /></Ui>");
        // A bracket that is opened and not closed makes the part after the semicolon invalid as a
        // pattern.
        content.Replace("resources/Languages/EN_Common.xml", "^1$", "^1$;(");

        // The fault names "Goal.Appel.pf0": the text that is looked up is the key with ".pf0"
        // behind it.
        content.Replace("resources/Match3/TaskDataBase.xml", "\"Goal.Apple\"", "\"Goal.Appel\"");
        content.Replace("resources/SettingsBundles/journal.xml", "unlockedsprite=\"etta\"", "unlockedsprite=\"nobody\"");
        content.Replace("resources/SettingsBundles/TrainingSettings.xml", "<TrainingItem key=\"joke\"", "<TrainingItem key=\"pun\"");

        content.Replace("resources/SpecialOffers.json", "\"Coins\", \"amount\": 1000 }", "\"Coins\", \"amount\": 800 }");
        content.Replace("resources/SpecialOffers.json", "\"amount\": 3000 }]", "\"amount\": 2900 }]");

        // Four stars more raise the cost from 10 to 14, while the levels of the area pay 10. The
        // message has this in its middle, so it is looked for apart from the list.
        content.Replace("story/01-training.md", "| A door without a house | 2 |", "| A door without a house | 6 |");
        // One copied level gives several faults: its board is that of st130, there are 131 levels
        // against a MaxLevelLimit of 130, and level 131 has no entry in the boosters' settings.
        content.Write("resources/leveldesign/mainlevels/st131.xml", File.ReadAllText(Path.Combine(content.Content, "resources/leveldesign/mainlevels/st130.xml")));

        // A second plot and a second zone of that name, a home without an inside, a plot that reaches into another's, a picture of unknown origin, and a language that has only begun.
        content.Replace("town/map.xml", "  <buildings>\n", """
              <buildings>
                <item id="gate" kind="story" area="Area0" at="40 40" size="1 1" />
                <item id="kennel" kind="shop" area="Area0" at="-6 -1" size="2 1" />

            """);
        // The second "Birds" goes on the line of the opening tag, so it moves no line below it.
        // The two buildings above did add lines, and push what follows down by two.
        content.Replace("town/map.xml", "<zones>", "<zones><item name=\"Birds\" nets=\"sky\" />");
        // As a story building the barn needs no inside; as a home it does.
        content.Replace("town/map.xml", "id=\"barn\" kind=\"story\"", "id=\"barn\" kind=\"home\"");
        File.Copy(Path.Combine(content.Content, "pictures/icons/bell.webp"), Path.Combine(content.Content, "pictures/icons/stranger.webp"));
        // One sheet is enough to begin a language. DE_Common.xml is named for what it lacks, and
        // DE_Match3.xml is named although nothing writes it here.
        content.Write("resources/Languages/DE_Common.xml", "<entries><entry name=\"plural_forms\">^1$</entry><entry name=\"OK\">Gut</entry></entries>");

        // Quests, levels, templates and seasons that don't exist; a season with half of what it needs.
        content.Replace("resources/SettingsBundles/ShopSettings.xml", "questIDToUnlockShop=\"market\"", "questIDToUnlockShop=\"markt\"");
        // The name has to be that of a series of levels, and the fault gives the attribute, the
        // kind of thing looked for and the unknown name.
        content.Replace("resources/SettingsBundles/TrainingSettings.xml", "match3TypeKey=\"tiptoe\"", "match3TypeKey=\"tipto\"");
        content.Replace("resources/SettingsBundles/SpecialEventsSettings.xml", "popupName=\"AutumnPopup\"", "popupName=\"AutmnPopup\"");
        content.Replace("resources/SettingsBundles/SpecialEventsSettings.xml", "  <items>\n", """
              <items>
                <SpecialEventItem id="half"><parts><StartCutscenePart cutScene="SettingsBundles/ActionsDatacards/autumnBegins" /></parts></SpecialEventItem>

            """);
        // The button of winter stays, but the element called "text" is gone from it, so the fault
        // names both the element and WinterButton.
        content.Replace("templates/ui/rewards/events.xml", "<Ui name=\"text\"><TMPLocalize textKey=\"Event.winter.Name\" /></Ui>", "");
        // The wrong id is also the one quoted when winter is found to share days with this season,
        // so that entry in the list says "autum".
        content.Replace("resources/SpecialEvents.json", "\"id\": \"autumn\"", "\"id\": \"autum\"");
        content.Replace("resources/SpecialEvents.json", "\"2027-02-01\" }", "\"2026-02-01\" }, { \"id\": \"winter\", \"start\": \"2027-11-01\", \"end\": \"2027-11-15\" }");
        // Winter has a gift for level 2 already, so the one for level 4 becomes its second.
        content.Replace("resources/SettingsBundles/SpecialEventsSettings.xml", "<item level=\"4\">", "<item level=\"2\">");
        content.Replace("resources/RobotLevelScoreSettings.xml", "key=\"winter\" level=\"1\"", "key=\"wintr\" level=\"1\"");

        // What adds up to more than it can, what is left out, and what is there twice.
        content.Replace("resources/TurnplateSetting.xml", "index=\"1\" icon=\"icons/booster-TwoBombs\" probability=\"6\"", "index=\"1\" icon=\"icons/booster-TwoBombs\" probability=\"16\"");
        // The prize that began at rank 4 now begins at 5, and rank 4 falls into the gap.
        content.Replace("resources/SettingsBundles/FireworkSettings.xml", "division=\"B\" minRank=\"4\"", "division=\"B\" minRank=\"5\"");
        // Two products now share one store id, and the fault is put at the line of coins_1.
        content.Replace("resources/QuenmoorStoreProductsData.json", "brisvale.coins_2", "brisvale.coins_1");
        content.Replace("resources/Languages/EN_Shop.xml", "</entries>", "<entry name=\"Twice\">1</entry><entry name=\"Twice\">2</entry></entries>");

        // What players would get for nothing, or too little of.
        content.Replace("resources/GameSettings.xml", "heartRecoveryTime=\"1800\"", "heartRecoveryTime=\"30\"");
        content.Replace("resources/SettingsBundles/BoosterSettings.xml", "price=\"250; 200; 150\"", "price=\"250; -200; 150\"");
        // The type is a known booster's no longer, and the missing template is what gives it away.
        content.Replace("resources/SettingsBundles/BoosterSettings.xml", "type=\"OrangeLighting\"", "type=\"Warhead\" autoReward=\"true\"");
        content.Replace("resources/DailyDealsShopSettings.xml", "timeInSeconds=\"900\"", "timeInSeconds=\"1\"");
        content.Replace("resources/SpecialOffers.json", "\"UnlimitedLives\", \"amount\": 43200", "\"UnlimitedLives\", \"amount\": 1");

        // More for less, less for more, and more than the game gives.
        content.Replace("resources/GameSettings.xml", "maxHearts=\"5\"", "maxHearts=\"7\"");
        // The prices have to go up from line to line, and 65 now stands behind 60.
        content.Replace("resources/GameSettings.xml", "timeLeft=\"600\" priceValue=\"25\"", "timeLeft=\"600\" priceValue=\"65\"");
        // A tenth of the coins at the old price is noticed by comparing coins_4 with coins_2,
        // which costs no more.
        content.Replace("resources/QuenmoorStoreProductsData.json", "\"amount\": 6500", "\"amount\": 650");

        // Gifts that don't come, or come too often.
        content.Replace("resources/SettingsBundles/WinningStreakAwardSettings.xml", "dayOfDuration=\"4\"", "dayOfDuration=\"8\"");
        // The first hour moves from 8 to 20 and is no longer before the second, so the fault is
        // named at listTimeHour2 and not at the value changed here.
        content.Replace("resources/FreeBoxSettings.xml", "listTimeHour1=\"8\"", "listTimeHour1=\"20\"");
        content.Replace("resources/SettingsBundles/AllGiftsPacks.xml", "\"DailyBonus3\"", "\"DailyBonus30\"");
        // The booster changes while the gift's name and picture stay those of TwoBombs. That makes
        // two faults, one for the name and one for the picture.
        content.Replace("resources/SettingsBundles/AllGiftsPacks.xml", "valueType=\"TwoBombs\" value=\"1\" weight=\"7\"", "valueType=\"Lightning\" value=\"1\" weight=\"7\"");
        content.Replace("resources/Languages/EN_Match3.xml", "\"Gift.Hammer.pf0\"", "\"Gift.Hamer.pf0\"");

        // Pictures of another size than their place is made for, and one for no building.
        File.Copy(Path.Combine(content.Content, "pictures/icons/bell.webp"), Path.Combine(content.Content, "pictures/buildings/area0/gate-ground.webp"), true);
        content.Replace("town/buildings.tsv", "gate-before-ground\tgate\t", "gate-before-ground\tgat\t");

        content.Replace("town/buildings.tsv", "gate-before-back-2\t", "gate-before-back-1\t");
        // The barn now has two "main" parts for state "a".
        content.Replace("town/buildings.tsv", "barn\tb\tmain", "barn\ta\tmain");

        // States are told apart by case: the scenes show "a", and "A" is unknown to them.
        content.Replace("town/buildings.tsv", "newspaper\ta\t", "newspaper\tA\t");
        content.Replace("story/01-training.md", "| pool | Bigger than a bathtub |", "| pool | |");
        // The third column also chooses the quest's icon, so the fault is a missing picture and
        // not an unknown person.
        content.Replace("story/09-late.md", "| One seed | 1 | farmer |", "| One seed | 1 | farmhand |");

        // What one chooses from, and what one pays with, without a picture or a name.
        File.Delete(Path.Combine(content.Content, "pictures/Customization/cottage-b.webp"));
        // The file is renamed and its bytes stay as they are. A tile may have another ending, so
        // look "c" must not be reported, while look "b", deleted above, must.
        File.Move(Path.Combine(content.Content, "pictures/Customization/cottage-c.webp"), Path.Combine(content.Content, "pictures/Customization/cottage-c.png"));
        content.Replace("resources/Languages/EN_Buildings.xml", "\"tent.b\"", "\"tent.d\"");
        // The season's currency decides which title is needed: autumn pays in Hallowen, so the
        // text with that name at its end is missed.
        content.Replace("resources/Languages/EN_Common.xml", "\"NotEnoughKeysWindow.Title.Hallowen\"", "\"NotEnoughKeysWindow.Title.Acorns\"");

        // Where somebody speaks, what a window names, and an area: without their texts.
        content.Replace("resources/Languages/EN_Dialogues.xml", "\"bear.130\"", "\"bear.131\"");
        content.Replace("templates/ui/level-windows/end.xml", "LevelComplete.Signed;", "LevelComplete.Sighed;");
        content.Replace("resources/Languages/EN_Match3.xml", "\"Area.Area5.Line\"", "\"Area.Area5.Lime\"");
        // The fault is expected in EN_Dialogues.xml, under "hivesFinish.2", though the change is
        // made in the story: the words are checked in the sheet they end up in.
        content.Replace("story/04-honey.md", "20,000", "20 000");
        content.Replace("resources/Languages/EN_SpecialOffers.xml", "\"Deal.Lightning\"", "\"Deal.Rainbow\"");

        // A new version whose list of packs still has the old name.
        Directory.Delete(Path.Combine(content.Content, "resources/BundlesJson"), recursive: true);

        // Words that nobody puts anything in place of.
        content.Replace("story/02-grass.md", "That's two of them, %name%.", "That's two of them, %nmae%.");
        content.Replace("story/03-cold.md", "years ago, %name%.", "years ago, %name.");
        content.Replace("story/06-warm.md", "It isn't cross, %name%.", "It isn't cross, {name}.");
        content.Replace("resources/Languages/EN_Mails.xml", "Dear %name%,", "Dear %Name%,");
        // Here the form is right but the place is wrong: nothing fills in the name in this text.
        content.Replace("resources/Languages/EN_Common.xml", ">Sign in<", ">Sign in, %name%<");

        // More than a window has room for.
        File.Copy(Path.Combine(content.Content, "pictures/buildings/area11/skatehut-c.webp"), Path.Combine(content.Content, "pictures/buildings/area11/skatehut-d.webp"));
        content.Replace("town/buildings.tsv", "area12/picnic-before\t", "area11/skatehut-d\tskatehut\td\tmain\t299\t342\t1\t140\t271\t0\t0\t0\t0\t3x2\t0,2\t-\town\narea12/picnic-before\t");
        // Winter's gifts are now for levels 2, 2, 5 and 6, one more than the three places in its
        // window. This builds on the change from level 4 to 2 above.
        content.Replace("resources/SettingsBundles/SpecialEventsSettings.xml", "<item level=\"6\"><pack>",
            "<item level=\"5\"><pack><giftList><CurrencyGiftNode value=\"50\" giftName=\"Coins\" blueprintName=\"giftcoins\" /></giftList></pack></item><item level=\"6\"><pack>");

        // Copied, and not changed.
        content.Replace("resources/SettingsBundles/ShopSettings.xml", "key=\"piano\"", "key=\"statue\"");
        content.Replace("resources/SettingsBundles/LevelMapSettings.xml", "AreaType=\"Area1\"", "AreaType=\"Area0\"");
        content.Replace("resources/SettingsBundles/journal.xml", "<photo id=\"osgood\"", "<photo id=\"tansy\"");
        // Giving point 3 the id of point 2 makes two faults: the id 2 is there twice, and point 4
        // leads to a 3 that no longer exists.
        content.Replace("town/map.xml", "<item id=\"3\" at=", "<item id=\"2\" at=");
        // Two records now use the file st010, and the fault is about that shared file.
        content.Replace("resources/leveldesign/Match3Levels.xml", "file=\"st011\" steps", "file=\"st010\" steps");

        // Offers that promise too much, or reach nobody.
        content.Replace("resources/SpecialOffers.json", "\"percent\": 33,", "\"percent\": 50,");
        content.Replace("resources/SpecialOffers.json", "[\"has_paid\"]", "[\"has_payed\"]");
        // The discount is a fraction, and the message gives it in percent: 0.9 becomes 90 %.
        content.Replace("resources/DailyDealsShopSettings.xml", "discount=\"0.4\"", "discount=\"0.9\"");

        // Two trainings with one's levels, and a door to which a way leads, but none back.
        content.Replace("resources/SettingsBundles/TrainingSettings.xml", "match3TypeKey=\"entrance\"", "match3TypeKey=\"sentence\"");
        // The way from 483 to the door stays and the one back is cut, so the fault is found at
        // point 640.
        content.Replace("town/map.xml", "name=\"barn.2\" at=\"-22.75 25.6\" net=\"town\" area=\"Area8\" to=\"483\"", "name=\"barn.2\" at=\"-22.75 25.6\" net=\"town\" area=\"Area8\" to=\"\"");
        // One wrong key gives two faults: the new name is unknown, and the achievement it stood
        // for is missing.
        content.Replace("resources/achievementsData.json", "\"UnlockBooster1\"", "\"UnlokBooster1\"");

        // Builds the changed copy and checks it; a change made below this line would have no
        // effect on the faults.
        var faults = content.Check();

        // Entries are beginnings of messages, so the rest of a message may change freely. Some
        // give the line, which then has to be right, and some leave it out. Other faults than
        // these don't fail the test.
        string[] planted =
        [
            "town/map.xml(22): id=\"gate\" is there already",
            "town/map.xml: name=\"Birds\" is there already",
            "town/map.xml: \"barn\" is a home, and nobody can be inside",
            "town/map.xml(23): \"parlour\" stands on \"kennel\"",
            "pictures/icons/stranger.webp: ",
            "resources/Languages/DE_Common.xml: ",
            "resources/Languages/DE_Match3.xml: ",
            "templates/planted-2.xml(2): ",
            "templates/planted-2.xml(3): ",
            "templates/planted-2.xml(4): ",
            "templates/planted-2.xml(5): ",
            "templates/planted-2.xml(6): ",
            "templates/planted-2.xml(8): the name \"eight\" is there already, in templates/planted-2.xml(7)",
            "templates/planted-2.xml(8): the name \"half\" is there already",
            "pictures/board/Rainbow.webp: ",
            "sounds/boom-1.ogg: ",
            "fonts/nunito-black.ttf: ",
            "pictures/sprites.xml(",
            "templates/planted-3.xml(1): ",
            "resources/Match3/TaskDataBase.xml: the sheet \"Match3\" has no text \"Goal.Appel.pf0\"",
            "resources/SettingsBundles/journal.xml: there is no picture",
            "resources/SettingsBundles/TrainingSettings.xml: there is no text",
            "resources/GameSettings.xml(3): heartRecoveryTime: 30 ",
            "town/buildings.tsv: no scene shows the state \"A\" of \"newspaper\"",
            "story/01-training.md: \"pool\" needs a title",
            "story/09-late.md: quest \"glut\": there is no picture \"UI/QuestIcons/farmhand\"",
            "resources/Match3/DialogueResource.xml: level 130 has no text \"bear.130\"",
            "templates/ui/level-windows/end.xml: praiseKeys: no language sheet has a text \"LevelComplete.Sighed\"",
            "town/map.xml: Area5 has no text \"Area.Area5.Line\"",
            "resources/Languages/EN_Dialogues.xml: the text \"hivesFinish.2\" has \"20 000\"",
            "resources/DailyDealsShopSettings.xml: \"Lightning\" has no text \"Deal.Lightning\"",
            "resources/GeneralSettings.xml: with this bundleVersion, the list in resources/BundlesJson has to be called bundles_",
            "story/02-grass.md: \"%nmae%\" would be read as it stands: the player's name is %name%",
            "story/03-cold.md: \"%\" would be read as it stands",
            "story/06-warm.md: \"{name}\" would be read as it stands",
            "resources/Languages/EN_Mails.xml: the text \"Rules.LetterText\": \"%Name%\" would be read as it stands",
            "resources/Languages/EN_Common.xml: the text \"StartScreen.SignIn\": \"%name%\" would be read as it stands",
            "town/buildings.tsv: \"skatehut\" has the look \"d\", and the player can choose from 3",
            "resources/SettingsBundles/SpecialEventsSettings.xml: season \"winter\" has 4 gifts, and its window places for 3",
            "resources/leveldesign/mainlevels/st131.xml: its board is that of resources/leveldesign/mainlevels/st130.xml",
            "resources/SettingsBundles/ShopSettings.xml: key \"statue\" is there already",
            "resources/SettingsBundles/LevelMapSettings.xml: AreaType \"Area0\" is there already",
            "resources/SettingsBundles/journal.xml: there is a photo \"tansy\" already",
            "town/map.xml: id=\"2\" is there already",
            "town/map.xml: point 4 leads to 3, and there is no such point",
            "resources/leveldesign/Match3Levels.xml: resources/leveldesign/mainlevels/st010.xml: it has 2 records",
            "resources/SpecialOffers.json: offer \"toolbox\" says 50 %, and is 33 % cheaper",
            "resources/SpecialOffers.json: offer \"thank_you_page\" is for the segment \"has_payed\"",
            "resources/DailyDealsShopSettings.xml: \"Lightning\" says 90 %",
            "resources/SpecialEvents.json: season \"winter\" runs on days of \"autum\"",
            "resources/GameSettings.xml(3): maxHearts: 7 ",
            "resources/GameSettings.xml(33): priceValue: 65 comes after 60",
            "resources/QuenmoorStoreProductsData.json(16): product \"coins_4\" costs no less than \"coins_2\"",
            "resources/SettingsBundles/LevelBoostersSettingsPack.xml(41): level 131 has no entry",
            "resources/SettingsBundles/WinningStreakAwardSettings.xml(2): it comes every 7 days",
            "resources/SettingsBundles/TrainingSettings.xml: \"entrance\" has the levels of \"sentence\"",
            "resources/SettingsBundles/SpecialEventsSettings.xml: season \"autumn\" pays in Hallowen, which has no text \"NotEnoughKeysWindow.Title.Hallowen\"",
            "town/buildings.tsv: \"barn\" has its \"main\" for the state \"a\" in line ",
            "town/buildings.tsv: the look \"b\" of \"cottage\" has no tile ",
            "town/buildings.tsv: the look \"b\" of \"tent\" has no name",
            "town/map.xml: point 640 has no way back to 483",
            "resources/FreeBoxSettings.xml(1): listTimeHour2 ",
            "resources/SettingsBundles/AllGiftsPacks.xml: day 3 of the daily gifts ",
            "resources/SettingsBundles/AllGiftsPacks.xml: a gift of \"AdsGifts\" brings the booster Lightning, and is called \"TwoBombs\"",
            "resources/SettingsBundles/AllGiftsPacks.xml: a gift of \"AdsGifts\" brings the booster Lightning, and shows \"gifttwobombs\"",
            "resources/SettingsBundles/AllGiftsPacks.xml: a gift of \"AdsGifts\" has no text \"Gift.Hammer.pf0\"",
            "resources/SettingsBundles/BoosterSettings.xml(5): price: -200 ",
            "resources/SettingsBundles/BoosterSettings.xml(4): booster Warhead has no template",
            "resources/DailyDealsShopSettings.xml(8): timeInSeconds: 1 ",
            "resources/SpecialOffers.json: product \"boosters_pack_shop_item_6\" gives unlimitedlives",
            "resources/SpecialOffers.json: product \"parcel_small\" has the goods of",
            "resources/SpecialOffers.json: product \"coins_3_cheaper\" takes the place of",
            "resources/GeneralSettings.xml: MaxLevelLimit is 130, and there are 131",
            "resources/GeneralSettings.xml: AbLevels",
            "resources/GameSettings.xml: maxMatch3Levels of Default",
            "resources/SettingsBundles/ShopSettings.xml(1): questIDToUnlockShop: there is no Quest \"markt\"",
            "resources/SettingsBundles/TrainingSettings.xml(20): match3TypeKey: there is no LevelSeries \"tipto\"",
            "resources/SettingsBundles/SpecialEventsSettings.xml(5): popupName: there is no UISpecialEventPopup \"AutmnPopup\"",
            "resources/SettingsBundles/SpecialEventsSettings.xml(4): season \"half\" has no window",
            "resources/SettingsBundles/SpecialEventsSettings.xml(4): season \"half\" has no button",
            "resources/SettingsBundles/SpecialEventsSettings.xml(4): season \"half\" has no levels",
            "resources/SettingsBundles/SpecialEventsSettings.xml: season \"winter\" lacks a text: \"text\" in WinterButton",
            "resources/SpecialEvents.json: season \"half\" has no dates",
            "resources/SpecialEvents.json(4): ",
            "resources/SpecialEvents.json(5): season \"winter\" ends before it starts",
            "resources/SpecialEvents.json(5): season \"winter\" has 2 lines",
            "resources/SettingsBundles/SpecialEventsSettings.xml: season \"winter\" has 2 gifts for level 2",
            "resources/RobotLevelScoreSettings.xml: key: there is no LevelSeries \"wintr\"",
            "resources/TurnplateSetting.xml: the percentages add up to 110",
            "resources/SettingsBundles/FireworkSettings.xml: division B has no prize for rank 4",
            "resources/QuenmoorStoreProductsData.json(4): product \"coins_1\" has the store id of \"coins_2\"",
            "resources/Languages/EN_Shop.xml(",
            "town/buildings.tsv(2): town/map.xml has no plot for \"gat\"",
            "town/buildings.tsv(5): buildings/area0/gate-ground.webp has ",
            "town/buildings.tsv(4): buildings/area0/gate-before-back-1 stands in line 3 already",
            "resources/achievementsData.json(8): there is no achievement \"UnlokBooster1\"",
            "resources/achievementsData.json: the achievement \"UnlockBooster1\" is missing",
            "resources/Languages/EN_Common.xml: ",
        ];
        // Where a file grows from time to time, the line isn't written here.
        var unnamed = planted.Where(place => !faults.Exists(f => f.StartsWith(place) || Line().Replace(f, "", 1).StartsWith(place)));
        // A fault counts with its first line number or without it: "town/map.xml(22): id" fits an
        // entry with "(22)" and also one that starts "town/map.xml: id". Both lists are printed,
        // so a reworded message can be found next to the entry it no longer fits.
        Assert.True(!unnamed.Any(), $"not named: {string.Join('\n', unnamed)}\n\nnamed: {string.Join('\n', faults)}");
        Assert.Contains(faults, f => f.StartsWith("story/01-training.md(") && f.Contains("costs 14 stars, and the levels of its area pay 10"));
        // A picture of another kind is one, too.
        Assert.DoesNotContain(faults, f => f.Contains("the look \"c\" of \"cottage\""));
        // Those who ask for a broken file say so as well.
        Assert.Contains(faults, f => f.StartsWith("sounds/sounds.xml(") && f.Contains("boom-1"));
    }

    /// <summary>
    /// Finds a line number in round brackets, such as "(33)". The caller takes out just the first,
    /// so numbers later in a message stay.
    /// </summary>
    [GeneratedRegex(@"\(\d+\)")]
    private static partial Regex Line();
}
