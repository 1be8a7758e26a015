/*
 * Turns the data of town, friend, app and bundle loading reports into named events with
 * parameters. AnalyticsController calls methods of these names on its systems; each public method
 * starts an event with Begin, chains its parameters and finishes with Send. Lives builds the part
 * that asking for lives and sending them have in common, and Compare turns two numbers into a word
 * for Unsync. Moving a call within a chain changes the order in which the parameters are added.
 */
using Brisvale.Game;
using static Brisvale.Game.AnalyticsConstants;

namespace BackOfficeSDK;

/// <summary>The events of the town, of friends and of the app. Names and order of the parameters are fixed.</summary>
public sealed partial class QuilletsBackofficeAnalyticsSystem
{
    public void TutorialSequence(string tutorialStepID) => Begin("tutor_seq").AddParam(PARAM_TUTORIAL_STEP_ID, tutorialStepID).Send();

    public void Location(TrackLocationData data) => Begin("location")
        .AddParam(PARAM_LOCATION_ID, data.locationId)
        .AddParam(PARAM_ACTION_ID, data.actionId)
        .Levels(data.levelId, data.levelMatId)
        .Send();

    /// <summary>
    /// Currencies is called twice under different names, which keeps what was spent apart from the
    /// balance. The levels are added between the two.
    /// </summary>
    public void Quest(TrackQuestData data) => Begin("event_quest")
        .AddParam(PARAM_TASK_ID, data.taskId)
        .AddParam(PARAM_TASK_TYPE, data.taskType)
        .AddParam(PARAM_TASK_ACTION_ID, data.taskActionId)
        .Currencies(PARAM_CURRENCY_SPENT, data.currencySpent)
        .Levels(data.levelId, data.levelMatId)
        .Currencies(PARAM_CURRENCY_BALANCE, data.currencyBalance)
        .AddParam(PARAM_LOCATION_UNLOCKED, data.locationUnlocked)
        .Send();

    /// <summary>
    /// The level belongs to the business item, so it goes in alone and not through Levels, which
    /// takes a level id and a mat id.
    /// </summary>
    public void Business(TrackBusinessData data) => Begin("business")
        .AddParam(PARAM_BUSINESS_ID, data.businessId)
        .AddParam(PARAM_ACTION_ID, data.actionId)
        .AddParam(PARAM_BUSINESS_ITEM_LEVEL, data.level)
        .Currencies(PARAM_CURRENCY_SPENT, data.currencySpent)
        .Send();

    /// <summary>
    /// The currency type goes out as its ToString text, so a change to that text changes what is
    /// reported.
    /// </summary>
    public void Shop(TrackShopData data) => Begin("shop")
        .AddParam(PARAM_ITEM_ID, data.itemId)
        .AddParam(PARAM_SPENT, data.spentCount)
        .AddParam(PARAM_CURRENCY_TYPE, data.currencyType.ToString())
        .AddParam(PARAM_CATEGORY_ID, data.categoryId)
        .Send();

    public void Training(TrackTrainingData data) =>
        Begin("training").AddParam(PARAM_TRAINING_ID, data.trainingId).AddParam(PARAM_ACTION_ID, data.actionId).Send();

    public void DailyBonus(TrackDailyBonus data) => Begin("daily_bonus").AddParam(PARAM_DAY, data.day).Levels(data.levelId, data.levelMatId).Send();

    public void Reward(TrackRewardData data) => Begin("reward")
        .AddParam(PARAM_REWARD_ID, data.rewardId)
        .AddParam(PARAM_CATEGORY_ID, data.categoryId)
        .AddParam(PARAM_SOURCE_TYPE_ID, data.sourceTypeId)
        .AddParam(PARAM_AMOUNT, data.amount)
        .Levels(data.levelId, data.levelMatId)
        .Send();

    public void ConnectToFacebook(int levelId, int levelMatId) => Begin("Connect_to_Facebook").Levels(levelId, levelMatId).Send();

    /// <summary>
    /// The names of the two Facebook events follow no common pattern, so a search for one spelling
    /// won't find the other.
    /// </summary>
    public void DisconnectFacebook(int levelId, int levelMatId) => Begin("fb_disconnect").Levels(levelId, levelMatId).Send();

    /// <summary>
    /// Lives returns the event unsent, which lets the balance be added as the last parameter before
    /// Send.
    /// </summary>
    public void AskLives(int livesBalance, TrackFBLivesData data) => Lives("ask_lives", data).AddParam(PARAM_LIVES_BALANCE, livesBalance).Send();

    public void SendLives(TrackFBLivesData data) => Lives("send_lives", data).Send();

    /// <summary>
    /// Only the level id is sent here, through AddParam, because Levels would want a mat id as
    /// well.
    /// </summary>
    public void Invite(TrackInviteData data) => Begin("invite")
        .AddParam(PARAM_SELECTED, data.selectedFriendsCount)
        .AddParam(PARAM_SCREEN_SOURCE, data.screenSource)
        .AddParam(PARAM_TRIGGERED_BY, data.triggeredBy)
        .Currencies(PARAM_CURRENCY, data.currency)
        .AddParam(PARAM_LEVEL_ID, data.levelId)
        .AddParam(PARAM_LIVES_BALANCE, data.livesBalance)
        .AddParam(PARAM_IS_DEPOSITOR, data.isDepositor)
        .Send();

    public void Share(TrackShareData data) => Begin("share")
        .AddParam("share_type", data.type)
        .AddParam(PARAM_SCREEN_SOURCE, data.screenSource)
        .AddParam(PARAM_TRIGGERED_BY, data.triggeredBy)
        .Send();

    public void RateApp(TrackRateAppData data) => Begin("rate_app")
        .AddParam(PARAM_SCREEN_SOURCE, data.screenSource)
        .AddParam(PARAM_TRIGGERED_BY, data.triggeredBy)
        .AddParam(PARAM_LEVEL_ID, data.levelId)
        .Send();

    public void PushPopup(bool accepted, int levelId, bool isDepositor) =>
        Begin("push_popup").AddParam(PARAM_ACCEPT, accepted).AddParam(PARAM_LEVEL_ID, levelId).AddParam(PARAM_IS_DEPOSITOR, isDepositor).Send();

    /// <summary>
    /// The duration is taken as given and not worked out from the two times, so the caller must
    /// keep the three in step.
    /// </summary>
    public void Session(int startTime, int endTime, int duration) =>
        Begin("session").AddParam(PARAM_START_TIME, startTime).AddParam(PARAM_END_TIME, endTime).AddParam(PARAM_DURATION, duration).Send();

    /// <summary>
    /// The names are literals here, so renaming a field of the data leaves the event as it is. They
    /// mostly match the fields, but degreeOfDifficulties goes out as "dod".
    /// </summary>
    public void AppPauseTrue(TrackAppPauseTrue data) => Begin("PauseUI")
        .AddParam("scene_id", data.scene_id)
        .AddParam("ui_id", data.ui_id)
        .AddParam("leftTime", data.leftTime)
        .AddParam("currentLevel", data.currentLevel)
        .AddParam("currentCoins", data.currentCoins)
        .AddParam("currentLives", data.currentLives)
        .AddParam("inboxLives", data.inboxLives)
        .AddParam("winningStreak", data.winningStreak)
        .AddParam("losingStreak", data.losingStreak)
        .AddParam("dod", data.degreeOfDifficulties)
        .Send();

    /// <summary>
    /// Sends old and new values side by side, then two words that say how the new ones compare.
    /// With 100 coins before and 80 now the word for coins is "less"; with level 12 before and 15
    /// now the word for the level is "higher". The mat ids are sent but not compared.
    /// </summary>
    public void Unsync(TrackUnsyncData data) => Begin("unsync")
        .AddParam(PARAM_LEVEL_ID_OLD, data.levelIdOld)
        .AddParam(PARAM_LEVEL_ID_NEW, data.levelIdNew)
        .AddParam(PARAM_LEVEL_MAT_ID_OLD, data.levelMatIdOld)
        .AddParam(PARAM_LEVEL_MAT_ID_NEW, data.levelMatIdNew)
        .Currencies(PARAM_CURRENCY_OLD, data.currencyOld)
        .Currencies(PARAM_CURRENCY_NEW, data.currencyNew)
        .AddParam(PARAM_UNSYNC_COINS, Compare(Coins(data.currencyNew), Coins(data.currencyOld)))
        .AddParam(PARAM_UNSYNC_LEVEL_MAIN, Compare(data.levelIdNew, data.levelIdOld))
        .AddParam(PARAM_IS_DEPOSITOR, data.isDepositor)
        .Send();

    /// <summary>
    /// Carries the start time but no end or duration; those go out with EndBundlesLoading, which
    /// repeats the start time.
    /// </summary>
    public void StartBundlesLoading(TrackBundlesData data) => Begin("StartBundlesLoading")
        .AddParam(PARAM_BUILD_VERSION, data.buildVersion)
        .AddParam(PARAM_ENVIRONMENT, data.environment)
        .AddParam(PARAM_MAJOR_BUNDLE_VERSION, data.majorBundleVersion)
        .AddParam(PARAM_START_TIME, data.startTime)
        .AddParam(PARAM_SYSTEM_LANGUAGE, data.systemLanguage)
        .Send();

    public void EndBundlesLoading(TrackBundlesData data) => Begin("EndBundlesLoading")
        .AddParam(PARAM_BUILD_VERSION, data.buildVersion)
        .AddParam(PARAM_DURATION, data.duration)
        .AddParam(PARAM_END_TIME, data.endTime)
        .AddParam(PARAM_ENVIRONMENT, data.environment)
        .AddParam(PARAM_MAJOR_BUNDLE_VERSION, data.majorBundleVersion)
        .AddParam(PARAM_START_TIME, data.startTime)
        .AddParam(PARAM_SYSTEM_LANGUAGE, data.systemLanguage)
        .Send();

    /// <summary>
    /// The three loading events share TrackBundlesData, but this one leaves out the times and the
    /// language, so values set there aren't sent.
    /// </summary>
    public void TryAgainBundlesLoading(TrackBundlesData data) => Begin("TryAgainBundlesLoading")
        .AddParam(PARAM_BUILD_VERSION, data.buildVersion)
        .AddParam(PARAM_ENVIRONMENT, data.environment)
        .AddParam(PARAM_MAJOR_BUNDLE_VERSION, data.majorBundleVersion)
        .Send();

    /// <summary>
    /// The word describes the first number as seen from the second, so swapped arguments would
    /// exchange "less" and "higher".
    /// </summary>
    static string Compare(int now, int before) => now == before ? "equal" : now < before ? "less" : "higher";

    /// <summary>
    /// Send is left to the caller: AskLives adds one more parameter first, SendLives sends at once.
    /// A parameter added here shows up in both events, and in AskLives it comes before the balance.
    /// </summary>
    Event Lives(string name, TrackFBLivesData data) => Begin(name)
        .Levels(data.levelId, data.levelMatId)
        .Currencies(PARAM_CURRENCY, data.currency)
        .AddParam(PARAM_IS_DEPOSITOR, data.isDepositor)
        .AddParam(PARAM_SELECTED, data.selectedFriendsCount)
        .AddParam(PARAM_FRIENDS, data.totalFriendsCount);
}
