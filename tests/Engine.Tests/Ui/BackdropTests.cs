/*
 * Checks that a Backdrop draws what lies behind a window into targets of its own before the
 * window's picture shows, then stops, and frees the target when switched off. A fake graphics card
 * counts passes and living targets while the app is stepped frame by frame.
 */
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class BackdropTests
{
    /// <summary>Counts the targets that are there, and how often one is drawn into. None may cost a driver new shaders by its size.</summary>
    sealed class Card : IGraphics
    {
        /// <summary>
        /// Textures and targets share one row of ids from 1 up, which leaves 0 for the screen.
        /// </summary>
        int last;

        public Vector2 Screen => new(1024, 768);

        public HashSet<int> Targets { get; } = [];

        public int Passes { get; set; }

        public int AddTexture(int width, int height, int channels) => ++last;

        public int AddTarget(int width, int height)
        {
            // Throws inside the engine's own call, so a side of 512, say, fails the test.
            Assert.False(int.IsPow2(width) || int.IsPow2(height), $"{width} x {height}");
            Targets.Add(++last);
            return last;
        }

        public void Begin(int target, Rgba? clear) => Passes += target == 0 ? 0 : 1;
        public void Free(int id) => Targets.Remove(id);
        public void Fill(int texture, in PixelRows rows) { }
        public void Draw(in Batch batch) { }
        public void End() { }
        public byte[] Read(int target) => [];
    }

    [Fact]
    public void A_window_opens_before_it_blurs_what_lies_behind_it()
    {
        var card = new Card();
        using var app = new App(new Platform { Graphics = card });
        var root = UiRect.Make("root");
        root.Host.Add<Canvas>();
        var veil = UiRect.Make("veil", root);
        var picture = veil.Host.Add<Picture>();
        veil.Host.Add<Backdrop>();
        // The second round shows that a veil switched on again starts afresh.
        for (var time = 0; time < 2; time++)
        {
            var frames = new List<(int, bool)>();
            for (var i = 0; i < 4; i++)
            {
                card.Passes = 0;
                app.Step(0.02f);
                frames.Add((card.Passes, picture.Enabled));
            }

            // The picture stays off while the first pass is drawn and comes on with the two of the
            // third frame. After that the result is kept, without further passes.
            Assert.Equal([(0, false), (1, false), (2, true), (0, true)], frames);
            Assert.Single(card.Targets);
            veil.Host.SetActive(false);
            Assert.Empty(card.Targets);
            veil.Host.SetActive(true);
        }
    }
}
