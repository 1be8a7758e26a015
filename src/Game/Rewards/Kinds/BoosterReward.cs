namespace Brisvale.Game;

public sealed class BoosterReward(BoosterType boosterType, int amount) : BaseReward(amount)
{
    /// <summary>With more at once, no level would be a puzzle for a long time.</summary>
    public const int Least = 1, Most = 20;

    readonly BoosterType _boosterType = boosterType;

    public BoosterType GetBoosterType() => _boosterType;

    public override void ReceiveReward() => Game.AddBooster(_boosterType, GetAmount());

    public override string GetUIBlueprintName() => _boosterType.ToString().ToLowerInvariant();

    public override string GetUIBlueprintNameSpecialOffers() => "booster_" + GetUIBlueprintName();

    public override string GetUIBlueprintNameLightEffect() => "effect" + GetUIBlueprintName();
}
