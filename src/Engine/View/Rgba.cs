/*
 * Holds a colour as four floats and works on each channel alone, alpha included. Nothing here
 * clamps, so sums and differences may leave the range from 0 to 1; Lerp needs that, as to - from
 * is negative wherever a channel falls. TryParse and ToString go between colours and hex text,
 * which has eight bits a channel.
 */
using System.Globalization;

namespace Brisvale.Engine;

/// <summary>A colour with straight alpha; each part runs from 0 to 1.</summary>
public struct Rgba(float r, float g, float b, float a = 1) : IEquatable<Rgba>
{
    public float R = r, G = g, B = b, A = a;

    public static Rgba White => new(1, 1, 1);
    public static Rgba Black => new(0, 0, 0);
    public static Rgba Clear => new(0, 0, 0, 0);

    public readonly Rgba WithAlpha(float a) => new(R, G, B, a);

    /// <summary>
    /// t is not clamped: from 0.2 to 0.6, a t of 0.5 gives 0.4 and 1.5 gives 0.8.
    /// </summary>
    public static Rgba Lerp(Rgba from, Rgba to, float t) => from + (to - from) * t;
    public static Rgba operator +(Rgba x, Rgba y) => new(x.R + y.R, x.G + y.G, x.B + y.B, x.A + y.A);
    public static Rgba operator -(Rgba x, Rgba y) => new(x.R - y.R, x.G - y.G, x.B - y.B, x.A - y.A);
    public static Rgba operator *(Rgba x, float f) => new(x.R * f, x.G * f, x.B * f, x.A * f);
    public static Rgba operator *(Rgba x, Rgba y) => new(x.R * y.R, x.G * y.G, x.B * y.B, x.A * y.A);
    public static bool operator ==(Rgba x, Rgba y) => x.Equals(y);
    public static bool operator !=(Rgba x, Rgba y) => !x.Equals(y);

    /// <summary>Reads "#RRGGBB", "#RRGGBBAA", "white", "black" or "clear".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Rgba color)
    {
        // Set first, so that text which fails to parse leaves white behind.
        color = White;
        text = text.Trim();
        if (text.Equals("white", StringComparison.OrdinalIgnoreCase)) return true;
        if (text.Equals("black", StringComparison.OrdinalIgnoreCase)) return Found(Black, out color);
        if (text.Equals("clear", StringComparison.OrdinalIgnoreCase)) return Found(Clear, out color);
        if (text.Length is not (7 or 9) || text[0] != '#') return false;
        if (!uint.TryParse(text[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var code)) return false;

        // Six digits get an opaque alpha below them, 0xFF8000 becoming 0xFF8000FF, so both lengths
        // unpack alike.
        if (text.Length == 7) code = code << 8 | 0xFF;
        return Found(new Rgba((code >> 24) / 255f, (code >> 16 & 255) / 255f, (code >> 8 & 255) / 255f, (code & 255) / 255f), out color);
    }

    static bool Found(Rgba value, out Rgba color)
    {
        color = value;
        return true;
    }

    /// <summary>
    /// Exact, without tolerance: colours that differ by a rounding error are unequal.
    /// </summary>
    public readonly bool Equals(Rgba other) => R == other.R && G == other.G && B == other.B && A == other.A;
    public override readonly bool Equals(object? obj) => obj is Rgba other && Equals(other);
    public override readonly int GetHashCode() => HashCode.Combine(R, G, B, A);
    public override readonly string ToString() => $"#{Ink.Byte(R):X2}{Ink.Byte(G):X2}{Ink.Byte(B):X2}{Ink.Byte(A):X2}";
}
