/*
 * Checks the shipped settings for completeness and the lookup rules of settings built by hand. A
 * headless app is created for each test before its body runs, as the resource manager and the log
 * are reached through static members. The log's error count is a running total, so tests compare
 * it with the value they read at their start.
 */
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>The settings as the content has them.</summary>
public sealed class SettingsTests : IDisposable
{
    readonly App app = App.Headless();

    public void Dispose() => app.Dispose();

    [Fact]
    public void The_settings_are_whole()
    {
        var errors = Log.Errors;
        var general = ResourceManager.GetGeneralSettings();
        Assert.Equal(16, general.passPhrase.Length);
        Assert.Equal(16, general.initVector.Length);
        Assert.Equal(128, general.signingKey.Length);
        Assert.Equal(["", "", "", "", "", ""], general.serverBaseUrls);
        Assert.Equal(["", "", "", "", "", ""], general.abBaseUrls);
        // The highest playable level lies one above `MaxLevelLimit`, and the single entry of
        // `AbLevels` has to agree with it.
        Assert.Equal(general.MaxLevelLimit + 1, ResourceManager.GetGameSettings().GetMaxMatch3Level(Match3Type.Default, ""));
        Assert.Equal([general.MaxLevelLimit + 1], general.AbLevels);
        Assert.True(ResourceManager.GetCurrencySettings().HasItem(SoftCurrencyType.Coins));
        Assert.Equal(errors, Log.Errors);
    }

    [Fact]
    public void Debug_mode_is_for_developers_until_the_server_turns_it_on()
    {
        var settings = new GeneralSettings { environment = GeneralSettings.Environment.Production, _debugMode = true };
        // In production the local flag alone does nothing and the server's flag decides. In the
        // office environment the local flag is enough.
        Assert.False(settings.DebugMode);
        settings.serverDebugMode = true;
        Assert.True(settings.DebugMode);
        Assert.True(new GeneralSettings { environment = GeneralSettings.Environment.Office, _debugMode = true }.DebugMode);
    }

    [Theory]
    [InlineData(4000, 30)]
    [InlineData(3600, 30)]
    [InlineData(599, 5)]
    [InlineData(-1, 0)]
    public void The_price_of_a_quest_follows_the_time_left(int timeLeft, int price)
    {
        // The row with the highest `timeLeft` not above the time asked for gives the price. 3600
        // still meets the first row and costs 30; 599 misses 600 and falls to the last row, whose
        // `timeLeft` is 0, for 5; -1 meets none and costs 0.
        var settings = new GameSettings
        {
            speedUpPrices = [new() { timeLeft = 3600, priceValue = 30 }, new() { timeLeft = 600, priceValue = 10 }, new() { priceValue = 5 }],
        };
        Assert.Equal(price, settings.GetSpeedUpPrice(timeLeft));
    }

    [Fact]
    public void The_booster_catalogue_answers_also_for_what_it_lacks()
    {
        var item = new BoosterItem { type = BoosterType.Hammer, price = [90, 60, 30], minMatch3Level = 6, autoReward = true };
        var settings = new BoostersSettings { boosterItems = [item, new() { type = BoosterType.Bomb, minMatch3Level = 6, autoReward = true }] };
        // The list has three prices, so an index of 5 is past its end and the last price, 30,
        // holds.
        Assert.Equal(30, item.Price(5));
        Assert.Equal(9999, settings.GetBoosterPrice(BoosterType.Warhead));
        Assert.Equal(0, settings.GetBoosterMinMatch3Level(BoosterType.Warhead));
        // Hammer and bomb both unlock at level 6, and the first in the list is reported.
        Assert.True(settings.IsNewBoosterUnlocked(6, out var type));
        Assert.Equal(BoosterType.Hammer, type);
        Assert.False(settings.IsNewBoosterUnlocked(7, out type));
        // The out value is filled even when the answer is false, so callers must look at the
        // result before they use the type.
        Assert.Equal(BoosterType.Lightning, type);
    }

    [Fact]
    public void A_missing_file_is_told_once_for_a_setting_and_every_time_for_the_rest()
    {
        var errors = Log.Errors;
        Assert.Null(ResourceManager.GetFontMaterials("no such font"));
        Assert.Null(ResourceManager.GetFontMaterials("no such font"));
        // Two failed lookups of a font add one error, while the two of a plain resource below add
        // one each: 1 + 2 = 3.
        Assert.Equal(errors + 1, Log.Errors);
        Assert.Null(ResourceManager.GetResource<TextAsset>("no", "such"));
        Assert.Null(ResourceManager.GetResource<TextAsset>("no", "such"));
        Assert.Equal(errors + 3, Log.Errors);
    }
}
