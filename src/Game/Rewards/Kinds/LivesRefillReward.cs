namespace Brisvale.Game;

/// <summary>Fills the lives, whatever the amount.</summary>
public sealed class LivesRefillReward(int amount) : BaseReward(amount)
{
    public override void ReceiveReward() => Game.RefillHearts();

    public override string GetUIBlueprintName() => "lives_refill";
}
