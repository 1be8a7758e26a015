namespace Brisvale.Engine;

/// <summary>The letters of a font. Lengths are shares of the text's size.</summary>
public sealed class Font : EngineObject
{
    readonly FontInfo info;
    readonly Dictionary<int, int> places = [];

    internal Font(string name, FontInfo info, Texture texture)
    {
        (Name, this.info, Texture) = (name, info, texture);
        for (var i = 0; i < info.Glyphs.Length; i++) places[info.Glyphs[i].Code] = i;
    }

    public Texture Texture { get; }
    /// <summary>From the base line to the upper edge of a line.</summary>
    public float Ascent => info.Ascent;
    /// <summary>From the base line down to the lower edge; positive.</summary>
    public float Descent => info.Descent;
    public float LineHeight => info.LineHeight;
    public float CapHeight => info.CapHeight;
    /// <summary>How far the distance field reaches out of a letter: the widest outline that it can have.</summary>
    public float Reach => info.Reach;

    /// <summary>The letter with this code point; false when the font lacks it.</summary>
    public bool Find(int code, out Glyph glyph)
    {
        var found = places.TryGetValue(code, out var place);
        glyph = found ? info.Glyphs[place] : default;
        return found;
    }

    /// <summary>How much closer (below 0) or wider two letters stand than their widths say.</summary>
    public float Kerning(int first, int second)
    {
        var place = Array.BinarySearch(info.Pairs, FontInfo.Pair(first, second));
        return place < 0 ? 0 : info.Shifts[place];
    }
}
