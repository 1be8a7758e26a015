/*
 * Plants faults in a copy of the game's content and expects BoostersRule to name them. Each row of
 * the table is a text to be replaced and the message that this must lead to, so a new case needs a
 * row and no code. All rows are planted together and checked in a single run, which means that
 * they must not hide one another or cause further faults.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Builder.Tests;

public sealed class BoostersRuleTests
{
    /// <summary>
    /// The paths serve twice: they say which file is changed, and a fault has to begin with the
    /// same path.
    /// </summary>
    const string Offers = "resources/SettingsBundles/LevelBoostersSettingsPack.xml";
    const string Cards = "templates/ui/level-windows/start.xml";
    const string Prices = "resources/SettingsBundles/BoosterSettings.xml", Streak = "resources/SettingsBundles/WinningStreakAwardSettings.xml";

    /// <summary>File, what stands there, what is planted, and what the check says about it.</summary>
    static readonly (string File, string Old, string New, string Fault)[] Planted =
    [
        (Prices, "type=\"TwoBombs\" blueprintReference=\"TwoBombs\" minMatch3Level=\"9\" autoReward=\"true\"", "type=\"Bomb\" minMatch3Level=\"9\"", "booster TwoBombs isn't listed"),
        (Prices, "minMatch3Level=\"12\" autoReward=\"true\"", "minMatch3Level=\"12\"", "booster Lightning comes with no level"),
        (Prices, "blueprintReference=\"Hammer\"", "blueprintReference=\"Hamer\"", "booster Hammer has no template"),
        (Prices, " price=\"450; 360; 270\"", "", "booster DynamiteAndLightning has no price"),
        ("resources/Languages/EN_Match3.xml", "\"GiftText.Lightning\"", "\"GiftText.Lightnin\"", "has no text \"GiftText.Lightning\""),
        (Prices, "price=\"250; 200; 150\" discount=\"0; 20; 40\"", "price=\"250; 200; 150\" discount=\"0; 20\"", "booster Hammer has 3 prices, and 2 discounts"),
        (Cards, "boosterType=\"Lightning\"", "boosterType=\"Hammer\"", "booster Lightning has no card"),
        (Cards, "sprite=\"icons/booster-DynamiteAndLightning\"", "sprite=\"icons/booster-Lightning\"", "booster DynamiteAndLightning has another picture"),
        (Cards, "name=\"rainbow\"", "name=\"again\"><UIBoosterElement boosterType=\"TwoBombs\" /></Use><Use template=\"LevelBooster\" name=\"rainbow\"", "booster TwoBombs has more than one card"),
        ("templates/ui/rewards/bag.xml", "boosterType=\"TwoBombs\"", "boosterType=\"Bomb\"", "booster TwoBombs has no place in the bag"),
        ("templates/ui/rewards/views.xml", "RewardBlueprints/effecthammer", "RewardBlueprints/effecthamer", "has no template \"RewardBlueprints/effecthammer\""),
        ("templates/FUEBlueprints/unlock_booster_twobombs.xml", "boosterType=\"TwoBombs\"", "boosterType=\"Lightning\"", "booster TwoBombs has no lesson"),
        (Offers, "level=\"20\" byDefault=\"true\"", "level=\"20\" boosterType=\"Bomb\"", "level 20 offers Bomb"),
        (Offers, "level=\"10\" boosterType=\"TwoBombs\"", "level=\"10\" boosterType=\"Lightning\"", "level 10 offers Lightning"),
        (Streak, "valueType=\"Bomb\"", "valueType=\"TwoBombs\"", "2 wins in a row give nothing with the booster TwoBombs"),
        (Streak, "<MoveCountGiftNode value=\"2\" />", "<CurrencyGiftNode value=\"2\" />", "3 wins in a row give nothing with a CurrencyGiftNode"),
    ];

    [Fact]
    public void What_a_booster_lacks_and_a_gift_of_nothing_are_named()
    {
        using var content = new ContentFolder();
        content.CopyTheGames();
        // Rows for the same file are applied one after the other, so the old text of a row must
        // still be there after the rows above it. What is put in must remain well-formed: the
        // second card for TwoBombs, for instance, closes its own element and opens the replaced
        // one again, for which the rest of the old markup then fits.
        foreach (var (file, old, now, _) in Planted) content.Replace(file, old, now);
        content.Build();
        using var app = App.Headless();

        var faults = new BoostersRule().Check().Select(x => x.ToString()).ToList();

        // File and message must meet in the same fault; a right message about another file doesn't
        // count.
        Assert.All(Planted, x => Assert.Contains(faults, fault => fault.StartsWith(x.File) && fault.Contains(x.Fault)));
        // Equal counts show that the rule reports nothing beyond what was planted. Content of the
        // game that breaks the rule by itself would fail here, too.
        Assert.Equal(Planted.Length, faults.Count);
    }
}
