using System.IO;
using System.Runtime.InteropServices;

namespace Brisvale.Engine;

/// <summary>
/// One letter. <c>Place</c> tells where its picture is drawn (left, bottom, width, height), in shares of the text's size from the
/// pen on the base line; without a width there is nothing to draw. <c>Area</c> is the picture in the texture: left, top, width,
/// height in pixels.
/// </summary>
public readonly record struct Glyph(int Code, float Advance, Vector4 Place, Vector4 Area);

/// <summary>What the builder made of a font: all that text layout needs, without a pixel.</summary>
public sealed record FontInfo
{
    /// <summary>Fonts may share one.</summary>
    public required TextureInfo Texture { get; init; }
    /// <summary>From the base line up, as a share of the text's size; the descent is positive too.</summary>
    public float Ascent { get; init; }
    public float Descent { get; init; }
    public float LineHeight { get; init; }
    public float CapHeight { get; init; }
    /// <summary>How far the distance field reaches out of a letter, as a share of the text's size.</summary>
    public float Reach { get; init; }

    /// <summary>Sorted by code.</summary>
    public required Glyph[] Glyphs { get; init; }

    /// <summary>Pairs that stand closer or wider, sorted: the first letter's code in the upper half, the second's in the lower one.</summary>
    public required uint[] Pairs { get; init; }
    public required float[] Shifts { get; init; }

    public static uint Pair(int first, int second) => (uint)first << 16 | (uint)second;

    public static FontInfo Read(string path) => Read(File.ReadAllBytes(path));

    public static FontInfo Read(byte[] file)
    {
        using var reader = new BinaryReader(new MemoryStream(file));
        float Number() => reader.ReadSingle();
        Vector4 Four() => new(Number(), Number(), Number(), Number());

        var texture = TextureInfo.Read(reader);
        float ascent = Number(), descent = Number(), line = Number(), caps = Number(), reach = Number();
        var glyphs = new Glyph[reader.ReadInt32()];
        for (var i = 0; i < glyphs.Length; i++) glyphs[i] = new Glyph(reader.ReadInt32(), Number(), Four(), Four());

        var count = reader.ReadInt32();
        var pairs = MemoryMarshal.Cast<byte, uint>(reader.ReadBytes(count * sizeof(uint))).ToArray();
        var shifts = MemoryMarshal.Cast<byte, float>(reader.ReadBytes(count * sizeof(float))).ToArray();
        return new FontInfo
        {
            Texture = texture,
            Ascent = ascent,
            Descent = descent,
            LineHeight = line,
            CapHeight = caps,
            Reach = reach,
            Glyphs = glyphs,
            Pairs = pairs,
            Shifts = shifts,
        };
    }

    public void Write(string path)
    {
        using var writer = new BinaryWriter(File.Create(path));
        void Four(Vector4 v)
        {
            for (var i = 0; i < 4; i++) writer.Write(v[i]);
        }

        Texture.Write(writer);
        foreach (var f in (ReadOnlySpan<float>)[Ascent, Descent, LineHeight, CapHeight, Reach]) writer.Write(f);
        writer.Write(Glyphs.Length);
        foreach (var glyph in Glyphs)
        {
            writer.Write(glyph.Code);
            writer.Write(glyph.Advance);
            Four(glyph.Place);
            Four(glyph.Area);
        }
        writer.Write(Pairs.Length);
        writer.Write(MemoryMarshal.AsBytes(Pairs.AsSpan()));
        writer.Write(MemoryMarshal.AsBytes(Shifts.AsSpan()));
    }
}
