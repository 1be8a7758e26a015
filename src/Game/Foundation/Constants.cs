/*
 * Gives one spelling to the preference keys, resource paths, bundle names and statistics names
 * that several places have to agree on. Most entries are compile-time constants, so code in
 * another assembly gets their values copied in and must be rebuilt when one changes. The members
 * at the end are worked out instead: each use reads ResourceManager.GetGeneralSettings() again, so
 * the settings must be there first. GetKeyGameId and GetKeyGameToken share KeyPrefix, which keeps
 * an id and its token under the same environment.
 */
namespace Brisvale.Game;

/// <summary>Names and numbers that several parts of the game share.</summary>
public static class Constants
{
    // Preferences.
    public const string PushDisableKey = "PushDisable";
    /// <summary>
    /// The string is the name the value is stored under, so renaming it leaves earlier values
    /// unread. Picking out preferences by the prefix Keystash. finds this one and the next two, but
    /// misses PushDisable and SESSIONS_HISTORY.
    /// </summary>
    public const string KEYSTASH_MUTE_MUSIC = "Keystash.MuteMusic";
    public const string KEYSTASH_MUTE_SOUND = "Keystash.MuteSound";
    public const string KEYSTASH_LAST_SAVE_DATE = "Keystash.LastSaveDate";
    public const string SESSIONS_HISTORY_KEY = "SESSIONS_HISTORY";

    // Language sheets.
    public const string LOCALIZATION_SHEET_COMMON = "Common";
    public const string LOCALIZATION_SHEET_QUESTS = "Quests";
    public const string LOCALIZATION_SHEET_DIALOGUES = "Dialogues";
    public const string LOCALIZATION_SHEET_MAILS = "Mails";
    public const string LOCALIZATION_SHEET_JOURNAL = "Journal";
    public const string LOCALIZATION_SHEET_NOTIFICATIONS = "Notifications";
    public const string LOCALIZATION_SHEET_PHRASES = "Phrases";
    public const string LOCALIZATION_SHEET_BUILDINGS = "Buildings";
    public const string LOCALIZATION_SHEET_MATCH3 = "Match3";
    public const string LOCALIZATION_SHEET_FACEBOOK = "Facebook";
    public const string LOCALIZATION_SHEET_FUE = "FUE";
    public const string LOCALIZATION_SHEET_SPECIAL_OFFERS = "SpecialOffers";
    public const string LOCALIZATION_SHEET_BUSINESS = "Business";
    public const string LOCALIZATION_SHEET_SHOP = "Shop";
    public const string LOCALIZATION_SHEET_TRAINING = "Training";
    public const string LOCALIZATION_SERVICE_KEY_PLURAL_FORMS = "plural_forms";
    public const string LOCALIZATION_SERVICE_KEY_INPUT_FILTER = "input_filter";
    public const string LATIN_INPUT_FILTER = "latin";

    // Resources.
    public const string PATH_TO_ACTIONS = "Actions";
    public const string PATH_TO_DIALOGUE_HOLONS = "DialogueGO";
    public const string PATH_TO_MAIL_SPRITES = "MailSprites";
    public const string PATH_TO_TEXT_STYLES_TEMPLATES = "TextStyles/StylesTemplates";
    public const string PATH_TO_TEXT_STYLES_EUROPEAN = "TextStyles/EuropeanLanguage";
    public const string PATH_TO_DIALOGUE_BLUEPRINTS = "DialogueBlueprints";
    public const string PATH_TO_FUE_BLUEPRINTS = "FUEBlueprints";
    public const string PATH_TO_UI_REWARD_BLUEPRINTS = "RewardBlueprints";
    public const string PATH_TO_CUSTOMIZATION_SPRITES = "Customization";
    public const string PATH_TO_QUEST_ICONS = "UI/QuestIcons";
    public const string PATH_TO_STORY_PHOTOS = "StoryPhotos";
    public const string PATH_TO_JOURNAL_FRIENDS = "JournalFriends";
    public const string PATH_TO_ANIMAL_AREAS = "AnimalAreas";
    public const string PATH_TO_HISTORICAL_PHOTOS = "HistoricalPhotos";
    public const string PATH_TO_UI_AUDIO_CLIPS = "Audio/UI";
    /// <summary>
    /// Alone among these paths it ends in a slash, so a name is joined on directly: "a" gives
    /// UI/Match3/Boosters/a. The others need the slash put in between.
    /// </summary>
    public const string PATH_TO_UI_BOOSTERS = "UI/Match3/Boosters/";
    public const string PATH_TO_NAVIGATIONPATH = "Navigations/Waypoints";
    public const string PATH_TO_BUBBLE_ICONS = "UI/BubbleIcons";
    public const string PATH_TO_DATACARD_ACTIONS = "ActionsDatacards";
    public const string PATH_TO_SHOP_CUTSCENE_ACTIONS = "Shop/Cutscenes";
    public const string PATH_TO_TRAINING_CUTSCENE_ACTIONS = "Training/Cutscenes";
    public const string PATH_TO_AREAS_PHOTO = "UI/AreasPhoto";
    public const string PATH_TO_BUSINESS_BLUEPRINTS = "Business/BusinessBlueprints";
    public const string PATH_TO_BUSINESS_ACTIONS = "Business/BusinessActionsDatacards";
    public const string PATH_TO_BUILDING_DATACARDS = "BuildingInteractDatacards";
    public const string PATH_TO_PASSERS = "PassersData";
    /// <summary>
    /// Differs from the Mails sheet name only in case, so the two must not be looked up with case
    /// ignored.
    /// </summary>
    public const string FILE_PATH_MAILS = "mails";
    public const string PHOTO_FILE_PREFIX = "photo_";
    public const string UI_AUDIO_CLIP_NAME_TASK = "ui_task";
    public const string UI_AUDIO_CLIP_NAME_GET_TASK = "ui_task_get";

    // Downloaded content.
    public const string COMMON_RESOURCES_BUNDLE_NAME = "commonresources";
    public const string CHARACTER_BUNDLE_NAME = "characters";
    /// <summary>
    /// settings_levels and settings_languages begin with this too, so bundles have to be told apart
    /// by the whole name, not by a prefix.
    /// </summary>
    public const string COMMON_SETTINGS_BUNDLE_NAME = "settings";
    public const string LEVEL_SETTINGS_BUNDLE_NAME = "settings_levels";
    public const string COMMON_UI_BUNDLE_NAME = "uibundle";
    public const string TEXTURES_BUNDLE_NAME = "textures";
    public const string AUDIO_BUNDLE_NAME = "audio";
    public const string ADDITIVE_LANGUAGES_BUNDLE_NAME = "settings_languages";
    public const string BUNDLES_POSTFIX_COMMON = "common";

    /// <summary>
    /// Lower case, unlike the Training sheet and the Training/Cutscenes path, so an ordinal
    /// comparison doesn't take them for equal.
    /// </summary>
    public const string DEFAULT_CHAPTER = "training";

    /// <summary>Under which key the player's name is kept among what was typed.</summary>
    public const string USER_INPUT_NAME = "name";

    /// <summary>Marks a request on the social network as an invitation.</summary>
    public const string FB_REQUEST_DATA_INVITE = "inv";

    /// <summary>The session id while the player isn't logged in.</summary>
    public const string UNAUTHORIZED_SESSION = "UNAUTH";

    // Seconds, and pixels.
    public const float BUILDING_START_PRESS_DURATION = 0.25f;
    public const float BUILDING_END_PRESS_DURATION = 1.15f;
    public const float BUILDING_DRAGGING_DISTANCE = 10;

    // Item names in the statistics.
    public const string ANALYTICS_ITEM_POWER_UP = "Booster.{0}";
    public const string ANALYTICS_ITEM_LIVES_REFILL = "LivesRefill";
    /// <summary>
    /// The {0} is filled by string.Format, not by interpolation: with 2 it gives TurnsRefill.2.
    /// Names without a placeholder, such as LivesRefill, are complete as they stand.
    /// </summary>
    public const string ANALYTICS_ITEM_TURNS_REFILL = "TurnsRefill.{0}";
    public const string ANALYTICS_ITEM_LIGHTNING = "Lightning";
    public const string ANALYTICS_ITEM_RETURN_LIZARD = "ReturnLizard";
    public const string ANALYTICS_ITEM_SPECIAL_OFFER = "SpecialOffer.{0}";

    /// <summary>Ciphers the local save.</summary>
    public static string PP => ResourceManager.GetGeneralSettings().passPhrase;

    /// <summary>Where the id is kept that the game server gave this device.</summary>
    public static string GetKeyGameId() => KeyPrefix + "game_id";

    /// <summary>Where the token for that id is kept.</summary>
    public static string GetKeyGameToken() => KeyPrefix + "game_token";

    /// <summary>
    /// Keeps the stored ids of the environments apart on one device: Production gives p_game_id,
    /// Office office_game_id, and any other value the bare game_id, so all those others share one
    /// id and token. Changing a prefix means that what was stored under the old key is no longer
    /// found.
    /// </summary>
    static string KeyPrefix => ResourceManager.GetGeneralSettings().environment switch
    {
        GeneralSettings.Environment.Production => "p_",
        GeneralSettings.Environment.Office => "office_",
        _ => "",
    };
}
