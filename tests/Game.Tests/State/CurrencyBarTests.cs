using Xunit;

namespace Brisvale.Game.Tests;

public sealed class CurrencyBarTests : IDisposable
{
    readonly TestPlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void The_bar_has_a_counter_for_each_currency_and_follows_it()
    {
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
        player.Game.AddCoins(5, ignoreSave: true);
        Assert.Equal("305", bar.items[SoftCurrencyType.Coins].text.Text);

        bar.Host.SetActive(false);
        bar.Host.SetActive(true);
        player.Progress.SetHiddenCurrency(0, SoftCurrencyType.Hallowen);
        player.Game.AddCurrency(3, SoftCurrencyType.Hallowen);
        Assert.Equal("3", bar.items[SoftCurrencyType.Hallowen].text.Text);
    }
}
