using System.Linq;

namespace Brisvale.Game;

/// <summary>Several small packs in one window. Each is bought by itself, and once.</summary>
public sealed class CombinedSpecialOffer : SpecialOffer
{
    public CombinedSpecialOffer(JsonTree json) : base(json) =>
        miniPacks =
        [
            .. (json["group"]?.Items ?? [])
                .Where(static x => CurrencyTypeExtensions.GetCurrencyType(x.Required("type")) == CurrencyType.RealMoney)
                .Select(x => new StoreSpecialOfferMiniPack(x, OfferVersion)),
        ];

    /// <summary>Only packs for real money count.</summary>
    public List<StoreSpecialOfferMiniPack> miniPacks { get; }

    public override string GetPercentText() => "!!!";

    public override void Use() { }

    public override bool IsAvailableOnLocation(SpecialOfferLocation location) =>
        base.IsAvailableOnLocation(location) && miniPacks.TrueForAll(static x => x.IsInitialized()) && miniPacks.Exists(static x => !x.IsSoldOut());
}
