namespace Brisvale.Game;

/// <summary>An offer whose coins stand apart, in large figures.</summary>
public sealed class UICoinsPackSpecialOffer : UISpecialOfferPopup
{
    // Set by the template.
    public Label _coinsTextElement;

    protected override void UpdateElements()
    {
        base.UpdateElements();
        var coins = _specialOffer.RewardsList.GetCoinsReward()?.GetAmount() ?? 0;
        _coinsTextElement.Host.SetActive(coins > 0);
        _coinsTextElement.Text = TextUtils.WithThousands(coins);
    }
}
