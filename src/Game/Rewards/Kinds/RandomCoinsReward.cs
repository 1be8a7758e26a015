/*
 * Draws a new sum at each grant, so ReadAdditionalParamsFromXml has to run first; until then both
 * bounds are 0.
 */
using System.Xml;

namespace Brisvale.Game;

/// <summary>Coins between two bounds, both included. No window shows it.</summary>
public sealed class RandomCoinsReward(int amount) : BaseReward(amount)
{
    int _minCoins;
    int _maxCoins;

    public override void ReceiveReward() => Game.AddRewardCoins(Rand.Int(_minCoins, _maxCoins + 1));

    public override string? GetUIBlueprintName() => null;

    public override bool ReadAdditionalParamsFromXml(XmlReader reader)
    {
        // Convert.ToInt32 turns a missing attribute into 0, but throws on text that isn't a
        // number.
        _minCoins = Convert.ToInt32(reader.GetAttribute("mincoins"));
        _maxCoins = Convert.ToInt32(reader.GetAttribute("maxcoins"));
        return base.ReadAdditionalParamsFromXml(reader);
    }
}
