using System.Linq;
using System.Threading.Tasks;
using HarfBuzzSharp;
using SkiaSharp;

namespace Brisvale.Builder;

/// <summary>Turns a font file into metrics and a distance field for each letter.</summary>
static class FontFile
{
    /// <summary>Pixels of the text's size in the texture, and how many of them the field reaches out of a letter.</summary>
    const int Size = 48, Reach = 6;

    /// <summary>First and last character of each part that is taken where the font has it.</summary>
    static readonly (int First, int Last)[] Ranges =
    [
        (0x20, 0x7E), (0xA0, 0x17F), (0x1A0, 0x1A1), (0x1AF, 0x1B0), (0x218, 0x21B),  // Latin
        (0x400, 0x45F), (0x490, 0x493), (0x4AE, 0x4B1), (0x4E8, 0x4E9),  // Cyrillic
        (0x1EA0, 0x1EF9),  // Vietnamese
        (0x2010, 0x203A), (0x20A0, 0x20BF), (0x2116, 0x2122), (0x2190, 0x2193), (0x2212, 0x2265),  // signs
    ];

    /// <summary>The distance field of a letter, which goes to the area of that glyph.</summary>
    public sealed record Field(int Glyph, int Width, int Height, byte[] Pixels);

    /// <summary>The metrics lack texture and areas, which come with packing. None when the file is no font.</summary>
    public static (FontInfo Info, List<Field> Fields)? Load(string path)
    {
        using var typeface = SKTypeface.FromFile(path);
        if (typeface == null) return null;
        using var font = new SKFont(typeface, Size) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };

        var codes = Ranges.SelectMany(r => Enumerable.Range(r.First, r.Last - r.First + 1)).Where(c => font.GetGlyph(c) != 0).ToArray();
        var glyphs = new Glyph[codes.Length];
        var fields = new Field?[codes.Length];
        Parallel.For(0, codes.Length, i => (glyphs[i], fields[i]) = Draw(font, codes[i], i));

        var (pairs, shifts) = Kerning(path, codes);
        var info = new FontInfo
        {
            Texture = default,
            Ascent = -font.Metrics.Ascent / Size,
            Descent = font.Metrics.Descent / Size,
            LineHeight = font.Spacing / Size,
            CapHeight = font.Metrics.CapHeight / Size,
            Reach = (float)Reach / Size,
            Glyphs = glyphs,
            Pairs = pairs,
            Shifts = shifts,
        };
        return (info, fields.OfType<Field>().ToList());
    }

    static (Glyph, Field?) Draw(SKFont font, int code, int index)
    {
        var glyph = font.GetGlyph(code);
        var advance = font.GetGlyphWidths([glyph])[0] / Size;
        using var path = font.GetGlyphPath(glyph);
        if (path == null || path.IsEmpty) return (new Glyph(code, advance, default, default), null);

        var bounds = path.TightBounds;
        int left = (int)MathF.Floor(bounds.Left) - Reach, top = (int)MathF.Floor(bounds.Top) - Reach;
        int width = (int)MathF.Ceiling(bounds.Right) + Reach - left, height = (int)MathF.Ceiling(bounds.Bottom) + Reach - top;

        var distances = new Outline(path).Distances(left, top, width, height, Reach);
        var pixels = Array.ConvertAll(distances, d => (byte)MathF.Round((0.5f - d / (2 * Reach)) * 255));
        var place = new Vector4(left, -(top + height), width, height) / Size;
        return (new Glyph(code, advance, place, default), new Field(index, width, height, pixels));
    }

    static (uint[] Pairs, float[] Shifts) Kerning(string path, int[] codes)
    {
        using var blob = Blob.FromFile(path);
        using var face = new Face(blob, 0);
        face.MakeImmutable();
        float unit = face.UnitsPerEm;
        var found = new List<(uint Pair, float Shift)>[codes.Length];
        Parallel.For(0, codes.Length, i =>
        {
            using var font = new HarfBuzzSharp.Font(face);
            font.SetFunctionsOpenType();
            font.TryGetNominalGlyph((uint)codes[i], out var first);
            var plain = font.GetHorizontalGlyphAdvance(first);

            // The letter before each other one, all in one line: a call for each pair takes seconds.
            using var buffer = new HarfBuzzSharp.Buffer();
            buffer.AddUtf32(codes.SelectMany(second => new[] { codes[i], second }).ToArray());
            buffer.GuessSegmentProperties();
            font.Shape(buffer, Feature.Parse("-liga"), Feature.Parse("-ccmp"));
            var places = buffer.GetGlyphPositionSpan();
            found[i] = [];
            for (var k = 0; k < codes.Length; k++)
                if (places[2 * k].XAdvance - plain is var shift and not 0)
                    found[i].Add((FontInfo.Pair(codes[i], codes[k]), shift / unit));
        });
        var all = found.SelectMany(f => f).OrderBy(f => f.Pair).ToList();
        return (all.Select(f => f.Pair).ToArray(), all.Select(f => f.Shift).ToArray());
    }
}
