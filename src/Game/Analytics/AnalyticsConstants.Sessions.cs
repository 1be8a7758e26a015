/*
 * Lists the numbers and words for session events, transactions, progress and movements of
 * products. The mapping methods of this class take their results from here. A number is unique
 * only among the constants that share its prefix, so it means nothing without the field it is sent
 * in. These are compile-time constants: another assembly that uses one keeps the old value until
 * it is built again.
 */
namespace Brisvale.Game;

/// <summary>The words of the session back office.</summary>
public static partial class AnalyticsConstants
{
    // Events of the session back office.
    public const string Plover_OFFLINE_EVENT_CONNECT = "CONNECT";
    public const string Plover_OFFLINE_EVENT_LOGIN = "LOGIN";
    public const string Plover_OFFLINE_EVENT_USER_PROFILE = "USER_PROFILE";
    public const string Plover_OFFLINE_EVENT_SET_LEVEL = "SET_LEVEL";
    public const string Plover_OFFLINE_EVENT_DISCONNECT = "DISCONNECT";
    public const string Plover_OFFLINE_EVENT_SEND_TRANSACTION = "SEND_TRANSACTION";
    public const string Plover_OFFLINE_EVENT_TRANSACTION_RESULT = "TRANSACTION_RESULT";
    public const string Plover_OFFLINE_EVENT_PROGRESS_START = "PROGRESS_START";
    public const string Plover_OFFLINE_EVENT_PROGRESS_FINISH = "PROGRESS_FINISH";
    public const string Plover_OFFLINE_EVENT_PRODUCT_MOVEMENTS = "PRODUCT_MOVEMENTS";

    // Kinds of levels.
    public const int Plover_CATEGORY_TYPE_ID_REGULAR_LEVEL = 1;
    /// <summary>
    /// GetMatch3Category gives 1, 8, 15, 16, 17 or 21 from this group.
    /// </summary>
    public const int Plover_CATEGORY_TYPE_ID_QUEST = 2;
    /// <summary>
    /// 8 is an animal level here, but the main series among the level types at the end.
    /// </summary>
    public const int Plover_CATEGORY_TYPE_ID_ANIMALS_LEVEL = 8;
    /// <summary>
    /// Tiger, lion and panther are told apart by the training key, as all three come from
    /// Match3Type.Training.
    /// </summary>
    public const int Plover_CATEGORY_TYPE_ID_TIGER_LEVEL = 15;
    public const int Plover_CATEGORY_TYPE_ID_LION_LEVEL = 16;
    public const int Plover_CATEGORY_TYPE_ID_PANTHER_LEVEL = 17;
    public const int Plover_CATEGORY_TYPE_ID_ZEBRA_LEVEL = 18;
    public const int Plover_CATEGORY_TYPE_ID_GIRAFEF_LEVEL = 19;
    public const int Plover_CATEGORY_TYPE_ID_RHINO_LEVEL = 20;
    public const int Plover_CATEGORY_TYPE_ID_FOOD_CART_LEVEL = 21;
    public const string Plover_CATEGORY_TYPE_NAME_REGULAR_LEVEL = "Regular level";
    public const string Plover_CATEGORY_TYPE_NAME_MATCH3 = "Match3";
    /// <summary>
    /// Sent as it stands, while the names for training and business levels are put together in
    /// GetMatch3Category with the key at their end.
    /// </summary>
    public const string Plover_CATEGORY_TYPE_NAME_ANIMALS_LEVEL = "Animal levels";

    // Flags, and the source of a transaction.
    public const string Plover_BONUS = "bonus";
    public const int Plover_REGULAR_TXN_SOURCE = 0;
    /// <summary>
    /// C# does not convert a bool to an int, so a flag has to be turned into YES or NO explicitly.
    /// </summary>
    public const int YES = 1;
    public const int NO = 0;

    // States of a transaction, and ways to pay.
    public const int Plover_TXN_STATUS_AUTHORIZED = 1;
    /// <summary>
    /// The states begin at 1, so an int left at its default of 0 names none of them.
    /// </summary>
    public const int Plover_TXN_STATUS_REFUSED = 2;
    public const int Plover_TXN_STATUS_CANCELED = 3;
    public const int Plover_TXN_STATUS_PENDING = 4;
    public const int Plover_TXN_STATUS_ERROR = 5;
    /// <summary>
    /// The compiler cannot tell a way to pay from a state, since both are int: 1 is Facebook here
    /// and authorized above.
    /// </summary>
    public const int Plover_PAYMENT_METHOD_FACEBOOK = 1;
    public const int Plover_PAYMENT_METHOD_GOOGLE_PLAY = 9;
    public const int Plover_PAYMENT_METHOD_APP_STORE = 10;

    // Kinds and outcomes of progress.
    public const int Plover_PROGRESS_TYPE_GET = 1;
    public const int Plover_PROGRESS_TYPE_OPEN = 2;
    public const int Plover_PROGRESS_TYPE_START = 3;
    public const int Plover_PROGRESS_TYPE_FINISH = 4;
    public const int Plover_PROGRESS_TYPE_CLAIM = 5;
    /// <summary>
    /// The outcome is a set of its own: 3 is an abort here, but a start among the progress types.
    /// </summary>
    public const int Plover_PROGRESS_STATUS_SUCCESS = 1;
    public const int Plover_PROGRESS_STATUS_FAILURE = 2;
    public const int Plover_PROGRESS_STATUS_ABORT = 3;

    // Where a product came from, or went to.
    public const int Plover_MOVEMENT_SOURCE_TYPE_MAIN_LEVEL = 1;
    public const int Plover_MOVEMENT_SOURCE_TYPE_ANIMAL_LEVEL = 2;
    /// <summary>
    /// The list is not in the order of its numbers. 16 to 18 stand with the other levels and 19
    /// comes last, so 20 is the first number above all of them.
    /// </summary>
    public const int Plover_MOVEMENT_SOURCE_TYPE_TRAINING_LEVEL = 16;
    public const int Plover_MOVEMENT_SOURCE_TYPE_BUSSINES_LEVEL = 17;
    public const int Plover_MOVEMENT_SOURCE_TYPE_EVENT_LEVEL = 18;
    public const int Plover_MOVEMENT_SOURCE_TYPE_QUEST = 3;
    public const int Plover_MOVEMENT_SOURCE_TYPE_LOCATION = 4;
    public const int Plover_MOVEMENT_SOURCE_TYPE_STORE = 5;
    public const int Plover_MOVEMENT_SOURCE_TYPE_SOCIAL_INVITE = 6;
    public const int Plover_MOVEMENT_SOURCE_TYPE_FRIENDS_EXCHANGE = 7;
    public const int Plover_MOVEMENT_SOURCE_TYPE_SOCIAL_PROFILE = 8;
    public const int Plover_MOVEMENT_SOURCE_TYPE_LOGIN_BONUS = 9;
    public const int Plover_MOVEMENT_SOURCE_TYPE_COLLELCT = 10;
    public const int Plover_MOVEMENT_SOURCE_TYPE_TUTORIAL = 11;
    public const int Plover_MOVEMENT_SOURCE_TYPE_TIMER = 12;
    /// <summary>
    /// Videos have three sources, 13 to 15, which keeps them apart from one another as well as from
    /// the store and the timer.
    /// </summary>
    public const int Plover_MOVEMENT_SOURCE_TYPE_REWARDED_VIDEO_LOCATION = 13;
    public const int Plover_MOVEMENT_SOURCE_TYPE_REWARDED_VIDEO_LEVEL = 14;
    public const int Plover_MOVEMENT_SOURCE_TYPE_REWARDED_VIDEO_LIVES = 15;
    public const int Plover_MOVEMENT_SOURCE_TYPE_DAILY_BONUS = 19;
    /// <summary>
    /// The id of a source is text while its type is a number: "Location" here goes with 4 above.
    /// </summary>
    public const string Plover_MOVEMENT_SOURCE_ID_LOCATION = "Location";
    public const string Plover_MOVEMENT_SOURCE_ID_MATCH3 = "Match3";
    public const string Plover_MOVEMENT_SOURCE_ID_FACEBOOK = "Facebook";

    // What happened to a product.
    public const int Plover_PRODUCT_ACTION_RECEIVE = 1;
    /// <summary>
    /// The numbers have gaps: 2, 4, 7 and 9 to 14 have no name here.
    /// </summary>
    public const int Plover_PRODUCT_ACTION_BUY = 3;
    public const int Plover_PRODUCT_ACTION_SEND = 5;
    public const int Plover_PRODUCT_ACTION_ACTIVATE = 6;
    public const int Plover_PRODUCT_ACTION_RECEIVED_AS_REWARD = 8;
    public const int Plover_PRODUCT_ACTION_RECEIVED_FROM_TRANSACTION = 15;

    // Products.
    public const string Plover_PRODUCT_GOLD = "Gold";
    /// <summary>
    /// Goes out as a pair with its id, as "Lives" with 2 in GetProductByReward, so the two must
    /// keep describing the same product.
    /// </summary>
    public const string Plover_PRODUCT_LIVES = "Lives";
    public const string Plover_PRODUCT_PICTURES = "Pictures";
    /// <summary>
    /// GetProductByCurrency reports Stars under this name, with id 4.
    /// </summary>
    public const string Plover_PRODUCT_KEYS = "Keys";
    public const string Plover_PRODUCT_MOVES = "Moves";
    public const string Plover_PRODUCT_BOOSTER_TWO_BOMBS = "BoosterTwoBombs";
    /// <summary>
    /// The constant says LIGHTING and the text Lightning; only the text reaches a report.
    /// </summary>
    public const string Plover_PRODUCT_BOOSTER_LIGHTING = "BoosterLightning";
    public const string Plover_PRODUCT_BOOSTER_DYNAMITE_AND_LIGHTING = "BoosterDynamiteAndLightning";
    public const string Plover_PRODUCT_BOOSTER_HAMMER = "BoosterHammer";
    public const string Plover_PRODUCT_MATERIALS = "Materials";
    /// <summary>
    /// GetBusinessName puts this in place of "HotDogBus" and lets other names through unchanged.
    /// </summary>
    public const string Plover_PRODUCT_FOODCART = "FoodCart";
    public const int Plover_PRODUCT_GOLD_ID = 1;
    public const int Plover_PRODUCT_LIVES_ID = 2;
    public const int Plover_PRODUCT_PICTURES_ID = 3;
    public const int Plover_PRODUCT_KEYS_ID = 4;
    public const int Plover_PRODUCT_MOVES_ID = 5;
    /// <summary>
    /// Rakes, switchers, food, the time booster and tournament points have an id but no name in the
    /// list above.
    /// </summary>
    public const int Plover_PRODUCT_RAKES_ID = 6;
    public const int Plover_PRODUCT_SWITCHERS_ID = 7;
    public const int Plover_PRODUCT_BOOSTER_TWO_BOMBS_ID = 8;
    public const int Plover_PRODUCT_BOOSTER_LIGHTING_ID = 9;
    public const int Plover_PRODUCT_BOOSTER_DYNAMITE_AND_LIGHTING_ID = 10;
    public const int Plover_PRODUCT_BOOSTER_HAMMER_ID = 11;
    public const int Plover_PRODUCT_FOOD_ID = 12;
    public const int Plover_PRODUCT_MATERIALS_ID = 13;
    public const int Plover_PRODUCT_TIMEBOOSTER_ID = 14;
    public const int Plover_PRODUCT_FOODCART_ID = 15;
    public const int Plover_PRODUCT_TOURNAMENT_POINTS_ID = 16;

    // Series of levels.
    public const int Plover_LEVEL_TYPE_ID_MAIN = 8;
    /// <summary>
    /// Together with 8 for the main series these are what GetLevelTypeId returns. The movement
    /// sources number the same levels differently: an animal level is 9 here and 2 there.
    /// </summary>
    public const int Plover_LEVEL_TYPE_ID_ANIMAL = 9;
    public const int Plover_LEVEL_TYPE_ID_TRAINING = 10;
    public const int Plover_LEVEL_TYPE_ID_BUSSINES = 11;
}
