using System.Globalization;

namespace Brisvale.Engine;

/// <summary>An end of a tween as a template writes it: one to three numbers, or a colour.</summary>
public readonly record struct TweenValue(Vector4 Parts, int Count)
{
    public static bool TryParse(ReadOnlySpan<char> text, out TweenValue value)
    {
        value = default;
        if (Rgba.TryParse(text, out var color))
        {
            value = new(Channel.Wide(color), 4);
            return true;
        }

        var parts = Vector4.Zero;
        var count = 0;
        foreach (var range in text.Split(' '))
        {
            if (text[range].Length == 0) continue;
            if (count == 3 || !float.TryParse(text[range], CultureInfo.InvariantCulture, out var number)) return false;
            parts[count++] = number;
        }

        value = new(parts, count);
        return count > 0;
    }

    /// <summary>One number serves all axes.</summary>
    internal Vector4 AsSize => Count == 1 ? Channel.Wide(new Vector3(Parts.X)) : Count == 2 ? Parts with { Z = 1 } : Parts;
}
