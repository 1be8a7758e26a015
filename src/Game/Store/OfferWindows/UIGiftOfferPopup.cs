namespace Brisvale.Game;

/// <summary>An offer that costs nothing: no price and no time, only the rewards and a button.</summary>
public sealed class UIGiftOfferPopup : UIRewardsOfferPopup;
