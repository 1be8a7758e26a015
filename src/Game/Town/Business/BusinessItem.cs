using AppTracker;
using Brisvale.Game;

namespace Business;

/// <summary>A small building that is bought, put on a zone, and then gives something from time to time.</summary>
public abstract class BusinessItem(BusinessNode node)
{
    public enum BuildType
    {
        Big = 0,
        Small = 1,
    }

    public enum Type
    {
        Food = 0,
        Fun = 1,
        Store = 2,
    }

    public enum State
    {
        Locked = 0,
        Available = 1,

        /// <summary>Owned, and standing nowhere.</summary>
        AvailableFree = 2,

        Built = 3,

        /// <summary>Owned, and not listed in the store.</summary>
        Gift = 4,
    }

    public readonly string name = node.businessName;
    public readonly int maxLvl = node.maxLvl, price = node.price;
    public readonly BuildType buildType = node.buildType;
    public readonly Type type = node.type;
    public readonly SoftCurrencyType currencyType = node.currencyType;

    /// <summary>One for each level.</summary>
    public readonly List<UpgradableItemWithConditions> upgrades = node.upgrades;

    public State state = node.state;

    /// <summary>From 0. The cutscene of an upgrade raises it, but not above the last one.</summary>
    public int level
    {
        get;
        set => field = Math.Clamp(value, 0, Math.Max(0, maxLvl - 1));
    }

    public int buildZoneID = -1;
    public BusinessBuilding? businessBuilding;

    /// <summary>On its bubble. Without one the bubble shows a coin, which flies to the counter.</summary>
    public Sprite? storeIcon;

    public Action? onBuyProgress, onUpgrade;

    /// <summary>A bubble hangs over it.</summary>
    public bool activeCloud
    {
        get;
        set
        {
            field = value;
            if (businessBuilding != null) businessBuilding.UpdateSkin();
        }
    }

    public SceneObject? businessBuildingBlueprint => ResourceManager.GetCommonResource<SceneObject>($"{Constants.PATH_TO_BUSINESS_BLUEPRINTS}/{name}");

    protected static GameController Game => GameController.Instance!;

    public abstract bool Ready();

    /// <summary>The text on its bubble.</summary>
    public virtual string GetCloudInfo() => "";

    public static string Text(string key) => Language.Get(key, Constants.LOCALIZATION_SHEET_BUSINESS);

    /// <summary>The player uses it.</summary>
    public virtual void Action() => AppTrackerController.Instance?.TrackUseBusiness(name);

    public void CloudAction() => Action();

    public bool IsBought() => state is State.AvailableFree or State.Built or State.Gift;

    /// <summary>Pays for it unless it is owned; false when that can't be done.</summary>
    public bool Build()
    {
        var pays = !IsBought();
        if (pays && !Game.TrySubstractCurrency(price, currencyType)) return false;
        state = State.Built;
        OnBuildAction();
        if (pays) Report("buy", spent: price);
        Report("activate");
        if (pays) AnalyticsController.Instance?.TrackCoinsSpent(price, new TrackCoinsData(name == "HotDogBus" ? "FoodCart" : name, "business"));
        return true;
    }

    public void Remove()
    {
        (state, buildZoneID) = (State.AvailableFree, -1);
        if (businessBuilding == null) return;
        Report("remove");
        businessBuilding.LeaveZone();
        EngineObject.Destroy(businessBuilding.Host);
    }

    public void Upgrade()
    {
        if (level >= maxLvl - 1) return;
        onUpgrade?.Invoke();
        Report("upgrade");
    }

    public void Unlock()
    {
        state = State.Available;
        Report("available");
    }

    public UpgradableItemWithConditions? GetCurrentUpgradeItem() => level < upgrades.Count ? upgrades[level] : null;

    public void IncreaseProgressByPlay() => GetCurrentUpgradeItem()?.upgrade.PlayLevel(() => Game.BuildManager.currentBusinessItem = this);

    public void IncreaseProgressByBuy(Price price) => GetCurrentUpgradeItem()?.upgrade.TryIncreaseProgressByBuy(price, onBuyProgress);

    protected virtual void OnBuildAction() { }

    /// <param name="amount">Of the currency.</param>
    /// <param name="currency">What it brings in.</param>
    /// <param name="kind">For the reports.</param>
    protected void PayOut(int amount, SoftCurrencyType currency, string kind)
    {
        Game.AddRewardCurrency(amount, currency);
        AnalyticsController.Instance?.TrackCoinsReceived(amount, new TrackCoinsData(kind, "business"));
        activeCloud = false;
    }

    void Report(string action, int? spent = null) => AnalyticsController.Instance?.TrackBusiness(new TrackBusinessData
    {
        businessId = name,
        actionId = action,
        level = level,
        currencySpent = spent is { } amount ? new() { [(int)currencyType] = amount } : [],
    });
}
