/*
 * Holds the keys of event parameters and the fixed values that are sent under them. Keys and
 * values with {0} are patterns for string.Format and must be filled before they are sent. Several
 * texts occur under more than one name, so changing one constant leaves its twin as it was. The
 * training keys at the end do more than label a report: GetMatch3Category compares against them to
 * choose a category.
 */
namespace Brisvale.Game;

/// <summary>The words of the reports. Whoever reads the reports relies on them, odd spellings included.</summary>
public static partial class AnalyticsConstants
{
    public const string DEFAULT_KEY = "";
    /// <summary>
    /// The same text as Plover_PRODUCT_MATERIALS, capital included, but a constant of its own.
    /// </summary>
    public const string MATERIALS_KEY = "Materials";
    public const string ISO_CODE_USD = "USD";

    // Keys of event parameters.
    public const string PARAM_BOOSTER_NOOBH_HELP_BOUGHT = "BoosterNoobHelpBought";
    public const string PARAM_BUNDLE_VERSION = "bundle_ver";
    public const string PARAM_LEVEL_VERSION = "level_ver";
    public const string PARAM_AB_GROUP = "abgroup";
    public const string PARAM_IS_TUTORIAL = "is_tutorial";
    public const string PARAM_TYPE = "type";
    public const string PARAM_TYPE_ID = "type_id";
    public const string PARAM_LEVEL_ID = "level_id";
    public const string PARAM_LEVEL_MAT_ID = "level_mat_id";
    public const string PARAM_STEPS_LIMIT = "steps_lim";
    /// <summary>
    /// Filled with 1 it gives goal_1.
    /// </summary>
    public const string PARAM_GOAL = "goal_{0}";
    public const string PARAM_X_BOOSTER_SPEED = "x_booster_speed";
    public const string PARAM_COMPLETED = "completed";
    public const string PARAM_COINS_SPENT = "coins_spent";
    public const string PARAM_COINS_RECEIVED = "coins_received";
    public const string PARAM_NEW_DEPOSITOR = "new_depositor";
    public const string PARAM_IS_DEPOSITOR = "is_depositor";
    public const string PARAM_BOOSTER = "booster_{0}";
    /// <summary>
    /// Has no underscore before the number: 2 gives ratio2, where the goal and booster patterns
    /// give goal_2 and booster_2.
    /// </summary>
    public const string PARAM_RATIO = "ratio{0}";
    public const string PARAM_TUTORIAL_STEP_ID = "tutorial_step_id";
    public const string PARAM_CATEGORY_ID = "category_id";
    public const string PARAM_ITEM_ID = "item_id";
    public const string PARAM_COINS_BALANCE = "coins_balance";
    public const string PARAM_SOURCE_TYPE_ID = "source_type_id";
    public const string PARAM_SOURCE_ID = "source_id";
    /// <summary>
    /// Before and after form a pair, so both must be filled with the same value: pre_curr1 belongs
    /// to post_curr1.
    /// </summary>
    public const string PARAM_PRE_CURR = "pre_curr{0}";
    public const string PARAM_POST_CURR = "post_curr{0}";
    public const string PARAM_PRE_BOOST = "pre_boost{0}";
    public const string PARAM_POST_BOOST = "post_boost{0}";
    public const string PARAM_FRIENDS = "friends";
    public const string PARAM_PURCHASE_NAME = "purchase_name";
    public const string PARAM_PRICE = "price";
    public const string PARAM_LOCATION_ID = "location_id";
    public const string PARAM_ACTION_ID = "action_id";
    public const string PARAM_TARGET = "target";
    public const string PARAM_END = "end";
    public const string PARAM_REWARD_TYPE = "reward_type";
    /// <summary>
    /// The constant speaks of a count, but the key is plain "reward"; what kind of reward it was
    /// has the key reward_type.
    /// </summary>
    public const string PARAM_REWARD_COUNT = "reward";
    public const string PARAM_BUSINESS_ID = "business_id";
    /// <summary>
    /// One key for each currency, as curr_spent1. PARAM_SPENT and PARAM_COINS_SPENT take no number.
    /// </summary>
    public const string PARAM_CURRENCY_SPENT = "curr_spent{0}";
    public const string PARAM_SPENT = "spent";
    public const string PARAM_CURRENCY_TYPE = "curr_type";
    public const string PARAM_TRAINING_ID = "training_id";
    public const string PARAM_SCREEN_SOURCE = "screen_source";
    public const string PARAM_TRIGGERED_BY = "trig_by";
    /// <summary>
    /// Old values end in _last, although the constants say OLD; their new counterparts end in _new.
    /// </summary>
    public const string PARAM_LEVEL_ID_OLD = "level_id_last";
    public const string PARAM_LEVEL_MAT_ID_OLD = "level_mat_id_last";
    public const string PARAM_LEVEL_ID_NEW = "level_id_new";
    public const string PARAM_LEVEL_MAT_ID_NEW = "level_mat_id_new";
    public const string PARAM_CURRENCY = "currency{0}";
    /// <summary>
    /// The number goes in the middle: 1 gives currency1_last, and currency1_new with the next
    /// pattern.
    /// </summary>
    public const string PARAM_CURRENCY_OLD = "currency{0}_last";
    public const string PARAM_CURRENCY_NEW = "currency{0}_new";
    public const string PARAM_UNSYNC_COINS = "unsync_coins";
    public const string PARAM_UNSYNC_LEVEL_MAIN = "unsync_level_main";
    public const string PARAM_SELECTED = "selected";
    public const string PARAM_LIVES_BALANCE = "lives_balance";
    public const string PARAM_BUILD_VERSION = "build_version";
    public const string PARAM_DURATION = "duration";
    public const string PARAM_START_TIME = "start_time";
    public const string PARAM_END_TIME = "end_time";
    public const string PARAM_ENVIRONMENT = "environment";
    public const string PARAM_MAJOR_BUNDLE_VERSION = "major_bundle_version";
    public const string PARAM_SYSTEM_LANGUAGE = "system_language";
    public const string PARAM_REWARD_ID = "reward_id";
    public const string PARAM_AMOUNT = "amount";
    public const string PARAM_ACCEPT = "accept";
    public const string PARAM_BUSINESS_ITEM_LEVEL = "business_level";
    public const string PARAM_TASK_ID = "task_id";
    public const string PARAM_TASK_TYPE = "task_type";
    public const string PARAM_TASK_ACTION_ID = "task_action_id";
    public const string PARAM_CURRENCY_BALANCE = "curr_bal{0}";
    public const string PARAM_LOCATION_UNLOCKED = "location_unlocked";
    public const string PARAM_STARTED = "started";
    public const string PARAM_PASSED = "passed";
    /// <summary>
    /// Written with capitals, unlike its neighbours. The text itself is the key, so its case has to
    /// stay.
    /// </summary>
    public const string PARAM_TRANSACTION_ID = "TransactionID";
    public const string PARAM_TIME = "time";
    /// <summary>
    /// The same text as PARAM_BOOSTER, and the next one the same as PARAM_GOAL. Either name leads
    /// to one field, so a change has to be made to both.
    /// </summary>
    public const string PARAM_BOOSTER_FORMAT = "booster_{0}";
    public const string PARAM_GOAL_FORMAT = "goal_{0}";
    public const string PARAM_DAY = "day";

    // Steps of tutorials. The blank in the last one belongs to it.
    public const string TUTORIAL_SEQUENCE_MATCH3_FUE_STARTED_FORMAT = "{0}_step_{1}_started";
    /// <summary>
    /// Takes two values in this order: what stands before _step_, then the step. "intro" and 2 give
    /// intro_step_2_finished; with only one value string.Format throws.
    /// </summary>
    public const string TUTORIAL_SEQUENCE_MATCH3_FUE_FINISHED_FORMAT = "{0}_step_{1}_finished";
    public const string TUTORIAL_STEP_PLAY_BUTTON_PRESSED = "play_button_pushed";
    /// <summary>
    /// Trimming the text on its way would turn it into a different step.
    /// </summary>
    public const string TUTORIAL_STEP_FIRST_LOADED_PASSED = " first_loaded_passed";

    // What coins were spent on, or came from.
    public const string CATEGORY_BUILDINGS_CUSTOMIZATION = "building";
    /// <summary>
    /// "business", "match3" and "shop" occur again among the purchase sources, so only the key they
    /// are sent under tells which is meant.
    /// </summary>
    public const string CATEGORY_BUSSINESS = "business";
    public const string CATEGORY_MATCH3 = "match3";
    public const string CATEGORY_FACEBOOK = "facebook";
    public const string CATEGORY_BOOSTERS = "boosters";
    public const string CATEGORY_SHOP = "shop";
    public const string CATEGORY_IAP = "iap";
    public const string CATEGORY_ADS = "ads";
    public const string CATEGORY_LOCATION = "location";

    // Where coins came from.
    public const string COINS_SOURCE_ID_DAILY = "daily";
    public const string COINS_SOURCE_ID_TIMED = "timed";
    public const string COINS_SOURCE_ID_COMPLETE_LEVEL = "complete_level";
    public const string COINS_SOURCE_ID_BONUS = "bonus";
    public const string COINS_SOURCE_ID_GIFT = "gift";
    public const string COINS_SOURCE_ID_COMPLETE_CHAPTER = "complete_chapter";
    public const string COINS_SOURCE_ID_COMPLETE_DAY = "complete_day";
    /// <summary>
    /// "daily", "bonus" and "daily_bonus" are three sources. Compare whole texts, since a search
    /// for a part would mix them up.
    /// </summary>
    public const string COINS_SOURCE_ID_DAILY_BONUS = "daily_bonus";
    public const string COINS_SOURCE_ID_MISSING_DAYS = "missing_days";

    // The part of the game in which a purchase or a video began.
    public const string BUY_IAP_SOURCE_TYPE_ID_JOURNAL = "journal";
    public const string BUY_IAP_SOURCE_TYPE_ID_MATCH3 = "match3";
    public const string BUY_IAP_SOURCE_TYPE_ID_REFILL_LIVES = "lives";
    public const string BUY_IAP_SOURCE_TYPE_ID_DEFAULT = "default";
    public const string BUY_IAP_SOURCE_TYPE_ID_BUILDINGS = "buildings";
    /// <summary>
    /// AdvertisementManager.Report sends this text for OnTryAgainLevel but spells it out itself, so
    /// a change here does not reach it.
    /// </summary>
    public const string AD_SOURCE_TYPE_LIVES = "match3_end_lives";

    // The window in which a purchase began.
    public const string BUY_IAP_SOURCE_ID_BUSINESS = "business";
    public const string BUY_IAP_SOURCE_ID_SHOP = "shop";
    public const string BUY_IAP_SOURCE_ID_CUSTOMIZATION = "customization";
    /// <summary>
    /// Report in AdvertisementManager spells out the same text for OnGetMoreLives, so a video and a
    /// purchase from there share a source.
    /// </summary>
    public const string BUY_IAP_SOURCE_ID_GET_MORE_LIVES = "get_more_lives";
    public const string BUY_IAP_SOURCE_ID_SPEED_UP = "speed_up";
    public const string BUY_IAP_SOURCE_ID_BUY_BOOSTERS_AFTER_FAIL = "boosters_after_fail";
    /// <summary>
    /// Shared in the same way with videos for OnOutOfMoves, which are reported with 3 moves.
    /// </summary>
    public const string BUY_IAP_SOURCE_ID_OUT_OF_MOVES = "out_of_moves";
    public const string BUY_IAP_SOURCE_ID_BALOONS_FAIL = "baloons_fail";
    public const string BUY_IAP_SOURCE_ID_TIMED_UP = "timed_up";

    // Actions, screens and triggers.
    public const string LOCATION_ACTION_OPENED = "opened";
    public const string LOCATION_ACTION_RESTORED = "restored";
    /// <summary>
    /// The constant says BUILD, but the report reads "activate".
    /// </summary>
    public const string BUSINESS_ACTION_BUILD = "activate";
    public const string BUSINESS_ACTION_BUY = "buy";
    public const string BUSINESS_ACTION_REMOVED = "remove";
    public const string BUSINESS_ACTION_AVAILABLE = "available";
    public const string BUSINESS_ACTION_UPGRADE = "upgrade";
    public const string RATE_APP_SCREEN_SOURCE_LEVEL_FINISHED = "level_finished";
    public const string RATE_APP_SCREEN_SOURCE_SETTINGS = "settings";
    public const string RATE_APP_TRIGGERED_BY_USER = "user";
    public const string SHOP_CATEGORY_ID_BUILDINGS = "buildings";
    public const string AD_TARGET_COINS = "coins";
    /// <summary>
    /// Lower case, while AdvertisementManager.Report sends "Lives" with a capital as its target. A
    /// comparison that minds case sees two values.
    /// </summary>
    public const string AD_TARGET_LIVES = "lives";
    /// <summary>
    /// The same text as BUSINESS_ACTION_AVAILABLE, so the action alone does not tell a training
    /// from a business.
    /// </summary>
    public const string TRAINING_ACTION_AVAILABLE = "available";
    public const string TRAINING_ACTION_FINISHED = "finished";
    public const string SHARE_TYPE_FB = "fb";
    public const string SHARE_TYPE_APP = "app";
    /// <summary>
    /// Needs three values: 1, 5 and 2 give match3_1_5_2. The default source below is sent without
    /// any.
    /// </summary>
    public const string SHARE_SCREEN_SOURCE_MATCH3 = "match3_{0}_{1}_{2}";
    public const string SHARE_SCREEN_SOURCE_DEFAULT = "game_ui";
    /// <summary>
    /// Rating, sharing and inviting each have their own constant for "user", so one can change
    /// without the others.
    /// </summary>
    public const string SHARE_TRIGGERED_BY_USER = "user";
    public const string INVITE_TRIGGERED_BY_USER = "user";
    public const string INVITE_SCREEN_SOURCE = "default";

    // Keys of training series.
    public const string TIGER_MALE_JUMP = "TigerMaleJump";
    /// <summary>
    /// The comparison in GetMatch3Category is exact, capitals included. This key and the next both
    /// give category 17, and their names differ only by the key at the end.
    /// </summary>
    public const string PANTHER_MALE_JUMP = "PantherMaleJump";
    public const string PANTHER_MALE_SALTO = "PantherMaleSalto";
    public const string LION_MALE_JUMP = "LionMaleJump";
    /// <summary>
    /// Shares category 16 with LION_MALE_JUMP. The key is added to the name, so the report still
    /// shows which of the two was played.
    /// </summary>
    public const string LION_MALE_JUMP_FAIL = "LionMaleJumpFail";
}
