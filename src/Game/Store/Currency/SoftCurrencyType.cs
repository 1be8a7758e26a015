/*
 * Numbers the currencies; their names also end text keys, as in
 * "ReceiveCurrencyPopup.Receive.Coins", so renaming one changes its key.
 */
namespace Brisvale.Game;

public enum SoftCurrencyType
{
    Stars = 0,
    Coins = 1,
    Materials = 2,
    Food = 3,
    Hallowen = 1000,
    NewYear2017 = 1001,
}
