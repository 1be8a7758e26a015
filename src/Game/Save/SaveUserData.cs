namespace Brisvale.Game;

/// <summary>All that is kept of a player: one block for each feature. The names are the keys in the save.</summary>
public sealed class SaveUserData : IStoredHooks
{
    public ProgressData progressData = new();
    public QuestData questData = new();
    public BuildingData buildingData = new();
    public BusinessData businessData = new();
    public CharacterData characterData = new();
    public AreaData areaData = new();
    public AdvertisementData adsData = new();
    public RequestData requestData = new();
    public UserData userData = new();
    public IAPData iapData = new();
    public AdjustData adjustData = new();
    public MailData mailData = new();
    public FUEData fueData = new();
    public ABTestData abData = new();
    public ShopData shopData = new();
    public TrainingData trainingData = new();
    public SessionsData SHBlock = new();
    public EventData eventData = new();
    public DailyBonusData dailyBonusData = new();

    public SaveUserData() { }

    /// <param name="init">A new player: start amounts and the facts of the first run.</param>
    public SaveUserData(bool init)
    {
        if (!init) return;
        progressData.BecomeNewTown();
        progressData.InitCurrency();
        userData.InitOrUpdateUserData();
    }

    /// <summary>None for JSON that is no record of a player.</summary>
    /// <exception cref="System.Text.Json.JsonException">The text isn't JSON.</exception>
    public static SaveUserData? Parse(string json)
    {
        // A text without it leaves it, and a player's has a level.
        var record = new SaveUserData { progressData = { Match3Level = 0 } };
        Json.ReadInto(json, record);
        return record.progressData?.MakesSense() == true ? record : null;
    }

    /// <summary>As good as none: nothing has been won, spent or bought yet, and nothing is owed.</summary>
    public bool IsUnplayed()
    {
        var fresh = new ProgressData();
        fresh.InitCurrency();
        // Whoever signs in has these at once.
        var gift = progressData.GiveFBGift ? ResourceManager.GetGameSettings().facebook_login_reward_coins : 0;
        return progressData.SaveTime == 0
            || progressData.MaxMatch3Level <= fresh.MaxMatch3Level
            && progressData.Coins == fresh.Coins + gift
            && progressData.Boosters.AsSpan().SequenceEqual(fresh.Boosters)
            && progressData.ReturnGiftDay == 0
            && requestData.requests.Count == 0 && requestData.thankedGuests.Count == 0
            && iapData.deliveredTransactions.Count == 0
            && !iapData.IAPHistory.IsDepositor()
            && !MobileStorePaymentSystem.IsOwedTo(progressData.owner);
    }

    void IStoredHooks.BeforeWrite() { }

    void IStoredHooks.AfterRead() => progressData.Know(CountBelongings());

    /// <summary>The record is about to be written for good, with all that happened since the last time.</summary>
    public void NoteSave() => progressData.NoteSave(CountBelongings());

    /// <summary>Before a save. Buildings, businesses, characters and areas are kept up to date by their owners.</summary>
    public void Update()
    {
        foreach (var block in Blocks()) block.Update();
    }

    /// <summary>After a load.</summary>
    public void Apply()
    {
        FollowClock();
        foreach (var block in Blocks()) block.Apply();
    }

    /// <summary>After a load, and whenever the clock has gone back.</summary>
    public void FollowClock()
    {
        var (now, lastSeen) = (DateTimeUtils.GetCurrentTime(), progressData.LastSeen);
        foreach (var block in Blocks()) block.FollowClock(now, lastSeen);
    }

    public override string ToString() => Json.Write(this);

    /// <summary>Another number whenever the player has won, built, earned, spent or bought something. It means nothing in another run.</summary>
    int CountBelongings()
    {
        // The order doesn't count: an update may have changed that of the quests.
        var sum = (progressData.Match3Level, progressData.NewestLevel).GetHashCode();
        foreach (var series in progressData.additionalMatch3Levels)
            if (series.level > 1) sum += (series.key, series.level).GetHashCode();
        foreach (var quest in questData.quests)
            if (quest.State == Quest.State.Complete) sum += (quest.Name, quest.State).GetHashCode();
        foreach (var currency in progressData.GetAllCurrency())
            if (currency.value != 0) sum += (currency.type, currency.value).GetHashCode();
        for (var i = 0; i < progressData.Boosters.Length; i++) sum += (i, progressData.Boosters[i]).GetHashCode();
        foreach (var purchase in iapData.deliveredTransactions) sum += purchase.GetHashCode();
        return sum;
    }

    /// <summary>The user block comes after the progress, whose difficulty it changes.</summary>
    BaseData[] Blocks() =>
    [
        progressData, questData, requestData, userData, iapData, adsData, adjustData, mailData, fueData, abData, shopData,
        trainingData, SHBlock, eventData, dailyBonusData,
    ];
}
