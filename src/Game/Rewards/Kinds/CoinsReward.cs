/*
 * Pays its amount into the game's coins; zero or less is still passed on, but shows as empty text.
 */
namespace Brisvale.Game;

public sealed class CoinsReward(int amount) : BaseReward(amount)
{
    public override void ReceiveReward() => Game.AddRewardCoins(GetAmount());

    public override string GetUIBlueprintName() => "coins";

    public override string GetUIBlueprintNameLightEffect() => "effectcoins";

    public override string GetUIText() => GetAmount() > 0 ? TextUtils.WithThousands(GetAmount()) : "";
}
