namespace Brisvale.Game;

/// <summary>The picture of a reward in an offer.</summary>
public class UISpecialOfferReward : Behaviour
{
    // Set by the template.
    public Label _rewardTextElement;

    public virtual void SetAmount(int amount) => _rewardTextElement.Text = TextUtils.Times(amount);
}

/// <summary>Its amount is a time.</summary>
public sealed class UISpecialOfferLivesReward : UISpecialOfferReward
{
    public override void SetAmount(int amount) => _rewardTextElement.Text = UnlimitedLivesReward.GetLeftTime(amount);
}
