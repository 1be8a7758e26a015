using System.Linq;

namespace Brisvale.Game;

/// <summary>Holds the offers of a run, in the order of their list, and finds the ones for each place.</summary>
public sealed partial class SpecialOffersController
{
    readonly OrderedDictionary<string, SpecialOffer> _specialOffers = [];
    readonly Dictionary<string, OfferSegment> _segments = [];

    /// <summary>One was sold or is over, so that prices and "Best value" may be others.</summary>
    public event Action? Changed;

    public IEnumerable<SpecialOffer> All => _specialOffers.Values;

    /// <summary>From the server; without one, from the game's own list.</summary>
    public void Load()
    {
        if (GameServer.HasAddress) Server.Instance.GetSpecialOffers(OnGotSpecialOffers);
        else OnGotSpecialOffers(true, ResourceManager.GetSpecialOffersData()?.Text ?? "");
    }

    /// <summary>The store opens in any case.</summary>
    public void OnGotSpecialOffers(bool success, string resp)
    {
        try
        {
            if (success) AddOffersByJson(resp);
        }
        catch (FormatException e)
        {
            Log.Warning($"the list of offers, {e.Message}; the rest of it is left out");
        }

        IapController.Instance.InitializePaymentSystem();
    }

    /// <summary>In place of those that it had.</summary>
    /// <exception cref="FormatException">A record can't be read. Those before it stay.</exception>
    public void AddOffersByJson(string jsonString)
    {
        _specialOffers.Clear();
        _segments.Clear();
        if (JsonTree.Parse(jsonString)?["data"] is not { IsObject: true } data) throw new FormatException("\"data\" can't be read");
        Read(data["segments"], "segment", record => OfferSegment.CreateSegmentByJSON(record) is var x && _segments.TryAdd(x.Id, x));
        Read(data["list"], "offer", record => SpecialOffer.CreateSpecialOfferByJSON(record, GetSegmentById) is var x && _specialOffers.TryAdd(x.Id, x));
    }

    public bool HasByKey(string key) => _specialOffers.ContainsKey(key);

    public SpecialOffer GetByKey(string key) => _specialOffers[key];

    public OfferSegment? GetSegmentById(string id) => _segments.GetValueOrDefault(id);

    public SpecialOffer[] GetOffersWithHighestPriority(SpecialOfferLocation location) =>
        [.. AvailableOn(location).GroupBy(static x => x.Priority).MaxBy(static x => x.Key)?.AsEnumerable() ?? []];

    /// <summary>One of them by chance. One of lower priority never steps in for those that the predicate refuses.</summary>
    public SpecialOffer? GetOfferWithHighestPriority(SpecialOfferLocation location, Predicate<SpecialOffer>? predicate = null) =>
        Array.FindAll(GetOffersWithHighestPriority(location), predicate ?? (static _ => true)) switch
        {
            [] => null,
            [var only] => only,
            var several => several[Rand.Int(0, several.Length)],
        };

    /// <summary>The offer that every shop sells in place of this product: one of the bank, or the sale of a pack.</summary>
    public StoreSpecialOffer? GetBankSpecialOffer(string productKey) =>
        AvailableOn(SpecialOfferLocation.Bank).Concat(AvailableOn(SpecialOfferLocation.Discount))
            .OfType<StoreSpecialOffer>().FirstOrDefault(x => x.Keys.PreviousProductKey == productKey);

    public StoreSpecialOffer? GetMapSceneDiscountSpecialOffer() => GetOfferWithHighestPriority(SpecialOfferLocation.Discount) as StoreSpecialOffer;

    public IEnumerable<ISpecialOfferProduct> GetSpecialOffersProducts() => All.SelectMany(ProductsOf);

    /// <summary>Whether they are available or not.</summary>
    public IEnumerable<ISpecialOfferProduct> GetProductsByLocation(SpecialOfferLocation location) =>
        All.Where(x => x.LocationFlags == location).SelectMany(ProductsOf);

    // PERF: runs every second, so it goes through the offers without an enumerator.
    public void UpdateTimedOffers()
    {
        for (var i = 0; i < _specialOffers.Count; i++)
            if (_specialOffers.GetAt(i).Value is var offer && offer.CheckExpiredNow())
                OnTimedOfferExpired(offer);
    }

    public void TellOfChange()
    {
        ShowSpecialOfferNotificationOnLocation();
        Changed.Tell();
    }

    static void Read(JsonTree? records, string kind, Func<JsonTree, bool> add)
    {
        foreach (var (index, record) in (records?.Items ?? []).Index())
        {
            try
            {
                if (!add(record)) throw new FormatException("another one has this id");
            }
            catch (FormatException e)
            {
                throw new FormatException($"{kind} {index + 1} \"{record["id"]?.Text}\": {e.Message}", e);
            }
        }
    }

    static IEnumerable<ISpecialOfferProduct> ProductsOf(SpecialOffer offer) => offer switch
    {
        StoreSpecialOffer product => [product],
        CombinedSpecialOffer group => group.miniPacks,
        _ => [],
    };

    IEnumerable<SpecialOffer> AvailableOn(SpecialOfferLocation location) => All.Where(x => x.IsAvailableOnLocation(location));

    void OnTimedOfferExpired(SpecialOffer offer)
    {
        Log.Info("OFFER EXPIRED " + offer.Id);
        TellOfChange();
        MakeRoom(offer);
    }
}
