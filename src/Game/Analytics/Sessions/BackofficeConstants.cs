// The game sends no session events: this is for a back office that wants them.
namespace Backoffice;

public static class BackofficeConstants
{
    public const string EVENT_CONNECT = "CONNECT";
    public const string EVENT_DISCONNECT = "DISCONNECT";
    public const string EVENT_LOGIN = "LOGIN";
    public const string EVENT_PRODUCT_MOVEMENTS = "PRODUCT_MOVEMENTS";
    public const string EVENT_PROGRESS_FINISH = "PROGRESS_FINISH";
    public const string EVENT_PROGRESS_START = "PROGRESS_START";
    public const string EVENT_PURCHASE = "PURCHASE";
    public const string EVENT_REGISTRATION = "REGISTRATION";
    public const string EVENT_SEND_TRANSACTION = "SEND_TRANSACTION";
    public const string EVENT_SET_LEVEL = "SET_LEVEL";
    public const string EVENT_TRANSACTION_RESULT = "TRANSACTION_RESULT";
    public const string EVENT_USER_PROFILE = "USER_PROFILE";

    /// <summary>The session of a player who isn't logged in.</summary>
    public const string UNAUTH_SID = "UNAUTH";

    public const string SESSIONS_HISTORY_KEY = "BackofficeCompanyNameSessionHistoryKey";
    public const string DIRECTORY_PATH = "backofficeCompanyName";
    public const string LOG_FILE_NAME = "debuglog";
    public const string JSON_EXTENSION = ".json";
    public const string BINARY_EXTENSION = ".dat";
    public const string EVENT_PACK_SAVE_NAME_FORMAT = "MM_dd_yyyy_HH_mm_ss_ffff";

    /// <summary>Added to each letter of a scrambled pack. Stored packs depend on it.</summary>
    public const char charOffset = (char)0x2B17;
}
