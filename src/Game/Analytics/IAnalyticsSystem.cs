/*
 * Lists the reports that a receiver of analytics has to take, one method for each kind, with
 * larger reports packed into data objects. QuilletsBackofficeAnalyticsSystem implements it and
 * turns the calls into events. A new method here must be written in every implementing class
 * before the code compiles.
 */
using Match3Engine;

namespace Brisvale.Game;

/// <summary>Somebody who wants the reports. It stands on the object of the <see cref="AnalyticsController"/>.</summary>
public interface IAnalyticsSystem
{
    /// <summary>Every event also goes to the debug log.</summary>
    bool LogEnable { get; set; }

    void AppOpen();
    void AccountEntered(string userID, bool isFB);
    void SetUserID(string userID);
    void TutorialSequence(string tutorialStepID);
    void Purchase(float amount, string currency, string productId, string transactionId);
    void BuyIAP(TrackBuyIAPData data);
    /// <summary>
    /// Carries one set of balances, where BuyIAP has one before and one after the purchase.
    /// </summary>
    void BuyIAPFail(TrackBuyIAPFailData data);
    void Location(TrackLocationData data);
    void ConnectToFacebook(int levelId, int levelMatId);
    void DisconnectFacebook(int levelId, int levelMatId);
    void RateApp(TrackRateAppData data);
    void Ad(TrackAdData data);
    void Business(TrackBusinessData data);
    void Shop(TrackShopData data);
    void Training(TrackTrainingData data);
    void Share(TrackShareData data);
    /// <summary>
    /// Takes the same type as LevelSetup, but with the results of the try filled in.
    /// </summary>
    void LevelAttempts(TrackLevelData data);
    void LevelSetup(TrackLevelData data);
    void Unsync(TrackUnsyncData data);
    void AskLives(int livesBalance, TrackFBLivesData data);
    void SendLives(TrackFBLivesData data);
    /// <summary>
    /// The key is the level, and its list holds the separate plays.
    /// </summary>
    void LevelStat(Dictionary<int, List<LevelStat.LevelProgress>> data);
    void Balance(TrackBalanceData data);
    void StartBundlesLoading(TrackBundlesData data);
    void EndBundlesLoading(TrackBundlesData data);
    void TryAgainBundlesLoading(TrackBundlesData data);
    void Reward(TrackRewardData data);
    void Invite(TrackInviteData data);
    void AppPauseTrue(TrackAppPauseTrue data);
    void PushPopup(bool accepted, int levelId, bool isDepositor);
    void Session(int startTime, int endTime, int duration);
    void CoinsSpent(int coinsSpent, TrackCoinsData data);
    void CoinsReceived(int coinsReceived, TrackCoinsData data);
    void DailyBonus(TrackDailyBonus data);
    void Quest(TrackQuestData data);
}
