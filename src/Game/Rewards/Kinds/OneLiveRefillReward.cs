namespace Brisvale.Game;

/// <summary>Single lives, which wait in the inbox until the player needs them.</summary>
public sealed class OneLiveRefillReward(int amount) : BaseReward(amount)
{
    public override void ReceiveReward() => UtilityTools.AddLives(GetAmount());

    public override string GetUIBlueprintName() => "oneliverefill";

    public override string GetUIBlueprintNameLightEffect() => "effectliverefill";
}
