namespace Brisvale.Game;

/// <summary>The texts of rewards and events lie in the common sheet.</summary>
static class RewardTexts
{
    public static string Get(string key) => Language.Get(key, Constants.LOCALIZATION_SHEET_COMMON);

    public static string Get(string key, params object[] values) => string.Format(Get(key), values);
}
