/*
 * Holds compile-time constants and no state, so they can be used at any moment without setup. The
 * strings are identifiers that have to match the registered names letter for letter, since C#
 * compares strings by case. The wording of a constant and of its value often differs, so refer to
 * the constant and don't build the text from its name. The compiler copies a const into the code
 * that uses it, so another assembly that refers to one has to be rebuilt when the value changes.
 */
namespace Brisvale.Game;

/// <summary>Names under which windows and popups are registered, and numbers that the interface shares.</summary>
public static class UIConstants
{
    /// <summary>
    /// With the height this makes a 16:9 shape: 1920 / 1080 is about 1.78. Both are floats, so
    /// dividing them keeps the fraction.
    /// </summary>
    public const float DesignWidth = 1920;
    public const float DesignHeight = 1080;
    /// <summary>
    /// An int: DesignWidth / 100 still gives 19.2 because the width is a float, but dividing
    /// another int by it would drop the fraction.
    /// </summary>
    public const int REFERENCE_PIXELS_PER_UNIT = 100;

    /// <summary>Days between two reminders of a player who stays away.</summary>
    public const int MISSING_N_DAYS_FREQUENCY = 3;

    /// <summary>
    /// Half opacity, on the scale where 0 hides a thing and 1 shows it fully.
    /// </summary>
    public const float NOT_INTERACTABLE_ALPHA = 0.5f;

    /// <summary>Seconds from a close until the next window in line opens.</summary>
    public const float QUEUE_OPEN_DELAY = 0.5f;

    public const string WINDOW_UI_ROOT = "UIRoot";
    public const string WINDOW_SCENE_LOADING_SCREEN = "SceneLoadingScreen";
    public const string WINDOW_BUNDLES_LOADING_SCREEN = "BundlesLoadingScreen";
    public const string WINDOW_START_SCREEN = "StartScreen";
    public const string WINDOW_GAME_FUE = "GameFUE";
    public const string WINDOW_GAME_UI = "GameUI";
    public const string WINDOW_MAIN_MENU_PANEL = "MainMenuPanel";
    public const string WINDOW_JOURNAL = "Journal";
    public const string WINDOW_ANIMAL_AREA = "AnimalArea";
    /// <summary>
    /// The value has the words in another order than the constant.
    /// </summary>
    public const string WINDOW_STARTMATCH3 = "Match3StartWindow";
    public const string WINDOW_CHARACTER_DIALOGUE = "CharacterDialogue";
    public const string WINDOW_CUSTOMIZE_BUILDING = "CustomizeBuilding";
    public const string WINDOW_CUSTOMIZE_BUILDING_SHOP = "CustomizeBuildingShop";
    public const string WINDOW_BUILD = "BuildWindow";
    /// <summary>
    /// Plural in the value, unlike the constant and unlike "TaskPanel" below.
    /// </summary>
    public const string WINDOW_TASK_FOR_LEVEL = "TasksForLevel";
    public const string WINDOW_TASK_PANEL = "TaskPanel";
    public const string WINDOW_COMPLETE_LEVEL = "LevelComplete";
    public const string WINDOW_NOT_ENOUGH_KEYS = "NotEnoughKeys";
    public const string WINDOW_OUT_OF_MOVES = "OutOfMoves";
    public const string WINDOW_LIZARD_RUN_AWAY = "LizardRunAway";
    public const string WINDOW_TIME_UP = "TimeUp";
    /// <summary>
    /// Ends in "PopUp" with a capital U, where the other values have "Popup", and carries the
    /// WINDOW prefix all the same.
    /// </summary>
    public const string WINDOW_QUIT_MATCH3 = "QuitMatch3PopUp";
    public const string WINDOW_TRY_LEVEL_AGAIN = "TryLevelAgain";
    public const string WINDOW_BUY_BOOSTER = "BuyBooster";
    public const string WINDOW_SETTINGS = "Settings";
    public const string WINDOW_BOOSTER_UNLOCKED = "BoosterUnlocked";
    public const string WINDOW_FACEBOOK_BACKGROUND = "BackForFb";
    public const string WINDOW_WAIT_BACKGROUND = "WaitBackground";
    public const string WINDOW_NOOB_HELP = "NoobHelp";
    public const string WINDOW_SHARE = "ZooShareWindow";
    public const string WINDOW_MATCH3_SHARE = "Match3ShareWindow";
    /// <summary>
    /// Says "Sharing" where the two share windows above say "Share".
    /// </summary>
    public const string WINDOW_MATCH3_FB_SHARE = "Match3FBSharingWindow";

    public const string POPUP_DEFAULT = "DefaultPopup";
    public const string POPUP_SPEED_UP = "SpeedUpPopup";
    public const string POPUP_BANK = "BankPopup";
    /// <summary>
    /// The POPUP prefix doesn't promise a value that ends in "Popup": this one has no such ending,
    /// nor has "GetMoreLives".
    /// </summary>
    public const string POPUP_USER_INPUT = "UserInput";
    public const string POPUP_LIVES = "LivesPopup";
    public const string POPUP_MORE_LIVES = "GetMoreLives";
    public const string POPUP_SEND_LIVES = "SendLivesPopup";
    public const string POPUP_ASK_LIVES = "AskLivesPopup";
    public const string POPUP_INVITE = "InvitePopup";
    public const string POPUP_FB_LOGIN = "FacebookSignIn";
    /// <summary>
    /// The value speaks of a lives inbox, so a search for "Requests" finds the constant but not the
    /// registered name.
    /// </summary>
    public const string POPUP_REQUESTS = "LivesInboxPopup";
    public const string POPUP_LIVES_FULL = "LivesFullPopup";
    public const string POPUP_RECEIVE_KEYS = "ReceiveKeys";
    public const string POPUP_RECEIVE_CURRENCY = "ReceiveCurrencyPopup";
    public const string POPUP_LOST_CONNECTION = "LostConnection";
    /// <summary>
    /// Also the ending of "Match3FUE" and "GameFUE", so compare whole names: a match on the ending
    /// would mix up the three.
    /// </summary>
    public const string POPUP_FUE = "FUE";
    public const string POPUP_MATCH3_FUE = "Match3FUE";
    /// <summary>
    /// A popup by its constant, a window by its value.
    /// </summary>
    public const string POPUP_SAVES_RESOLVER = "SavesResolverWindow";
    public const string POPUP_MATCH3_LINNET = "Match3Linnet";
    public const string POPUP_AREA_REWARD = "AreaRewardPopup";
    public const string POPUP_ADVERTISEMENT = "AdvertisementPopup";
    /// <summary>
    /// A different name from "InvitePopup" above; the two constants can't stand in for each other.
    /// </summary>
    public const string POPUP_INVITE_FRIENDS = "InviteFriendsPopup";
    public const string POPUP_QUIT_GAME = "QuitGamePopup";
    public const string POPUP_UPDATE_GAME = "UpdatePopup";
    public const string POPUP_MAX_MATCH3_LEVEL = "MaxMatch3LevelPopup";
    public const string POPUP_THANKS_FOR_PURCHASE = "ThanksForPurchasePopup";
    public const string POPUP_RATE_US = "RateUsPopup";
    /// <summary>
    /// "US" is in capitals here, but "RateUsPopup" has a small s.
    /// </summary>
    public const string POPUP_FOLLOW_US = "FollowUSPopup";
    public const string POPUP_COPY_ID = "CopyIDPopup";
    public const string POPUP_MISSING_N_DAYS = "MissingForNDaysPopup";
    public const string POPUP_DAY_COMPLETE = "DayCompletedRewardPopup";
    public const string POPUP_CHAPTER_COMPLETE = "ChapterCompletedRewardPopup";
    public const string POPUP_MAIL = "MailPopup";
    public const string POPUP_NIGHT = "NightPopup";
    public const string POPUP_ASK_ADS = "AskAdsPopup";
    public const string POPUP_ASK_MOVE_BUSINESS = "AskForMoveBusinessPopup";
    public const string POPUP_PUSH_ENABLE = "PushEnablePopup";
    public const string POPUP_DAILY_BONUS = "DailyBonusPopup";
    public const string POPUP_SERVICE = "ServicePopup";
    public const string POPUP_STRONGBOX = "StrongboxPopup";
    public const string POPUP_ACCEPT_TERMS = "AcceptTermsPopup";
    /// <summary>
    /// Written with a capital G, which an exact comparison needs.
    /// </summary>
    public const string POPUP_BACKGROUND_DOWNLOAD = "BackGroundDownloadPopup";
    public const string POPUP_SERVICE_DOWNLOAD = "ServiceDownloadPopup";

    public const string POPUP_TASK = "TaskPopup";
    /// <summary>
    /// The WINDOW and POPUP prefixes are mixed from here on, and this value has a capital P inside.
    /// </summary>
    public const string WINDOW_BAG = "BackPack";
    public const string WINDOW_TURNPLATE = "Turnplate";
    public const string WINDOW_BLACK_SCREEN = "BlackScreen";
    public const string POPUP_DESCRIPT = "DescriptPopup";
}
