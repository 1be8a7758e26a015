/*
 * Parses timed pairs of numbers and blends linearly between neighbouring keys, holding the first
 * and last value outside their range. At relies on a TryParse that returned true, for at least one
 * key, and on times that rise, since it searches by halving.
 */
using System.Globalization;

namespace Brisvale.Engine;

/// <summary>One or two numbers over time, straight between the keys.</summary>
sealed class PuppetKeys
{
    (float Time, Vector2 Value)[] keys = [];

    /// <summary>Reads "0 0; 0.8 3" or "0 0 0; 0.8 0 4": the time first. A single number stands for both.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out PuppetKeys read)
    {
        read = new PuppetKeys();
        List<(float, Vector2)> keys = [];
        Span<float> parts = [0, 0, 0];
        foreach (var range in text.Split(';'))
        {
            var key = text[range].Trim();
            if (key.Length == 0) continue;
            var count = 0;
            // Repeated spaces give empty pieces, which are skipped; a fourth number fails before
            // it could be written past the end of parts.
            foreach (var part in key.Split(' '))
                if (key[part].Length > 0 && (count == 3 || !float.TryParse(key[part], CultureInfo.InvariantCulture, out parts[count++])))
                    return false;
            if (count < 2) return false;
            keys.Add((parts[0], new(parts[1], count == 3 ? parts[2] : parts[1])));
        }

        read.keys = [.. keys];
        return keys.Count > 0;
    }

    public Vector2 At(float time)
    {
        int low = 0, high = keys.Length - 1;
        if (time <= keys[0].Time) return keys[0].Value;
        if (time >= keys[high].Time) return keys[high].Value;
        // Ends with two neighbours, the time at or after low and before high, so the division
        // below is never by zero. For "0 0; 0.8 3" at 0.2 the share is 0.25 and the value 0.75.
        while (high - low > 1)
        {
            var middle = (low + high) / 2;
            if (keys[middle].Time <= time) low = middle;
            else high = middle;
        }

        var (a, b) = (keys[low], keys[high]);
        return Vector2.Lerp(a.Value, b.Value, (time - a.Time) / (b.Time - a.Time));
    }
}
