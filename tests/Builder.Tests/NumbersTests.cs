/*
 * Checks from two sides that wrong numbers in the content are caught. The first test plants a list
 * of mistakes in a copy of the game's content and wants each one named in its file with the
 * expected words. The second replaces the numbers of the settings with an impossible one and wants
 * a fault at each place, which shows up a number that has no bounds. Both work in a ContentFolder
 * of their own, filled by CopyTheGames. Settings chooses the files for the second test and Number
 * finds the numbers in them.
 */
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using Xunit;

namespace Brisvale.Builder.Tests;

/// <summary>Numbers that a writer or a designer can mistype, and that players would feel.</summary>
public sealed partial class NumbersTests
{
    /// <summary>File, what stands there, what is planted, and what the check says about it.</summary>
    static readonly (string File, string Old, string New, string Fault)[] Planted =
    [
        ("resources/SettingsBundles/AllGiftsPacks.xml", "valueType=\"Lightning\" value=\"2\"", "valueType=\"Lightning\" value=\"0\"", "value: 0 isn't from 1 to 20"),
        ("resources/SettingsBundles/MapBoxAwardSettings.xml", "valueType=\"Hammer\" value=\"1\"", "valueType=\"Hammer\" value=\"500\"", "value: 500 isn't from 1 to 20"),
        ("resources/SettingsBundles/BoosterSettings.xml", "minMatch3Level=\"12\"", "minMatch3Level=\"900\"", "minMatch3Level: there is no Level 900"),
        ("resources/SettingsBundles/BoosterSettings.xml", "minMatch3Level=\"9\"", "minMatch3Level=\"6\"", "Hammer comes with level 6"),
        ("resources/GeneralSettings.xml", " MapBoxIntervalLevel=\"4\"", " MapBoxIntervalLevel=\"400\"", "MapBoxIntervalLevel: 400 isn't from 1"),
        ("resources/GeneralSettings.xml", "15; 40; 80", "15; 40; 800", "RateUsLevel: there is no Level 800"),
        ("resources/GameSettings.xml", "moves=\"5\" time=\"15\" />", "moves=\"0\" time=\"15\" />", "offer 1 of failDeals"),
        ("resources/GameSettings.xml", "price=\"350\" moves=\"5\"", "price=\"3500\" moves=\"5\"", "price: 3500 isn't from"),
        ("resources/GameSettings.xml", "oneHeartPrice=\"250\"", "oneHeartPrice=\"25\"", "oneHeartPrice: 25 isn't from"),
        ("resources/GameSettings.xml", "price=\"250\" moves=\"5\"", "price=\"250\" moves=\"50\"", "moves: 50 isn't from"),
        ("resources/SettingsBundles/ShopSettings.xml", "value=\"2000\"", "value=\"20000\"", "value: 20000 isn't from"),
        ("resources/GameSettings.xml", "\"change_look\"", "\"chnge_look\"", "there is no UIFUEObject \"chnge_look\""),
        ("resources/SettingsBundles/TrainingSettings.xml", "progress=\"3\" match3Type=\"Training\" match3TypeKey=\"joke\"", "progress=\"5\" match3Type=\"Training\" match3TypeKey=\"joke\"", "progress: there is no Level 5"),
        ("resources/RobotLevelScoreSettings.xml", "robotID=\"4\" score=\"4580\"", "robotID=\"400\" score=\"4580\"", "robotID: there is no Robot 400"),
        ("resources/SettingsBundles/SpecialEventsSettings.xml", "<item level=\"2\" cutScene=\"SettingsBundles/ActionsDatacards/autumnMidway\"", "<item level=\"6\" cutScene=\"SettingsBundles/ActionsDatacards/autumnMidway\"", "level after 6 is won"),
        ("resources/SpecialOffers.json", "\"BoosterTwoBombs\", \"amount\": 3", "\"BoosterTwoBombs\", \"amount\": 0", "gives twobombs with the amount 0"),
        ("resources/SpecialOffers.json", "\"regmin\": 0, \"regmax\": 36500", "\"regmin\": 36500, \"regmax\": 0", "segment \"never_paid\" has a regmin above its regmax"),
        ("resources/GeneralSettings.xml", "BigBoxMapBoxIntervalLevel=\"12\"", "BigBoxMapBoxIntervalLevel=\"13\"", "BigBoxMapBoxIntervalLevel has to be a multiple"),
        ("resources/leveldesign/Match3Levels.xml", "file=\"st013\" steps=\"28\"", "file=\"st013\" steps=\"2800\"", "st013.xml: steps: 2800 isn't from"),
        ("resources/leveldesign/Match3Levels.xml", "file=\"st040\" steps=\"18\"", "file=\"st040\" steps=\"8\"", "st040 is played with 8, and levels.md has measured it with 18"),
        ("resources/leveldesign/Match3Levels.xml", "file=\"st007\" steps=\"0\" time=\"130\"", "file=\"st007\" steps=\"0\" time=\"30\"", "st007 is played with 30 s"),
        ("resources/leveldesign/mainlevels/st020.xml", "CollectChipCount2=\"60\"", "CollectChipCount2=\"6000\"", "count: 6000 isn't from"),
        ("resources/leveldesign/mainlevels/st020.xml", "grs=\"1\"", "grs=\"9\"", "grass: 9 isn't from"),
        ("resources/Match3/LawnmowerResources.xml", "; board/Lawnmower-5-left", "", "sprites: has 5 entries, and needs 6"),
        ("resources/Match3/SimpleChipResources.xml", "; board/SimpleChipOrange", "", "sprites: has 5 entries, and needs 6"),
        ("resources/GameSettings.xml", "rewardDays=\"7; 3\"", "rewardDays=\"3; 7\"", "rewardDays: these have to fall"),
        ("resources/GameSettings.xml", "<item timeLeft=\"0\" priceValue=\"10\" />", "", "speedUpPrices needs a last step"),
        ("resources/SettingsBundles/ShopSettings.xml", "currencyType=\"Coins\" value=\"1000\"", "currencyType=\"Coins\" value=\"0\"", "there is no price for \"piano\""),
        ("town/map.xml", "leastZoom=\"0.6\"", "leastZoom=\"6\"", "leastZoom: 6 isn't from"),
        ("town/buildings.tsv", "gate-ground\tgate\tbuilt\tground\t362\t172\t1\t", "gate-ground\tgate\tbuilt\tground\t362\t172\t0\t", "\"density\": 0 isn't from"),
        ("town/map.xml", "camera=\"-13.45 16.85\"", "camera=\"-1345 16.85\"", "\"camera\": -1345 isn't from"),
        ("town/buildings.tsv", "gate\tbefore\tback\t120\t162", "gate\tbefore\tbak\t120\t162", "there is no layer \"bak\""),
        ("resources/SettingsBundles/AdvertisementSettings.xml", "<item playtype=\"OnTryAgainLevel\" />", "", "the entry OnTryAgainLevel has to stand here"),
        ("cast/figures.md", "| 130 | 80 | 1 | PolarBears |", "| 130 | 80 | 10 | PolarBears |", "\"Size\": 10 isn't from"),
        ("story/01-training.md", "fountain, board | 30 |", "fountain, board | 3000000 |", "\"Duration\" needs a whole number from 0 to"),
        ("clips/BlockCrush.xml", "length=\"0.18\"", "length=\"180\"", "length: 180 isn't from"),
        ("clips/BoxCrush.xml", "SpriteView.color.a", "SpriteView.colr.a", "no object with this clip has"),
        ("machines/DailyGift.xml", "puppet=\"GiftOpen\"", "puppet=\"GiftOpn\"", "no object with this machine has the motion of its state \"GiftOpen\""),
        ("pictures/sprites.xml", "name=\"icons\" unit=\"200\"", "name=\"icons\" unit=\"0\"", "\"unit\": 0 isn't from"),
    ];

    /// <summary>
    /// The plantings cover more than ranges: a list in the wrong order (rewardDays "3; 7" has to
    /// fall), a list that is too short (five sprites where six are needed), a missing entry, and
    /// names that lead nowhere.
    /// </summary>
    [Fact]
    public void What_the_game_cant_cope_with_is_named()
    {
        // The changes go into this folder and not into the game's content. It is given back when
        // the test ends.
        using var content = new ContentFolder();
        content.CopyTheGames();
        // The mistakes are planted into one copy, one after another, so an entry meets a file as
        // the entries before it have left it. Its old text has to be found there still, which
        // matters for files with several entries, such as GameSettings.xml.
        foreach (var (file, old, now, _) in Planted) content.Replace(file, old, now);

        // One check for the whole list, so a mistake must not keep the others from being named.
        var faults = content.Check();
        // File and words have to meet in the same fault. The same words about another file don't
        // count, for several plantings expect much the same "isn't from".
        var unnamed = Planted.Where(x => !faults.Exists(fault => fault.StartsWith(x.File) && fault.Contains(x.Fault)));
        // The message lists the plantings that were missed and also what was named, so a fault
        // that was merely reworded can be told from one that is gone.
        Assert.True(!unnamed.Any(), $"not named: {string.Join('\n', unnamed)}\n\nnamed: {string.Join('\n', faults)}");
        // Bad values have to end as named faults. A report that something broke off fails the test
        // even if each planting was found.
        Assert.DoesNotContain(faults, static fault => fault.Contains("broke off"));
    }

    /// <summary>So whoever adds a number to the settings says which values it takes.</summary>
    [Fact]
    public void Every_number_of_the_settings_has_bounds_or_is_the_number_of_something()
    {
        using var content = new ContentFolder();
        content.CopyTheGames();
        // Collects the places where a number was replaced, in the form in which a fault begins:
        // file, line in brackets, attribute and a colon.
        var planted = new List<string>();
        // The paths are relative to the content folder, as in the faults. Settings names
        // SettingsBundles separately because GetFiles doesn't go down into subfolders.
        foreach (var file in Settings(content.Content))
        {
            var path = Path.Combine(content.Content, file);
            var lines = File.ReadAllLines(path);
            // Goes line by line because the place needs the line's number. Lines are neither added
            // nor removed, so the numbers still hold in the changed file.
            for (var i = 0; i < lines.Length; i++)
            {
                // The pattern takes a number or a whole list as one value, so " RateUsLevel=\"15;
                // 40; 80\"" becomes a single -987. It includes the space before the name, which
                // the replacement has to put back.
                lines[i] = Number().Replace(lines[i], number =>
                {
                    // A side effect of the replacement: the index counts from 0 and the faults
                    // count lines from 1, so moves="5" in the third line is noted as "(3):
                    // moves:".
                    planted.Add($"{file}({i + 1}): {number.Groups[1].Value}:");
                    return $" {number.Groups[1].Value}=\"-987\"";
                });
            }
            File.WriteAllLines(path, lines);
        }

        // Has to follow the writing of the last file, so that the build takes in the planted
        // numbers. The faults it returns aren't looked at, as the rule below is asked directly.
        content.Build();
        using var app = App.Headless();
        // Made into a list while the app is running, and because it is searched once for each
        // planted place.
        var named = new TemplatesRule().Check().Select(x => x.ToString()).ToList();
        // Without this the test would pass for nothing if the pattern or the choice of files
        // stopped finding numbers.
        Assert.NotEmpty(planted);
        // The colon at the end of a place keeps a fault of priceValue from counting for price.
        // Case is ignored, so the name in a fault may be written differently from the attribute.
        var free = planted.Where(place => !named.Exists(x => x.StartsWith(place, StringComparison.OrdinalIgnoreCase)));
        // An attribute that stands several times in one line gives the same place each time, so it
        // is listed once.
        Assert.True(!free.Any(), string.Join('\n', free.Distinct()));
    }

    /// <summary>Without those that players don't feel, and the lessons, whose numbers are tried out on their boards.</summary>
    static IEnumerable<string> Settings(string content) => new[] { "resources", "resources/SettingsBundles" }
        .SelectMany(folder => Directory.GetFiles(Path.Combine(content, folder), "*.xml")).Select(file => Path.GetRelativePath(content, file))
        .Where(file => Path.GetFileNameWithoutExtension(file) is not ("AnalyticsSettings" or "ScreenshotBotSettings" or "FUESettings" or "FUEDemos"));

    /// <summary>The build's number is a text.</summary>
    [GeneratedRegex(@" (?!androidVersionCode)(\w+)=""-?[\d.]+(?:; ?-?[\d.]+)*""")]
    private static partial Regex Number();
}
