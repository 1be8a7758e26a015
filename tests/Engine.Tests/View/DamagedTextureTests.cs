/*
 * Checks that a picture whose pixel file is damaged gets replaced by the one of the next lower
 * quality, and that the log names the bad file once. The constructor points the static
 * ContentFiles.Folder at a temporary folder, and Dispose puts the old value back before it deletes
 * that folder. WriteQuality fills the folder with an index and a pixel file for one quality, and
 * FileOf gives the path that both the writing and the damaging use.
 */
using System.IO;
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class DamagedTextureTests : IDisposable
{
    readonly string before = ContentFiles.Folder;
    readonly string folder = Directory.CreateTempSubdirectory("brisvale-").FullName;

    public DamagedTextureTests()
    {
        Directory.CreateDirectory(Path.Combine(folder, ContentFiles.Pictures));
        ContentFiles.Folder = folder;
    }

    public void Dispose()
    {
        ContentFiles.Folder = before;
        Directory.Delete(folder, true);
    }

    [Fact]
    public void A_damaged_page_is_named_once_and_its_pictures_come_from_the_next_quality()
    {
        WriteQuality(PictureQuality.Usual, size: 40);
        WriteQuality(PictureQuality.Low, size: 20);
        // Only the pixels are spoilt. The index of this quality still lists the ball, so loading
        // the sprite succeeds and the damage shows when the texture goes to the card.
        File.WriteAllBytes(FileOf(PictureQuality.Usual), [1, 2, 3]);
        var lines = new List<LogLine>();
        var card = new TextureKeeper { Screen = new Vector2(1600, 1000) };
        using var app = new App(new Platform { Graphics = card });
        Log.Written += lines.Add;
        try
        {
            var ball = Assets.Load<Sprite>("ball")!;
            var texture = ball.Texture;
            texture.IdOn(card);
            app.Step(0.02f);
            // The width tells the qualities apart: 40 would be the damaged page, 20 is the lower
            // one.
            Assert.Equal((20, 1), (ball.Texture.Width, lines.Count));
            Assert.Contains(FileOf(PictureQuality.Usual), lines[0].Text);

            ball.Texture.IdOn(card);
            Assert.Single(lines);
            Assert.Equal(new Vector2(1, 1), ball.Size);
        }
        finally
        {
            // Log.Written is static, so a handler left behind would go on collecting the lines of
            // later tests.
            Log.Written -= lines.Add;
        }
    }

    string FileOf(PictureQuality quality) => Path.Combine(folder, ContentFiles.Pictures, $"things.{quality}.pixels");

    void WriteQuality(PictureQuality quality, int size)
    {
        var texture = new TextureInfo(Path.GetFileName(FileOf(quality)), size, size, 4);
        PixelFile.Write(FileOf(quality), texture, new byte[size * size * 4]);
        var whole = new Vector4(0, 0, size, size);
        new SpriteIndex
        {
            Textures = [texture],
            Sprites = [new SpriteInfo("ball", 0, whole, Vector2.One, new Vector4(0, 0, 1, 1), Vector2.Zero, size, Vector4.Zero, "")],
        }.Write(Path.Combine(folder, ContentFiles.Pictures, SpriteIndex.FileOf(quality)));
    }
}
