/*
 * Grants by ID alone: the amount handed to the base changes neither the grant nor the text, which
 * names the part instead of a count.
 */
namespace Brisvale.Game;

/// <summary>One part of the thing that an area mends.</summary>
public sealed class DebrisReward(int debrisID, int amount) : BaseReward(amount)
{
    public int DebrisID = debrisID;

    public override void ReceiveReward() => Game.GetProgress().AddDebris(DebrisID);

    public override string GetUIText() => AreaThing.Part(DebrisID);

    public override string GetUIBlueprintName() => "debris";

    public override string GetUIBlueprintNameLightEffect() => "effectdebris";
}
