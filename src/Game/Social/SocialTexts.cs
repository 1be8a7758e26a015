namespace Brisvale.Game;

/// <summary>The texts about friends have a sheet of their own.</summary>
static class SocialTexts
{
    public static string Get(string key) => Language.Get(key, Constants.LOCALIZATION_SHEET_FACEBOOK);

    public static string Get(string key, object value) => Language.Format(key, Constants.LOCALIZATION_SHEET_FACEBOOK, value);
}
