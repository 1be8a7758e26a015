namespace Brisvale.Game;

/// <summary>The window of an offer with one list of rewards and one button.</summary>
public abstract class UIRewardsOfferPopup : UIBaseSpecialOfferPopup
{
    // Set by the template.
    public Label _buttonTextElement;

    /// <summary>Places for all rewards; a template has these or the row.</summary>
    public UIElementPlacement? _rewardElementsPlacement;

    /// <summary>A row for all but the coins.</summary>
    public Transform? _rewardsLayourGroup;

    public bool _usePlusBlueprint = true;

    protected override void CreateRewards()
    {
        if (_rewardElementsPlacement != null) _specialOfferSO.FillPlaces(_rewardElementsPlacement, _specialOffer.RewardsList);
        if (_rewardsLayourGroup != null) _specialOfferSO.FillRow(_rewardsLayourGroup, _specialOffer.RewardsList, _usePlusBlueprint ? 0 : int.MaxValue);
    }

    protected override void UpdateElements()
    {
        base.UpdateElements();
        _buttonTextElement.Text = _specialOfferSO.GetLocalizedButtonText(_specialOffer.GetLocalizedNewPriceText());
    }
}
