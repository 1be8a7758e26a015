using System.Xml;

namespace Brisvale.Game;

/// <summary>A sheet's file: elements named "entry" at any depth, with the key in their first attribute.</summary>
public static class LanguageSheet
{
    /// <summary>These are read by the game. All other texts get the signs of a printed page, however they were typed.</summary>
    static readonly string[] Patterns = [Constants.LOCALIZATION_SERVICE_KEY_PLURAL_FORMS, Constants.LOCALIZATION_SERVICE_KEY_INPUT_FILTER];

    /// <summary>Throws an XmlException when the text is no XML.</summary>
    public static IEnumerable<(string Key, string Text)> Read(string xml)
    {
        using var reader = XmlFile.Open(xml);
        while (reader.Read())
        {
            if (reader.NodeType != XmlNodeType.Element || reader.Name != "entry" || !reader.MoveToFirstAttribute()) continue;
            var key = reader.Value;
            reader.MoveToElement();
            var text = StringExtensions.UnescapeXML(TextOf(reader).Trim());
            yield return (key, Patterns.Contains(key) ? text : Print(text));
        }
    }

    static string Print(string typed)
    {
        var signs = typed.Replace('\'', '’').Replace("...", "…").ToCharArray();
        for (var i = 0; i < signs.Length; i++)
            if (signs[i] == '"')
                signs[i] = i == 0 || signs[i - 1] is ' ' or '\n' or '(' or '>' ? '“' : '”';
        return new string(signs);
    }

    static string TextOf(XmlReader reader)
    {
        if (reader.IsEmptyElement) return "";
        var text = "";
        var depth = reader.Depth;
        while (reader.Read() && reader.Depth > depth)
            if (reader.NodeType is XmlNodeType.Text or XmlNodeType.CDATA or XmlNodeType.Whitespace or XmlNodeType.SignificantWhitespace)
                text += reader.Value;
        return text;
    }
}
