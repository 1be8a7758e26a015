using System.Text;

namespace Brisvale.Engine;

/// <summary>Text with tags, and text that only looks like it.</summary>
public static class Markup
{
    /// <summary>Takes no room and ends no tag's name, so that "&lt;b&gt;" behind it is four letters.</summary>
    internal const char Guard = '\u2060';

    /// <summary>Shows as it was typed, whatever is in it. For all that players write and the network sends.</summary>
    public static string Escape(string text) => text.Contains('<') ? text.Replace("<", "<" + Guard) : text;

    /// <summary>What remains without tags.</summary>
    public static string Plain(string rich)
    {
        if (!rich.Contains('<')) return rich;
        var plain = new StringBuilder(rich.Length);
        for (var i = 0; i < rich.Length;)
        {
            var tag = Tag.Read(rich, i);
            if (tag.Kind == TagKind.Line) plain.Append('\n');
            if (tag.Kind != TagKind.None)
            {
                i += tag.Length;
                continue;
            }

            if (rich[i] != Guard) plain.Append(rich[i]);
            i++;
        }

        return plain.ToString();
    }
}
