/*
 * Shows a small pack and sells it. SetMiniPack must come first, since it stores the pack and the
 * look that UpdateElements reads, and it fills in what stays the same: icon and rewards.
 * UpdateElements then sets what depends on the pack being sold out, and can be called again after
 * each purchase.
 */
namespace Brisvale.Game;

/// <summary>One pack of a group offer, with a button of its own.</summary>
public sealed class UISpecialOfferElement : Behaviour
{
    // Set by the template.
    public Button button;
    public Label _buttonTextElement;
    public Label _coinsTextElement;
    public Picture icon;
    public Transform _layourGroup;
    public UIOfferDiscount discount;

    StoreSpecialOfferMiniPack _miniPack = null!;
    SpecialOfferSO _specialOfferSO = null!;

    public void SetMiniPack(StoreSpecialOfferMiniPack miniPack, SpecialOfferSO specialOfferSO)
    {
        (_miniPack, _specialOfferSO) = (miniPack, specialOfferSO);
        icon.Show(StorePictures.Of(miniPack.Keys.ProductKey));
        // With three rewards besides coins, a plus stands before the second and the third.
        specialOfferSO.FillRow(_layourGroup, miniPack.RewardsList, firstPlus: 1);
    }

    public void UpdateElements()
    {
        var soldOut = _miniPack.IsSoldOut();
        button.Interactable = !soldOut;
        _buttonTextElement.Text = soldOut
            ? _specialOfferSO.GetLocalizedSoldOutButtonText()
            : _specialOfferSO.GetLocalizedButtonText(_miniPack.GetLocalizedNewPriceText());
        _coinsTextElement.Text = TextUtils.WithThousands(_miniPack.RewardsList.GetCoinsReward()?.GetAmount() ?? 0);
        // A percent of 0 hides both the percent and the old price of a sold-out pack.
        discount.Show(soldOut ? 0 : _miniPack.Percent, _miniPack.GetPercentText(), _miniPack.GetLocalizedOldPriceText(), _specialOfferSO);
    }

    public void OnBuyButtonClick()
    {
        if (!_miniPack.IsSoldOut()) _miniPack.Use();
    }
}
