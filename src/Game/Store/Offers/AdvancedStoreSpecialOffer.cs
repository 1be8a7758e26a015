/*
 * Narrows the availability of a store offer to players for whom at least one of its segments is
 * active at the time of asking.
 */
using System.Linq;

namespace Brisvale.Game;

/// <summary>An offer for the players of certain segments.</summary>
public sealed class AdvancedStoreSpecialOffer(JsonTree json, Func<string, OfferSegment?> find) : StoreSpecialOffer(json)
{
    /// <summary>
    /// Names that find doesn't know are dropped; if none remain, the offer is not available
    /// anywhere.
    /// </summary>
    readonly List<OfferSegment> segments = [.. json["segments"]!.Items.Select(x => find(x.Text)).OfType<OfferSegment>()];

    public override bool IsAvailableOnLocation(SpecialOfferLocation location) =>
        base.IsAvailableOnLocation(location) && segments.Exists(static x => x.IsActive());
}
