using Gifts;

namespace Brisvale.Game;

/// <summary>Where on the town's HUD a reward belongs; none while there is no HUD.</summary>
public static class HudTargets
{
    public static SceneObject? Lives => Hud?.purse.heartsCountTextElement.Host;

    /// <summary>The button of the letterbox.</summary>
    public static SceneObject? Letters => Hud?.notificationsPanel.heartsNotificationElement.Host;

    static UIGameWindow? Hud => UIGameWindow.Current;

    /// <summary>Until the bag is unlocked, the button that leads to the levels.</summary>
    static SceneObject? Bag => Hud is not { } hud ? null : hud.bagButtonItem.Active ? hud.bagButtonItem : hud.Play.Host;

    public static SceneObject? Of(BaseReward reward) => reward switch
    {
        CoinsReward => Of(SoftCurrencyType.Coins),
        UnlimitedLivesReward or LivesRefillReward => Lives,
        OneLiveRefillReward => Letters,
        _ => Bag,
    };

    public static SceneObject? Of(GiftNode gift) => Of(gift, Hud?.purse);

    /// <param name="gift">What has come.</param>
    /// <param name="purse">That of a window which covers the HUD's own.</param>
    public static SceneObject? Of(GiftNode gift, UIPurse? purse) => gift switch
    {
        IBoosterGift => Bag,
        ICurrencyGift currency => purse?.currencyController.GetCurrencyItem(currency.ValueType).GetIcon().Host,
        _ => purse?.heartsCountTextElement.Host,
    };

    public static SceneObject? Of(SoftCurrencyType type) => Hud?.currencyController.GetCurrencyItem(type).GetIcon().Host;
}
