/*
 * Passes the game's reports on to the analytics systems found on the same object, and starts the
 * sending of events that wait offline. The Track methods hand Tell a call on IAnalyticsSystem, and
 * Tell runs it on each system in the list. OnFirstFrame fills that list; until then, or when the
 * settings disable analytics, Tell drops reports without storing them. The steps on the way to the
 * first level take another path: they go straight to BackOffice and don't depend on that switch.
 */
using BackOfficeSDK;
using Match3Engine;

namespace Brisvale.Game;

/// <summary>
/// Where the game reports what happens: <c>AnalyticsController.Instance?.TrackShop(…)</c>. Each report goes to all systems on this
/// object. No caller ever hears of a failure.
/// </summary>
public sealed partial class AnalyticsController : TallowSingleton<AnalyticsController>
{
    /// <summary>Set in the preferences when the first level has begun.</summary>
    public const string NewUserKey = "NewUserEnter";

    readonly List<IAnalyticsSystem> _analyticsList = [];
    /// <summary>
    /// True only with at least one system and analytics not disabled. Tell checks it; NewUserEvent
    /// and the offline uploads don't.
    /// </summary>
    bool _analyticsReady;

    public string GetUserID() => GameServer.Instance.GetActualId;

    /// <summary>A step of the way to the first level; later in the player's life it isn't reported.</summary>
    public void NewUserEvent(string eventName)
    {
        // With null parameters BackOffice gives the event straight to the analytics service, past
        // the game server, so it never enters the offline list.
        if (!Prefs.Has(NewUserKey)) BackOffice.SendEvent(eventName, null, testServer: false);
    }

    /// <summary>The last step of that way.</summary>
    public void FirstLevelReached()
    {
        // Must come before the key is set, because NewUserEvent is silent once the key exists.
        // Only the presence of the key is checked there, not its value.
        NewUserEvent("Level1Splash");
        Prefs.Set(NewUserKey, "no");
    }

    public void AppOpen() => Tell(x => x.AppOpen());

    public void SetUserId(string userId) => Tell(x => x.SetUserID(userId));

    /// <summary>The login is through.</summary>
    public void TrackGameStarted()
    {
        Tell(x => x.AccountEntered(GetUserID(), FacebookActions.IsFacebookLoggedIn()));
        // The server takes events only with a session, which the try at the start didn't have yet.
        UploadEventInfo();
    }

    /// <summary>
    /// Ends in the same AccountEntered as a login, but with isFB fixed to false.
    /// </summary>
    public void TrackAccountCreated() => Tell(x => x.AccountEntered(GetUserID(), isFB: false));

    public void TrackCoinsSpent(int coinsSpent, TrackCoinsData data) => Tell(x => x.CoinsSpent(coinsSpent, data));

    public void TrackCoinsReceived(int coinsReceived, TrackCoinsData data) => Tell(x => x.CoinsReceived(coinsReceived, data));

    public void TrackDailyBonus(TrackDailyBonus data) => Tell(x => x.DailyBonus(data));

    public void AppPauseTrue(TrackAppPauseTrue data) => Tell(x => x.AppPauseTrue(data));

    public void TrackIAP(TrackBuyIAPData data) => Tell(x =>
    {
        x.BuyIAP(data);
        // Each system hears of a purchase twice, once with the full data and once as price,
        // currency and product. Without a product, or with a null Key, purchaseName takes the
        // place of the product id.
        x.Purchase(data.price, AnalyticsConstants.ISO_CODE_USD, data.iapProduct?.Key ?? data.purchaseName, data.transactionId);
    });

    public void TrackIAPFail(TrackBuyIAPFailData data) => Tell(x => x.BuyIAPFail(data));

    public void TrackUnsync(TrackUnsyncData data) => Tell(x => x.Unsync(data));

    public void TrackStartBundlesLoading(TrackBundlesData data) => Tell(x => x.StartBundlesLoading(data));

    public void TrackEndBundlesLoading(TrackBundlesData data) => Tell(x => x.EndBundlesLoading(data));

    public void TrackTryAgainBundlesLoading(TrackBundlesData data) => Tell(x => x.TryAgainBundlesLoading(data));

    public void TutorialStep(string tutorialId) => Tell(x => x.TutorialSequence(tutorialId));

    public void TrackQuestComplete(TrackQuestData data) => Tell(x => x.Quest(data));

    public void TrackLevelLoaded(TrackLevelData data) => Tell(x => x.LevelSetup(data));

    /// <summary>Won, lost or left.</summary>
    public void TrackLevelComplete(TrackLevelData data) => Tell(x => x.LevelAttempts(data));

    /// <summary>
    /// The same path as TrackLevelComplete, so calling both for one attempt reports it twice.
    /// </summary>
    public void TrackLevelAttempts(TrackLevelData data) => TrackLevelComplete(data);

    public void TrackAd(TrackAdData data) => Tell(x => x.Ad(data));

    public void TrackLocation(TrackLocationData data) => Tell(x => x.Location(data));

    public void TrackBalance(TrackBalanceData data) => Tell(x => x.Balance(data));

    public void LevelStat(Dictionary<int, List<LevelStat.LevelProgress>> data) => Tell(x => x.LevelStat(data));

    public void TrackConnectToFacebook(int levelId, int levelMatId) => Tell(x => x.ConnectToFacebook(levelId, levelMatId));

    public void TrackDisconnectFacebook(int levelId, int levelMatId) => Tell(x => x.DisconnectFacebook(levelId, levelMatId));

    public void TrackAskLives(int livesBalance, TrackFBLivesData data) => Tell(x => x.AskLives(livesBalance, data));

    public void TrackSendLives(TrackFBLivesData data) => Tell(x => x.SendLives(data));

    public void TrackInviteFriends(TrackInviteData data) => Tell(x => x.Invite(data));

    public void TrackRateApp(TrackRateAppData data) => Tell(x => x.RateApp(data));

    public void TrackBusiness(TrackBusinessData data) => Tell(x => x.Business(data));

    public void TrackShop(TrackShopData data) => Tell(x => x.Shop(data));

    public void TrackTraining(TrackTrainingData data) => Tell(x => x.Training(data));

    public void TrackShare(TrackShareData data) => Tell(x => x.Share(data));

    public void TrackPushPopup(bool accepted, int levelId, bool isDepositor) => Tell(x => x.PushPopup(accepted, levelId, isDepositor));

    protected override void Init() => Scenes.Keep(Host);

    protected override void OnFirstFrame()
    {
        // The order counts here. The list is filled before _analyticsReady is worked out from its
        // count, the stored events are read before the upload loop starts, and AppOpen comes last,
        // since Tell would drop it while the flag is false.
        Host.GetAll(_analyticsList);
        _analyticsReady = _analyticsList.Count > 0 && !ResourceManager.GetAnalyticsSettings().Disable;
        ReadOfflineData();
        Run(UploadFromTimeToTime());
        AppOpen();
    }

    void Tell(Action<IAnalyticsSystem> report)
    {
        if (!_analyticsReady) return;
        // The systems run one after the other within the caller's own call, so a slow one holds up
        // the game code that reports.
        foreach (var system in _analyticsList) report(system);
    }
}
