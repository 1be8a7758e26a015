namespace Brisvale.Game;

/// <summary>Moves for the level after a row of wins. Granted anywhere else, they become coins.</summary>
public sealed class MoveCountReward(int amount) : BaseReward(amount)
{
    public override void ReceiveReward() => Game.AddRewardCoins(GetAmount());

    public override string GetUIBlueprintName() => "movecount";

    public override string GetUIBlueprintNameLightEffect() => "effectmovecount";
}
