/*
 * Draws sprites through a real App whose graphics is the nested Card, then looks at what the card
 * was given. The constructor makes the app and its camera, Put adds sprites, and a step of the app
 * draws them, so Calls says nothing before that step. Begin empties Calls, which leaves the
 * picture begun last, while TextureBytes goes on adding up over the life of the card.
 */
using System.Linq;
using System.Runtime.InteropServices;
using Xunit;

namespace Brisvale.Engine.Tests;

/// <summary>What reaches the graphics card.</summary>
public sealed class PainterTests : IDisposable
{
    readonly Card card = new();
    readonly App app;

    public PainterTests()
    {
        app = new App(new Platform { Graphics = card });
        new SceneObject("camera").Add<Camera>();
    }

    public void Dispose() => app.Dispose();

    /// <summary>
    /// A new texture at each call, so sprites from two calls never share one.
    /// </summary>
    static Sprite OwnTexture() => Sprite.Of(new Texture(2, 2, new byte[16]));

    static SpriteView Put(Sprite sprite)
    {
        var view = new SceneObject("sprite").Add<SpriteView>();
        view.Sprite = sprite;
        return view;
    }

    /// <summary>
    /// A sprite has four corners, so vertices divided by four count sprites. Ten and five sprites
    /// of two textures share one call of 15, while a run of 800 is drawn alone and leaves the other
    /// 5 to a second call.
    /// </summary>
    [Theory]
    [InlineData(10, "15")]
    [InlineData(800, "800 5")]
    public void Only_a_long_run_of_one_texture_keeps_its_draw_call_to_itself(int run, string calls)
    {
        Sprite first = OwnTexture(), second = OwnTexture();
        for (var i = 0; i < run + 5; i++) Put(i < run ? first : second);
        app.Step(1 / 60f);

        Assert.Equal(calls, string.Join(' ', card.Calls.Select(call => call.Vertices.Length / 4)));
    }

    /// <summary>
    /// With a run of 1 the texture changes at each sprite. With 300 there are 3600 / 300 = 12 runs,
    /// so one call for each run would already exceed the limit of eight.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(300)]
    public void Four_textures_in_bad_order_take_eight_calls_at_most(int run)
    {
        Sprite[] sprites = [OwnTexture(), OwnTexture(), OwnTexture(), OwnTexture()];
        // ToList makes the sprites now; the query alone would create none before the step.
        var views = Enumerable.Range(0, 3600).Select(i => Put(sprites[i / run % 4])).ToList();
        app.Step(1 / 60f);

        Assert.InRange(card.Calls.Count, 1, 8);
        // Compares the texture of each corner in the order the views were made with the one its
        // slot stands for in its own call. Fewer calls must change neither the order nor the
        // texture of a sprite.
        Assert.Equal(
            views.SelectMany(view => Enumerable.Repeat(view.Sprite!.Texture.IdOn(card), 4)),
            card.Calls.SelectMany(call => call.Vertices.Select(v => call.Textures[v.Slot])));
    }

    [Fact]
    public void A_material_changes_all_four_corners_and_leaves_nothing_for_the_next_frame()
    {
        SpriteView view = Put(OwnTexture());
        view.OwnMaterial().Set("_Sat", 0);
        app.Step(1 / 60f);
        Assert.Equal([255, 255, 255, 255], card.Calls[0].Vertices.Select(v => (int)v.Amount));

        // Without the material the same view must give plain corners again, with no amount left
        // from the frame before.
        view.Material = null;
        app.Step(1 / 60f);
        Assert.All(card.Calls[0].Vertices, v => Assert.True(v.IsPlain));
    }

    [Fact]
    public void A_colour_arrives_as_red_green_blue_and_alpha_with_the_alpha_multiplied_in()
    {
        Put(OwnTexture()).Color = new Rgba(1, 0.5f, 0, 0.8f);
        app.Step(1 / 60f);

        // Red is 1 x 0.8 x 255 = 204 and green 0.5 x 0.8 x 255 = 102; alpha itself stays 204.
        Assert.Equal([204, 102, 0, 204], MemoryMarshal.AsBytes([card.Calls[0].Vertices[0].Color]).ToArray());
    }

    [Fact]
    public void A_texture_made_in_play_brings_its_smaller_sizes()
    {
        OwnTexture().Texture.IdOn(card);

        // Four pixels of the full size and one of the 1 x 1 size, at four bytes each, make 20
        // bytes.
        Assert.Equal([(2 * 2 + 1) * 4], card.TextureBytes);
    }

    /// <summary>Keeps the draw calls of the last picture.</summary>
    sealed class Card : IGraphics
    {
        public readonly List<(Vertex[] Vertices, int[] Textures)> Calls = [];
        public readonly List<int> TextureBytes = [];

        public Vector2 Screen => new(1280, 720);

        public int AddTexture(int width, int height, int channels)
        {
            // The number returned is the new count, so numbers start at 1 and Fill subtracts one
            // to find the entry.
            TextureBytes.Add(0);
            return TextureBytes.Count;
        }

        public void Fill(int texture, in PixelRows rows) => TextureBytes[texture - 1] += rows.Bytes.Length;

        public void Begin(int target, Rgba? clear) => Calls.Clear();
        /// <summary>
        /// Keeps copies, so that the record doesn't depend on what the painter does with its
        /// buffers afterwards.
        /// </summary>
        public void Draw(in Batch batch) => Calls.Add((batch.Vertices.ToArray(), batch.Textures.ToArray()));
        public void End() { }
        public void Free(int id) { }
        public int AddTarget(int width, int height) => throw new NotSupportedException();
        public byte[] Read(int target) => throw new NotSupportedException();
    }
}
