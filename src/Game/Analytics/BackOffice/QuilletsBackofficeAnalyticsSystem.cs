/*
 * Sends events to the back office, with or without parameters. Begin makes an Event, whose chained
 * calls fill one CustomParams and, if logging is on, a text with the same values; Send logs that
 * text and passes the parameters to CustomEvent. An Event belongs to a single report, as nothing
 * empties it after Send. Events without parameters take a shorter way, which can also put them
 * aside while no upload is possible.
 */
using System.Globalization;
using Brisvale.Game;

namespace BackOfficeSDK;

/// <summary>Turns each report into a named event with its parameters, and hands it to the back office.</summary>
public sealed partial class QuilletsBackofficeAnalyticsSystem : TallowSingleton<QuilletsBackofficeAnalyticsSystem>, IAnalyticsSystem
{
    const string LOG_FORMAT_PARAM = "{0}:{1}\n";
    /// <summary>
    /// The lines of the parameters come in as an argument, so braces in a value are not read as
    /// placeholders.
    /// </summary>
    const string LOG_FORMAT_EVENT = "[BackofficeQuillets]: {0}:\n{1}";

    public bool LogEnable { get; set; }

    public void AppOpen() => BackOffice.AppOpen(ResourceManager.GetGeneralSettings().IsProductionBuild() ? "Quenmoor" : "Quenmoor QA");

    public void SetUserID(string userID) => BackOffice.GameUserId = userID;

    public void Purchase(float amount, string currency, string productId, string transactionId) => BackOffice.Purchase(amount, currency, productId);

    public void AccountEntered(string userID, bool isFB) => CustomEvent("AccoutEntered");

    /// <summary>
    /// With a server address but no way to upload, the name goes to the AnalyticsController as
    /// offline data; else it is sent at once.
    /// </summary>
    public void CustomEvent(string eventName)
    {
        if (LogEnable) Log.Info(eventName);
        if (GameServer.HasAddress && !BackOffice.CanUpload) AnalyticsController.Instance?.EnterOfflineData(eventName, null, testServer: false);
        else BackOffice.SendEventForce(eventName, null, testServer: false);
    }

    /// <summary>
    /// Writes no log, since Send has done so already.
    /// </summary>
    public void CustomEvent(string eventName, CustomParams cep, bool testServer) => BackOffice.SendEventForce(eventName, cep, testServer);

    protected override void Init() => LogEnable = ResourceManager.GetAnalyticsSettings().copNameSettings.LogEnable;

    Event Begin(string name) => new(this, name);

    /// <summary>An event while it is put together.</summary>
    sealed class Event(QuilletsBackofficeAnalyticsSystem system, string name)
    {
        readonly CustomParams cep = new();
        string log = "";

        /// <summary>
        /// Whole numbers land here too, as C# prefers long to double for an int; a float goes to
        /// the double overload.
        /// </summary>
        public Event AddParam(string key, long value)
        {
            cep.PutLong(key, value);
            return Logged(key, value);
        }

        /// <summary>
        /// Goes out as 1 or 0 by way of the long overload.
        /// </summary>
        public Event AddParam(string key, bool value) => AddParam(key, value ? 1 : 0);

        public Event AddParam(string key, double value)
        {
            cep.PutDouble(key, value);
            return Logged(key, value);
        }

        public Event AddParam(string key, string value)
        {
            cep.PutString(key, value);
            return Logged(key, value);
        }

        public Event Levels(int levelId, int levelMatId) =>
            AddParam(AnalyticsConstants.PARAM_LEVEL_ID, levelId).AddParam(AnalyticsConstants.PARAM_LEVEL_MAT_ID, levelMatId);

        /// <summary>Currencies are counted from 1 in the keys.</summary>
        public Event Currencies(string format, Dictionary<int, int> amounts) => Each(format, amounts, static currency => currency + 1);

        public Event Boosters(string format, Dictionary<BoosterType, int> counts) =>
            Each(format, counts, static booster => AnalyticsConstants.GetBoosterId(booster));

        /// <summary>Whether a level began with it; of the hammer, how often it fell.</summary>
        public Event BoostersUsed(Dictionary<BoosterType, int> counts)
        {
            foreach (var booster in Booster.All)
            {
                var count = counts.GetValueOrDefault(booster.Type);
                // A booster with Lays is cut to 0 or 1, another keeps its count: 3 uses give 1 or
                // 3. Boosters that weren't used are sent as 0.
                AddParam(booster.ReportNames.OfLevel, booster.Lays.Length > 0 ? Math.Min(count, 1) : count);
            }

            return this;
        }

        public Event ShopVisit(int booster, bool byCoins, bool byShopButton, int seconds, bool sawMore) => AddParam("RefBooster", booster)
            .AddParam("BtnGolds", byCoins)
            .AddParam("BtnGoToShop", byShopButton)
            .AddParam("UIShopOpenTime", seconds)
            .AddParam("ShopMoreBtn", sawMore);

        /// <summary>
        /// The result of inKey fills the placeholder of the format: "x_{0}" with currency 0 gives
        /// x_1 when called from Currencies. The keys must stay distinct after that.
        /// </summary>
        public Event Each<T>(string format, Dictionary<T, int> amounts, Func<T, object> inKey) where T : notnull
        {
            foreach (var (thing, amount) in amounts) AddParam(string.Format(CultureInfo.InvariantCulture, format, inKey(thing)), amount);
            return this;
        }

        public void Send(bool testServer = false)
        {
            if (system.LogEnable) Log.Info(string.Format(CultureInfo.InvariantCulture, LOG_FORMAT_EVENT, name, log));
            system.CustomEvent(name, cep, testServer);
        }

        Event Logged<T>(string key, T value)
        {
            if (system.LogEnable) log += string.Format(CultureInfo.InvariantCulture, LOG_FORMAT_PARAM, key, value);
            return this;
        }
    }
}
