/*
 * Checks a currency bar made from a small template: which items it has, how its numbers follow the
 * player's amounts, and what it does while hidden. TestPlayer supplies the game and the progress
 * behind it. The steps build on each other, so the coins go from 300 to 305, 105 and 110 within
 * the one test.
 */
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class CurrencyBarTests : IDisposable
{
    readonly TestPlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void The_bar_has_a_counter_for_each_currency_and_follows_it()
    {
        // The item for coins is ready made, while the one for stars has to come from the inactive
        // template item.
        Templates.Add("""
            <Ui name="Bar">
              <UICurrencyController templateItem="#item" preGeneratedItems="#coins" />
              <Ui name="item" active="false"><UICurrencyItem text="#text" currencyImage="#icon" /><Ui name="text"><Label /></Ui><Ui name="icon"><Picture /></Ui></Ui>
              <Ui name="coins"><UICurrencyItem type="Coins" text="#text" currencyImage="#icon" /><Ui name="text"><Label /></Ui><Ui name="icon"><Picture /></Ui></Ui>
            </Ui>
            """);
        var bar = Templates.Make("Bar").Get<UICurrencyController>()!;
        bar.GenerateCurrency();
        Assert.Equal([SoftCurrencyType.Stars, SoftCurrencyType.Coins], bar.items.Keys);
        Assert.Equal("coins", bar.items[SoftCurrencyType.Coins].Name);
        Assert.Equal(ResourceManager.GetCurrencySettings().Find(SoftCurrencyType.Stars).sprite, bar.items[SoftCurrencyType.Stars].GetIcon().Sprite);
        bar.ShowAmounts();
        var coins = bar.items[SoftCurrencyType.Coins].text;
        player.Game.AddCoins(5, ignoreSave: true);
        Assert.Equal("300", coins.Text);
        App.Current.Step(0.3f);
        // A gain is counted up over several frames: after 0.3 s the text is on its way from 300 to
        // 305. Spending 200 then shows 105 at once.
        Assert.InRange(int.Parse(coins.Text), 302, 304);
        Assert.True(player.Game.TrySpendCoins(200));
        Assert.Equal("105", coins.Text);

        // Nobody sees what comes to a bar that is hidden, so it isn't counted up later.
        bar.Host.SetActive(false);
        player.Game.AddCoins(5, ignoreSave: true);
        bar.Host.SetActive(true);
        bar.ShowAmounts();
        Assert.Equal("110", coins.Text);
        player.Progress.SetHiddenCurrency(0, SoftCurrencyType.Hallowen);
        // GenerateCurrency made items for Stars and Coins alone, so the bar has to add this one by
        // itself.
        player.Game.AddCurrency(3, SoftCurrencyType.Hallowen);
        Assert.Equal("3", bar.items[SoftCurrencyType.Hallowen].text.Text);

        // Another town comes, which has never had any.
        player.Progress.Currency.Remove(SoftCurrencyType.Hallowen);
        bar.ShowAmounts();
        Assert.Equal("0", bar.items[SoftCurrencyType.Hallowen].text.Text);
    }
}
