using Gifts;

namespace Brisvale.Game;

/// <summary>What the boxes on the way through the levels hold.</summary>
public sealed class MapBoxAwardSettings : DataAsset
{
    /// <summary>A small box has one of these.</summary>
    public List<GiftNode> RandomReward = [];

    /// <summary>A big one has all of these.</summary>
    public List<GiftNode> BigBoxReward = [];
}
