/*
 * Parses timed part names and gives the one in force at a time, without blending; At needs the key
 * that a successful TryParse guarantees.
 */
using System.Globalization;

namespace Brisvale.Engine;

/// <summary>Which part a slot shows from which time on.</summary>
sealed class PuppetPartKeys
{
    readonly List<(float Time, string Name)> keys = [];

    /// <summary>Reads "0 calm; 0.7 blink".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out PuppetPartKeys read)
    {
        read = new PuppetPartKeys();
        foreach (var range in text.Split(';'))
        {
            var key = text[range].Trim();
            if (key.Length == 0) continue;
            var space = key.IndexOf(' ');
            if (space < 0 || !float.TryParse(key[..space], CultureInfo.InvariantCulture, out var time)) return false;
            read.keys.Add((time, key[(space + 1)..].Trim().ToString()));
        }

        return read.keys.Count > 0;
    }

    public string At(float time)
    {
        // The first name also holds before its own time. "0 calm; 0.7 blink" gives calm at 0.5 and
        // blink from 0.7 on.
        var i = 0;
        while (i + 1 < keys.Count && keys[i + 1].Time <= time) i++;
        return keys[i].Name;
    }
}
