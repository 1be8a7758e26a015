using System.Text.RegularExpressions;

namespace Brisvale.Game;

/// <summary>Which form of a text goes with a number.</summary>
public sealed class PluralisationForms
{
    readonly List<Regex?> _regexs = [];

    /// <param name="patterns">Separated by ";": the first one that a number matches tells its form.</param>
    public PluralisationForms(string patterns)
    {
        foreach (var pattern in patterns.Split(';')) _regexs.Add(Make(pattern));
    }

    /// <summary>The key with its form, such as "apples.pf1".</summary>
    public string GetPluralizedKey(string key, string number)
    {
        var form = _regexs.FindIndex(x => x is not null && x.IsMatch(number));
        return $"{key}.pf{(form < 0 ? _regexs.Count : form)}";
    }

    /// <summary>A broken one keeps its place and matches nothing.</summary>
    static Regex? Make(string pattern)
    {
        try
        {
            return new Regex(pattern, RegexOptions.CultureInvariant, TimeSpan.FromSeconds(1));
        }
        catch (ArgumentException e)
        {
            Log.Error($"plural form \"{pattern}\": {e.Message}");
            return null;
        }
    }
}
