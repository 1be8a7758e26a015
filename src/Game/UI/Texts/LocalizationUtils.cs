using System.Globalization;

namespace Brisvale.Game;

public static class LocalizationUtils
{
    /// <summary>The text in the form that goes with the number, and with it in its place.</summary>
    public static string GetPluralized(string key, string sheetTitle, int numeral) =>
        Language.Format(Language.CurrentPf.GetPluralizedKey(key, numeral.ToString(CultureInfo.InvariantCulture)), sheetTitle, numeral);
}
