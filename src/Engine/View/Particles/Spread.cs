/*
 * Turns text or one float into two bounds, from which Pick draws.
 */
using System.Globalization;

namespace Brisvale.Engine;

/// <summary>A number drawn by chance between two others; written as one number or two.</summary>
public readonly record struct Spread(float Min, float Max)
{
    public static implicit operator Spread(float value) => new(value, value);

    public float Pick(RandSource chance) => Min == Max ? Min : chance.Between(Min, Max);

    public static bool TryParse(ReadOnlySpan<char> text, out Spread value)
    {
        text = text.Trim();
        var space = text.IndexOf(' ');
        // Without a space both take the whole text: "3" gives 3 and 3.
        ReadOnlySpan<char> first = space < 0 ? text : text[..space], second = space < 0 ? text : text[(space + 1)..];
        // The single & runs both parses, so max is set even when the first fails.
        var good = float.TryParse(first, CultureInfo.InvariantCulture, out var min) & float.TryParse(second, CultureInfo.InvariantCulture, out var max);
        value = new Spread(min, max);
        return good;
    }
}
