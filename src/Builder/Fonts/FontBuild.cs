/*
 * Packs the letters of all readable fonts into one single-channel texture and writes it beside a
 * metrics file for each font. Loading gathers the fields, placing gives each glyph its area, and
 * only then can the pixels be copied and the metrics written, since both rely on those areas.
 */
using System.IO;
using System.Linq;

namespace Brisvale.Builder;

/// <summary>All fonts, in one texture.</summary>
static class FontBuild
{
    const int Width = 2048 - Atlas.Short, MaxHeight = 8192;

    public static void Run(string[] files, string to, ICollection<ContentError> faults)
    {
        var fonts = new List<(string Name, FontInfo Info)>();
        var fields = new List<(Glyph[] Glyphs, FontFile.Field Field)>();
        foreach (var path in files)
        {
            if (FontFile.Load(path) is not var (info, letters))
            {
                faults.Add(new ContentError(path, 0, "can't be read as a font"));
                continue;
            }
            fonts.Add((Path.GetFileNameWithoutExtension(path), info));
            // Each field keeps a reference to its font's glyph array, so areas set there while
            // placing also show up in the info written at the end.
            fields.AddRange(letters.Select(l => (info.Glyphs, l)));
        }

        if (fonts.Count == 0) return;

        var page = new Skyline(Width, MaxHeight);
        foreach (var (glyphs, field) in fields.OrderByDescending(f => f.Field.Height))
        {
            var (x, y) = page.Place(field.Width, field.Height) ?? throw new InvalidDataException("The fonts have too many letters for one texture");
            glyphs[field.Glyph] = glyphs[field.Glyph] with { Area = new Vector4(x, y, field.Width, field.Height) };
        }

        // The height follows from what placing used, so this can't move above that loop.
        var texture = new TextureInfo("fonts" + TextureInfo.Extension, Width, Atlas.Side(page.Used), Channels: 1);
        var pixels = new byte[texture.Width * texture.Height];
        foreach (var (glyphs, field) in fields)
        {
            var area = glyphs[field.Glyph].Area;
            // One byte is one pixel: row 2 of a field at (100, 5) starts at 7 * Width + 100.
            for (var y = 0; y < field.Height; y++)
                field.Pixels.AsSpan(y * field.Width, field.Width).CopyTo(pixels.AsSpan(((int)area.Y + y) * Width + (int)area.X));
        }

        PixelFile.Write(Path.Combine(to, texture.File), texture, pixels);
        foreach (var (name, info) in fonts) (info with { Texture = texture }).Write(Path.Combine(to, name + ".font"));
    }
}
