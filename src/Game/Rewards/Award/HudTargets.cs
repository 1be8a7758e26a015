using Gifts;

namespace Brisvale.Game;

/// <summary>Where on the town's HUD a reward belongs; none while there is no HUD.</summary>
public static class HudTargets
{
    static UIGameWindow? Hud => UIGameWindow.Current;

    // PENDING(rewards): the HUD's own hearts element and bag button
    static SceneObject? Lives => Hud?.Host.Find<UIPurse>(inactive: true)?.heartsCountTextElement.Host;

    static SceneObject? Bag => Hud?.CurrentLevelTextElement.Host;

    public static SceneObject? Of(BaseReward reward) => reward switch
    {
        CoinsReward => Of(SoftCurrencyType.Coins),
        UnlimitedLivesReward or LivesRefillReward or OneLiveRefillReward => Lives,
        _ => Bag,
    };

    public static SceneObject? Of(GiftNode gift) => gift is ICurrencyGift currency ? Of(currency.ValueType) : Lives;

    public static SceneObject? Of(SoftCurrencyType type) => Hud?.Host.Find<UICurrencyController>(inactive: true)?.GetCurrencyItem(type).GetIcon().Host;
}
