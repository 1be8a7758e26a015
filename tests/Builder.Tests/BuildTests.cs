/*
 * Tests the build from source files to what the running game loads. A test writes pictures,
 * settings or packs into a content folder, builds it, then opens an app and asks Assets or the
 * game's loaders for the result. The app comes after the build because it reads what the build has
 * put out. Some tests build again after a change, or damage the output in between, to see what is
 * kept, renewed or replaced.
 */
using System.IO;
using SkiaSharp;
using Xunit;

namespace Brisvale.Builder.Tests;

public sealed class BuildTests : IDisposable
{
    /// <summary>
    /// The test runner makes a new instance of the class for each case, so no case sees the files
    /// of another, and Dispose ends the folder with the case.
    /// </summary>
    readonly ContentFolder content = new();

    public void Dispose() => content.Dispose();

    [Fact]
    public void A_packed_sprite_keeps_its_place_size_and_pixels()
    {
        // The rectangle is left, top, right, bottom: 80 by 60 painted pixels on an empty canvas of
        // 200 by 100.
        content.Paint("pictures/board/apple.png", 200, 100, new SKRectI(40, 20, 120, 80), new SKColor(255, 0, 0, 128));
        content.Paint("pictures/board/pear.png", 60, 60, new SKRectI(0, 0, 60, 60), SKColors.Lime);
        content.Write("pictures/sprites.xml", """
            <Sprites>
              <folder name="board" unit="50" scale="0.5" />
              <sprite name="board/apple" pivot="50 25" />
              <sprite name="board/pear" pad="10" border="1 2 3 4" />
            </Sprites>
            """);

        Assert.Empty(content.Build());
        using var app = App.Headless();
        var apple = Assets.Load<Sprite>("board/apple")!;
        // Case, a doubled slash and the extension make no difference to the name of an asset.
        var pear = Assets.Load<Sprite>("Board//Pear.png")!;

        // Size and Inner stay in pixels of the source, while Area is what was packed: 80 by 60 at
        // the scale 0.5 gives 40 by 30.
        Assert.Equal(new Vector2(200, 100), apple.Size);
        Assert.Equal(new Rect(40, 20, 80, 60), apple.Inner);
        // The settings count the pivot in pixels from the top left, the sprite in shares from the
        // bottom left: 50 / 200 = 0.25 and 1 - 25 / 100 = 0.75.
        Assert.Equal(new Vector2(0.25f, 0.75f), apple.Pivot);
        Assert.Equal(50, apple.PixelsPerUnit);
        Assert.Equal(new Vector2(40, 30), apple.Area.Size);
        // The shadow around a panel lies outside of the rectangle that the panel fills.
        Assert.Equal(new Vector2(40, 40), pear.Size);
        // A pad of 10 on each side leaves 60 - 2 * 10 = 40 as the size, and the picture begins 10
        // before it.
        Assert.Equal(new Rect(-10, -10, 60, 60), pear.Inner);
        // The four numbers of a border are left, top, right and bottom.
        Assert.Equal(new Border(Left: 1, Right: 3, Top: 2, Bottom: 4), pear.Border);
        Assert.Same(apple.Texture, pear.Texture);

        var pixels = PixelFile.Read(File.ReadAllBytes(content.Texture("board")), new TextureInfo("", apple.Texture.Width, apple.Texture.Height, Channels: 4));
        // Where a pixel of the sprite begins in the bytes of the texture: whole rows first, then
        // the column, at four bytes a pixel.
        int Pixel(Sprite s, int x, int y) => (((int)s.Area.Y + y) * s.Texture.Width + (int)s.Area.X + x) * 4;
        // The middle of the packed apple. Colours are multiplied by their alpha, so a red of 255
        // at alpha 128 is stored as 128.
        Assert.Equal([128, 0, 0, 128], pixels.AsSpan(Pixel(apple, 20, 15), 4).ToArray());
        // Its own edge goes on around it, so that tiles join without a seam.
        Assert.Equal([0, 255, 0, 255], pixels.AsSpan(Pixel(pear, -2, -2), 4).ToArray());
    }

    [Fact]
    public void Only_what_changed_is_built_again()
    {
        content.Paint("pictures/board/apple.png", 10, 10, new SKRectI(0, 0, 10, 10), SKColors.Red);
        content.Write("resources/Greeting.txt", "hello");
        content.Build();
        var texture = content.Texture("board");
        // No build would write this text, so it tells whether the atlas was written again.
        File.WriteAllText(texture, "untouched");

        content.Write("resources/Greeting.txt", "good morning");
        // A new picture in another folder must leave the atlas of the board alone, just as the
        // changed text must.
        content.Paint("pictures/town/tree.png", 10, 10, new SKRectI(0, 0, 10, 10), SKColors.Green);
        content.Build();

        using var app = App.Headless();
        Assert.Equal("good morning", Assets.Load<TextAsset>("greeting")!.Text);
        Assert.Equal("untouched", File.ReadAllText(texture));

        content.Paint("pictures/board/apple.png", 10, 10, new SKRectI(0, 0, 10, 10), SKColors.Blue);
        content.Build();
        Assert.NotEqual("untouched", File.ReadAllText(content.Texture("board")));
    }

    [Fact]
    public void Folders_inherit_their_settings_and_may_have_atlases_of_their_own()
    {
        // None of the three names has a setting of its own; what they get comes from the folders
        // above them.
        foreach (var name in (string[])["mill/wheel", "mill/old/sail", "barn/door"])
            content.Paint($"pictures/houses/{name}.png", 40, 40, new SKRectI(0, 0, 40, 40), SKColors.Red);
        content.Write("pictures/sprites.xml", """<Sprites><folder name="houses" unit="50" split="true" /></Sprites>""");
        content.Write("pictures/houses/sprites.xml", """<Sprites><folder name="houses/barn" scale="0.5" /></Sprites>""");

        Assert.Empty(content.Build());
        using var app = App.Headless();
        Sprite wheel = Assets.Load<Sprite>("houses/mill/wheel")!, door = Assets.Load<Sprite>("houses/barn/door")!;

        // With split, each folder directly below houses has its own atlas. What lies deeper, such
        // as mill/old, stays in that of the mill.
        Assert.Same(wheel.Texture, Assets.Load<Sprite>("houses/mill/old/sail")!.Texture);
        Assert.NotSame(wheel.Texture, door.Texture);
        Assert.Equal((50, 40), (wheel.PixelsPerUnit, wheel.Area.Width));
        // The barn sets nothing but a scale, so its width is 40 * 0.5 = 20, and the unit of 50
        // still comes from houses.
        Assert.Equal((50, 20), (door.PixelsPerUnit, door.Area.Width));
    }

    [Theory]
    [InlineData(720, 20)]
    [InlineData(1080, 40)]
    [InlineData(1440, 80)]
    public void Each_window_gets_its_size_of_a_picture_in_the_same_place(int windowHeight, int packedWidth)
    {
        // The 80 pixels are packed at 80 * 0.5 = 40 for the usual window, at half of that for the
        // low one, and in full for the sharp one.
        content.Paint("pictures/town/mill.png", 80, 80, new SKRectI(0, 0, 80, 80), SKColors.Red);
        content.Write("pictures/sprites.xml", """<Sprites><folder name="town" scale="0.5" low="0.5" /></Sprites>""");

        Assert.Empty(content.Build(sharp: true));
        // The height of the screen decides which of the packed sizes the app takes, so the
        // platform is made by hand here.
        using var app = new App(new Platform { Graphics = new QuietGraphics { Screen = new Vector2(2560, windowHeight) } });
        var mill = Assets.Load<Sprite>("town/mill")!;

        Assert.Equal(packedWidth, mill.Area.Width);
        // The quad is in units and mustn't depend on the packed size: 80 source pixels at 100 a
        // unit make 0.8, centred on the pivot.
        Assert.Equal(new Rect(-0.4f, -0.4f, 0.8f, 0.8f), mill.Quad);
    }

    [Fact]
    public void Each_build_is_newer_than_the_packs_that_were_published_before_it()
    {
        content.Write("packs.xml", """<Packs><pack name="settings" holds="*" /></Packs>""");
        content.Write("resources/BundlesJson/android/bundles_4.json", """{"data": {"settings": 1}}""");
        content.Build();
        // As if it had been long ago.
        File.WriteAllText(Path.Combine(content.Output, ContentFiles.Mark), "7");
        // The published folder is named after the mark that the build left, here v7.
        var published = Publishing.Run(content.Output, Path.Combine(content.Output, "served"));
        Assert.True(File.Exists(Path.Combine(published, "settings.bundle")));
        Assert.Equal("v7", Path.GetFileName(published));

        content.Build();
        using var app = App.Headless();
        // The list in the source says version 1, and the clock of this build must have carried the
        // mark beyond 7. A game that holds the published pack would otherwise not see the built-in
        // one as newer.
        Assert.True(Assert.Single(Game.BundleList.BuiltIn()!).version > 7);
    }

    [Fact]
    public void Only_a_picture_in_its_own_size_gives_its_texture_a_side_that_is_a_power_of_two()
    {
        // At the scale 0.5 the picture would measure 32 by 64, both powers of two, so the shrunk
        // one shows that such sides are avoided on purpose.
        foreach (var name in (string[])["tile", "shrunk", "shared"]) content.Paint($"pictures/ui/{name}.png", 64, 128, new SKRectI(0, 0, 64, 128), SKColors.Red);
        content.Write("pictures/sprites.xml", """
            <Sprites><sprite name="ui/tile" alone="true" scale="1" /><sprite name="ui/shrunk" alone="true" scale="0.5" /></Sprites>
            """);

        Assert.Empty(content.Build());
        using var app = App.Headless();
        Sprite tile = Assets.Load<Sprite>("ui/tile")!, shrunk = Assets.Load<Sprite>("ui/shrunk")!;
        Texture[] others = [shrunk.Texture, Assets.Load<Sprite>("ui/shared")!.Texture];

        Assert.Equal((64, 128), (tile.Texture.Width, tile.Texture.Height));
        // Neither side may be a power of two, not merely one of them.
        Assert.DoesNotContain(others, texture => int.IsPow2(texture.Width) || int.IsPow2(texture.Height));
        // Shrinking changes the texels and not the place that the sprite takes up.
        Assert.Equal(tile.Quad, shrunk.Quad);
    }

    [Fact]
    public void A_broken_pack_of_the_game_gives_way_to_the_built_in_content()
    {
        content.Write("packs.xml", """<Packs><pack name="settings" holds="*" /></Packs>""");
        content.Write("resources/BundlesJson/android/bundles_4.json", """{"data": {"settings": 1}}""");
        content.Write("resources/SettingsBundles/Note.txt", "hello");
        content.Build();
        var pack = Path.Combine(content.Output, "packs", "settings.bundle");

        // The whole pack has to come first, because the second round cuts the last 40 bytes off
        // the same file. Each round opens an app of its own.
        foreach (var whole in (bool[])[true, false])
        {
            if (!whole) File.WriteAllBytes(pack, File.ReadAllBytes(pack)[..^40]);
            using var app = App.Headless();
            var task = new Game.LoadInitialBundleTask("settings");
            task.Do();
            // The task must complete with a broken pack as well. The note is then still found,
            // though the pack counts as not loaded.
            Assert.True(task.IsCompleted);
            Assert.Equal(whole, Game.AssetBundlesLoader.IsAssetBundleLoaded("settings"));
            Assert.Equal("hello", Game.AssetBundlesLoader.GetSettingsXMLAsset(null, "Note")!.Text);
        }
    }

    [Fact]
    public void A_single_picture_goes_into_its_pack_and_takes_the_place_of_the_one_in_the_atlas()
    {
        content.Write("packs.xml", """<Packs><pack name="commonresources" holds="Blueprints/" /></Packs>""");
        content.Write("resources/BundlesJson/android/bundles_4.json", """{"data": {"commonresources": 1}}""");
        // The two pictures differ in size, 8 by 8 for the atlas and 30 by 20 for the pack, so the
        // size below tells which one was found.
        content.Paint("pictures/StoryPhotos/mill.png", 8, 8, new SKRectI(0, 0, 8, 8), SKColors.Red);
        content.Paint("resources/Blueprints/ResBundles/StoryPhotos/mill.png", 30, 20, new SKRectI(0, 0, 30, 20), SKColors.Blue);

        Assert.Empty(content.Build());
        using var app = App.Headless();
        Game.AssetBundlesLoader.CreateInstance(dontDestroyOnLoad: true);

        Assert.Equal(new Vector2(30, 20), Game.StoryPictures.At("StoryPhotos/mill")!.Size);
    }

    [Fact]
    public void Broken_files_are_named_and_the_rest_is_built()
    {
        content.Write("pictures/board/apple.png", "no picture");
        content.Write("fonts/letters.ttf", "no font");
        content.Write("sounds/crash.ogg", "no sound");
        content.Paint("pictures/board/pear.png", 10, 10, new SKRectI(0, 0, 10, 10), SKColors.Red);

        var faults = content.Build();

        Assert.Equal(3, faults.Count);
        Assert.Contains(faults, f => f.File.EndsWith("apple.png"));
        Assert.Contains(faults, f => f.File.EndsWith("letters.ttf"));
        Assert.Contains(faults, f => f.File.EndsWith("crash.ogg"));
        using var app = App.Headless();
        var lines = new List<LogLine>();
        // Listens just while the three sprites are loaded. The handler is taken off again because
        // the log is shared and would go on filling the list.
        Log.Written += lines.Add;
        Sprite? pear = Assets.Load<Sprite>("board/pear"), apple = Assets.Load<Sprite>("board/apple"), again = Assets.Load<Sprite>("Board/Apple.png");
        Log.Written -= lines.Add;

        Assert.NotNull(pear);
        Assert.True(apple != null && apple == again, "a loud picture stands in its place");
        // The broken picture was asked for twice, under two spellings, and logs one line; the
        // sound pear logs none.
        Assert.Equal("pictures/board/apple.png: can't be read as a picture", Assert.Single(lines).Text);
    }
}
