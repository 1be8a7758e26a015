using System.Linq;

namespace Brisvale.Game;

/// <summary>Rewards at a special price: for some players, at one place, and perhaps only for a while.</summary>
public abstract class SpecialOffer
{
    readonly int MinLevel;
    readonly int DaysWithoutPurchase;

    /// <summary>From 1 on, the offer is only for players who have never paid.</summary>
    readonly int DaysWithoutPurchaseFromLaunch;

    /// <summary>Whole dollars; 0 is no bound.</summary>
    readonly int MinWastedMoney, MaxWastedMoney;

    /// <summary>The key of a product that has to be bought first.</summary>
    readonly string PurchasedOffer;

    /// <summary>An offer marked "yearly" waits for this day, and is new in every year. Any other holds as soon as it is listed.</summary>
    readonly int seasonStart;

    protected SpecialOffer(JsonTree json)
    {
        Id = json.Required("id");
        RewardsList = json.Rewards();
        AssetName = json["asset"]?.Text ?? "";
        LocationFlags = Enum.TryParse<SpecialOfferLocation>(json.Required("location"), ignoreCase: true, out var location)
            ? location
            : throw new FormatException($"there is no location \"{json["location"]!.Text}\"");
        Percent = json.Whole("percent");
        MinLevel = json.Whole("lvl");
        OneTimePurchase = json["purchase"]?.Text == "one-time";
        DaysWithoutPurchase = json.Whole("mdwp");
        DaysWithoutPurchaseFromLaunch = json.Whole("dwpfl");
        OfferVersion = json.Whole("reset");
        (MinWastedMoney, MaxWastedMoney) = (json.Whole("wastedMoney"), json.Whole("wastedMoneyTo"));
        PurchasedOffer = json["purchasedOffer"]?.Text ?? "";
        Priority = json.Whole("priority");
        EndTime = json.Seconds("end");
        if (json["yearly"]?.Bool == true)
        {
            var years = YearsUntilAhead(EndTime);
            (seasonStart, EndTime) = (DateTimeUtils.AddYears(json.Seconds("start"), years), DateTimeUtils.AddYears(EndTime, years));
            OfferVersion += years;
        }

        RecalculateExpired();
    }

    public string Id { get; }

    public RewardsList RewardsList { get; }

    /// <summary>Of its <see cref="SpecialOfferSO"/>.</summary>
    public string AssetName { get; }

    public SpecialOfferLocation LocationFlags { get; }

    /// <summary>Only shown; 0 shows none.</summary>
    public int Percent { get; }

    public bool OneTimePurchase { get; }

    public int Priority { get; }

    /// <summary>A higher one makes it new to those who have seen or bought it.</summary>
    public int OfferVersion { get; }

    /// <summary>0 for one that never ends.</summary>
    public int EndTime { get; }

    /// <summary>As it was when the clock was last asked.</summary>
    public bool Expired { get; private set; }

    public bool IsAvailable => IsAvailableOnLocation(LocationFlags);

    protected static IAPHistory History => IAPHistory.Current;

    /// <param name="json">One record of the list.</param>
    /// <param name="segments">Finds the segments of the same list.</param>
    /// <exception cref="FormatException">The record can't be read.</exception>
    public static SpecialOffer CreateSpecialOfferByJSON(JsonTree json, Func<string, OfferSegment?> segments) =>
        CurrencyTypeExtensions.GetCurrencyType(json.Required("type")) switch
        {
            CurrencyType.Group => new CombinedSpecialOffer(json),
            CurrencyType.GameMoney => new GameSpecialOffer(json),
            _ when json["segments"]?.Items.Any() == true => new AdvancedStoreSpecialOffer(json, segments),
            _ => new StoreSpecialOffer(json),
        };

    public virtual string GetLocalizedOldPriceText() => "";

    public virtual string GetLocalizedNewPriceText() => "";

    public virtual string GetPercentText() => $"{Percent}%";

    /// <summary>Buys it.</summary>
    public abstract void Use();

    public virtual bool IsAvailableOnLocation(SpecialOfferLocation location) =>
        location == LocationFlags && Reported.Level >= MinLevel && CheckWastedMoney() && CheckDays() && CheckPurchasedOffer()
        && !Expired && DateTimeUtils.GetCurrentTime() >= seasonStart;

    public bool IsTimedOffer() => EndTime > 0;

    public int GetSecondsLeft() => EndTime - DateTimeUtils.GetCurrentTime();

    public void RecalculateExpired() => Expired = IsTimedOffer() && GetSecondsLeft() <= 0;

    /// <summary>True only the first time that it is found to be over.</summary>
    public bool CheckExpiredNow()
    {
        if (Expired) return false;
        RecalculateExpired();
        return Expired;
    }

    /// <summary>By how many years that end has to be put off to lie ahead.</summary>
    static int YearsUntilAhead(int end)
    {
        if (end <= 0) throw new FormatException("a yearly offer needs an \"end\"");
        var years = Math.Max(0, Clock.Utc.Year - DateTimeUtils.UnixTimeToDateTime(end).Year);
        return DateTimeUtils.AddYears(end, years) > DateTimeUtils.GetCurrentTime() ? years : years + 1;
    }

    bool CheckWastedMoney() => History.GetTotalMoneySpentCeil() is var spent && spent >= MinWastedMoney && (MaxWastedMoney < 1 || spent <= MaxWastedMoney);

    bool CheckDays() =>
        History.GetDaysWithoutPurchase() is var days && days >= DaysWithoutPurchase
        && (DaysWithoutPurchaseFromLaunch < 1 || !History.IsDepositor() && days >= DaysWithoutPurchaseFromLaunch);

    bool CheckPurchasedOffer() =>
        PurchasedOffer == "" || History.IsProductPurchased(IapController.Instance.ProductsStorage.GetItemByProductKey(PurchasedOffer));
}
