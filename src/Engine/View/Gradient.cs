/*
 * Blends the two keys around a time, and holds the end colours outside them.
 */
namespace Brisvale.Engine;

/// <summary>Colours along a way from 0 to 1, straight between its keys.</summary>
public sealed class Gradient(params Gradient.Key[] keys)
{
    public readonly record struct Key(float Time, Rgba Color);

    public IReadOnlyList<Key> Keys => keys;

    public Rgba At(float t)
    {
        if (keys.Length == 0) return Rgba.White;
        // Keys must come in rising order of time: the search stops at the first one later than t,
        // so the divisor below is never zero.
        var next = 0;
        while (next < keys.Length && keys[next].Time <= t) next++;
        if (next == 0) return keys[0].Color;
        if (next == keys.Length) return keys[^1].Color;

        ref readonly Key a = ref keys[next - 1], b = ref keys[next];
        return Rgba.Lerp(a.Color, b.Color, (t - a.Time) / (b.Time - a.Time));
    }
}
