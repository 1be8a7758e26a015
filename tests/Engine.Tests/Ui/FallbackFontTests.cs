/*
 * Checks where a label finds letters that its own font lacks. The constructor writes three small
 * fonts to a temporary folder and points the static ContentFiles.Folder at it, which has to happen
 * before a test creates its stage; Dispose puts the old folder back. The fonts differ in advance,
 * so the measured width tells which font a letter came from.
 */
using System.IO;
using System.Linq;
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class FallbackFontTests : IDisposable
{
    readonly string before = ContentFiles.Folder;
    readonly string folder = Directory.CreateTempSubdirectory("brisvale-").FullName;

    public FallbackFontTests()
    {
        Directory.CreateDirectory(Path.Combine(folder, "fonts"));
        WriteFont("own", "a", advance: 0.5f);
        WriteFont("greek", "aλ", advance: 1);
        WriteFont("symbols", "λ★", advance: 2);
        ContentFiles.Folder = folder;
    }

    public void Dispose()
    {
        ContentFiles.Folder = before;
        Directory.Delete(folder, true);
    }

    [Theory]
    [InlineData("aa", 10, 0)]
    [InlineData("aλ", 15, 0)]
    [InlineData("★a", 25, 0)]
    [InlineData("☂a☂", 17, 1)]
    public void A_missing_letter_comes_from_the_first_font_that_has_it_or_is_a_box(string text, float width, int warnings)
    {
        using var stage = new UiStage();
        var label = stage.Box("label", 0, 0, 200, 100).Host.Add<Label>();
        (label.Font, label.Size, label.Text) = (Assets.Load<Font>("own")!, 10, text);
        var lines = new List<LogLine>();
        // Listens only while the width is measured, since that is when the letters are looked up.
        // The removal works because two delegates for the same method and list are equal.
        Log.Written += lines.Add;
        var measured = label.PreferredWidth;
        Log.Written -= lines.Add;

        Assert.Equal(width, measured, 3);
        Assert.Equal(warnings, lines.Count);
    }

    void WriteFont(string name, string letters, float advance) => new FontInfo
    {
        Texture = new TextureInfo("fonts.pixels", 1, 1, 1),
        Glyphs = [.. letters.Select(c => new Glyph(c, advance, Vector4.One, Vector4.One))],
        Pairs = [],
        Shifts = [],
    }.Write(Path.Combine(folder, "fonts", name + ".font"));
}
