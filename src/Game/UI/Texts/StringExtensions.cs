namespace Brisvale.Game;

public static class StringExtensions
{
    /// <summary>Undoes one escaping. What the last step brings forth is not undone again.</summary>
    public static string UnescapeXML(this string s) =>
        s.Replace("&apos;", "'").Replace("&quot;", "\"").Replace("&gt;", ">").Replace("&lt;", "<").Replace("&amp;", "&");
}
