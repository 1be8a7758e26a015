/*
 * Holds the packed pictures, fonts and sounds to what the game relies on: few textures at a time,
 * complete letters, clips under their names. Where Assets or Sounds are asked, a headless app is
 * opened first; the sprite index is read straight from its file and needs none. Nothing is built
 * here, so the content must have been packed before.
 */
using System.IO;
using System.Linq;
using Xunit;

namespace Brisvale.Builder.Tests;

/// <summary>The game's own content, as the build has packed it.</summary>
public sealed class ArtKitTests
{
    [Fact]
    public void A_level_screen_needs_few_textures()
    {
        using var app = App.Headless();
        // A set, so that sprites of one atlas count once. The textures of both fonts join it, and
        // all of them together must fit into one batch.
        var textures = new HashSet<Texture>();
        foreach (var name in (string[])["board/SimpleChipRed", "board/tiles/Ground-lt-0", "ui/panel", "icons/coin",
            "effects/glow", "ui/background-level", "board-frame", "puppets/keeper/hair"])
            textures.Add(Assets.Load<Sprite>(name)!.Texture);
        textures.Add(Assets.Load<Font>("nunito-black")!.Texture);
        textures.Add(Assets.Load<Font>("nunito-extrabold")!.Texture);

        Assert.True(textures.Count <= Batch.MaxTextures, $"{textures.Count} textures");
        // Pixels divided by pixels per unit: the chip is 1.125 units wide.
        Assert.Equal(1.125f, Assets.Load<Sprite>("board/SimpleChipRed")!.Size.X / Assets.Load<Sprite>("board/SimpleChipRed")!.PixelsPerUnit);
        Assert.Equal(new Vector2(512, 384), Assets.Load<Texture>("board-frame") is { } frame ? new Vector2(frame.Width, frame.Height) : default);
    }

    [Theory]
    [InlineData(PictureQuality.Low)]
    [InlineData(PictureQuality.Usual)]
    public void What_appears_during_a_cascade_brings_no_texture(PictureQuality quality)
    {
        var index = SpriteIndex.Read(Path.Combine(ContentFiles.Folder, ContentFiles.Pictures, SpriteIndex.FileOf(quality)));
        // Whatever lies under board/ shares one texture in either quality, except for the tiles,
        // which are left out here.
        Assert.Single(index.Sprites.Where(s => s.Name.StartsWith("board/") && !s.Name.StartsWith("board/tiles/")).Select(s => s.Texture).Distinct());
    }

    [Fact]
    public void Fonts_have_metrics_kerning_and_the_letters_of_their_languages()
    {
        using var app = App.Headless();
        foreach (var name in (string[])["nunito-black", "nunito-extrabold"])
        {
            var font = Assets.Load<Font>(name)!;
            foreach (var letter in "AzŁßЖяẬữ€…") Assert.True(font.Find(letter, out var glyph) && glyph.Advance > 0, $"{name}: {letter}");
            Assert.False(font.Find('漢', out _));
            // The slopes of A and V let them move together, by more than 0.01; two upright stems
            // keep their distance.
            Assert.True(font.Kerning('A', 'V') < -0.01f);
            Assert.Equal(0, font.Kerning('H', 'H'));

            // The capital stands on the base line and reaches the height of capitals; its field reaches out on all sides.
            font.Find('H', out var h);
            // Place.Y is the lower edge and Place.W the height, so the field is CapHeight + 2 *
            // Reach tall.
            Assert.Equal(-font.Reach, h.Place.Y, 0.03f);
            Assert.Equal(font.CapHeight + font.Reach, h.Place.Y + h.Place.W, 0.03f);
        }
    }

    [Fact]
    public void Sound_names_lead_to_clips_with_their_length()
    {
        // Taken before anything is asked, because an unknown sound must give an empty list without
        // adding an error.
        var errors = Log.Errors;
        using var app = App.Headless();
        Assert.Equal(8, Sounds.Of("ChipCrush").Count);
        Assert.InRange(Sounds.Of("YouWin")[0].Length, 1, 10);
        Assert.NotEmpty(Sounds.Of("AddStar"));
        Assert.Empty(Sounds.Of("no such sound"));
        Assert.Equal(errors, Log.Errors);
    }
}
