using System.Globalization;

namespace Brisvale.Game;

public static class LocalizationUtils
{
    /// <summary>The text in the form that goes with the number.</summary>
    public static string GetPluralized(string key, string sheetTitle, int numeral) =>
        Language.Get(Language.CurrentPf.GetPluralizedKey(key, numeral.ToString(CultureInfo.InvariantCulture)), sheetTitle);
}
