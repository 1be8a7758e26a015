/*
 * Recognises a single tag at a given place in a text, without copying any of it. Read finds the
 * brackets and splits the name from the value, KindOf matches the name, and WithValue checks the
 * value. Whatever fails on the way has the kind None, which Markup.Plain takes as a plain
 * character before it moves on by one.
 */
using System.Globalization;

namespace Brisvale.Engine;

enum TagKind
{
    /// <summary>
    /// Has to stay 0, because Read returns default for what is no tag.
    /// </summary>
    None,
    Color,
    Bold,
    Italic,
    Size,
    Sprite,
    Line,
}

/// <summary>A tag in a text; all else in angle brackets is text.</summary>
readonly ref struct Tag
{
    /// <summary>
    /// Counts both brackets. It also keeps a lone '&lt;' from starting a search through the whole
    /// rest of a long text.
    /// </summary>
    const int Longest = 128;

    /// <summary>
    /// The comparer lets "Red" match, while KindOf is strict about case. It must also support
    /// lookup by span, or TryColor would throw.
    /// </summary>
    static readonly Dictionary<string, Rgba> Colors = new(StringComparer.OrdinalIgnoreCase)
    {
        ["red"] = new(1, 0, 0),
        ["green"] = new(0, 0.5f, 0),
        ["blue"] = new(0, 0, 1),
        ["yellow"] = new(1, 1, 0),
        ["orange"] = new(1, 0.5f, 0),
        ["purple"] = new(0.5f, 0, 0.5f),
        ["grey"] = new(0.5f, 0.5f, 0.5f),
    };

    public TagKind Kind { get; private init; }

    /// <summary>The style ends here.</summary>
    public bool Ends { get; private init; }

    /// <summary>In characters, with both brackets.</summary>
    public int Length { get; private init; }

    /// <summary>None keeps the colour as it is.</summary>
    public Rgba? Color { get; private init; }

    public float Size { get; private init; }

    public ReadOnlySpan<char> Name { get; private init; }

    public static Tag Read(ReadOnlySpan<char> text, int at)
    {
        if (text[at] != '<') return default;
        var end = text[at..Math.Min(text.Length, at + Longest)].IndexOf('>');
        // Refuses a missing '>' (-1) and "<>" (1). For "<b>" end is 2, so inner is "b" and length
        // 3.
        if (end < 2) return default;
        var inner = text.Slice(at + 1, end - 1);
        var length = end + 1;
        // An unknown name gives None with Ends and Length still set, so Kind has to be checked
        // first.
        if (inner[0] == '/') return new Tag { Kind = KindOf(inner[1..]), Ends = true, Length = length };
        var equals = inner.IndexOf('=');
        if (equals < 0)
        {
            var kind = KindOf(inner);
            return kind is TagKind.Bold or TagKind.Italic or TagKind.Line ? new Tag { Kind = kind, Length = length } : default;
        }

        return WithValue(KindOf(inner[..equals]), inner[(equals + 1)..].Trim('"'), length);
    }

    static Tag WithValue(TagKind kind, ReadOnlySpan<char> value, int length)
    {
        switch (kind)
        {
            case TagKind.Color when value.IsEmpty:
                return new Tag { Kind = kind, Length = length };
            case TagKind.Color when TryColor(value, out var color):
                return new Tag { Kind = kind, Length = length, Color = color };
            // The range refuses NaN and infinity as well, which TryParse accepts.
            case TagKind.Size when float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var size) && size is > 0 and < 1000:
                return new Tag { Kind = kind, Length = length, Size = size };
            case TagKind.Sprite when !value.IsEmpty:
                return new Tag { Kind = kind, Length = length, Name = value };
            default:
                return default;
        }
    }

    static bool TryColor(ReadOnlySpan<char> value, out Rgba color) =>
        Rgba.TryParse(value, out color) || Colors.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(value, out color);

    static TagKind KindOf(ReadOnlySpan<char> name) => name switch
    {
        "color" => TagKind.Color,
        "b" => TagKind.Bold,
        "i" => TagKind.Italic,
        "size" => TagKind.Size,
        "sprite" => TagKind.Sprite,
        "br" => TagKind.Line,
        _ => TagKind.None,
    };
}
