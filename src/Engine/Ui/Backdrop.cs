namespace Brisvale.Engine;

/// <summary>
/// Has the picture on the same object show the scenes behind the interface, out of focus, as they were right after it was switched on
/// or the screen changed its size. Over another backdrop it shows nothing, so that a window below can still be seen; once that one goes,
/// it takes its place.
/// </summary>
public sealed class Backdrop : Behaviour
{
    /// <summary>Pixels of the screen for each one of the texture.</summary>
    const int Coarse = 3;

    static readonly float[] Weights = [0.06f, 0.24f, 0.4f, 0.24f, 0.06f];

    enum Step
    {
        None,
        Draw,
        Blur,
    }

    RenderTarget? shown;

    /// <summary>Will take its place once it is blurred.</summary>
    RenderTarget? coming;

    /// <summary>Its size when the picture was asked for; none before that.</summary>
    Vector2 screen;

    Step next;

    internal override void OnSwitched(bool on)
    {
        var app = App.Current;
        if (host.Get<Picture>() is not { } picture || app.Platform.IsQuiet) return;
        picture.Texture = null;
        picture.Enabled = false;
        shown?.Free();
        coming?.Free();
        shown = coming = null;
        screen = default;
        if (on) app.Ui.Backdrops.Add(this);
        else LetGo();
    }

    /// <summary>Before a frame is drawn, when all that moves or redraws itself has done so.</summary>
    // PERF: the frame that opens a window has enough to do. Its veil has only begun to fade in when the picture is there.
    internal void Take()
    {
        var now = App.Current.Platform.Graphics.Screen;
        if (screen != now)
        {
            screen = now;
            next = Step.Draw;
            return;
        }

        switch (next)
        {
            case Step.Draw:
                var size = RenderTarget.Fit(screen / Coarse);
                coming?.Free();
                coming = new RenderTarget((int)size.X, (int)size.Y);
                App.Current.Views.DrawScenes(coming);
                next = Step.Blur;
                break;
            case Step.Blur:
                Blur(coming!);
                shown?.Free();
                (shown, coming) = (coming, null);
                next = Step.None;
                break;
        }
    }

    /// <summary>While it fades away, the next one takes a picture of its own.</summary>
    public void LetGo() => App.Current.Ui.Backdrops.RemoveSame(this);

    void Blur(RenderTarget scenes)
    {
        var other = new RenderTarget(scenes.Width, scenes.Height);
        Spread(scenes, other, new Vector2(1.5f / scenes.Width, 0));
        Spread(other, scenes, new Vector2(0, 1.5f / scenes.Height));
        other.Free();
        var picture = host.Get<Picture>()!;
        picture.Texture = scenes.Texture;
        picture.Enabled = true;
    }

    /// <summary>Lays the texture over itself, moved by so much to both sides; a share of the texture.</summary>
    void Spread(RenderTarget from, RenderTarget to, Vector2 step)
    {
        var painter = App.Current.Views.Painter;
        painter.Begin(to.Id, new Vector2(to.Width, to.Height), Rgba.Black);
        var quads = painter.Quads(this, Weights.Length, from.Texture, null, out var slot);
        for (var i = 0; i < Weights.Length; i++)
        {
            var moved = step * (i - Weights.Length / 2);
            // Only light is added, so the parts make up the whole.
            var common = new Vertex { Color = ((Ink)new Rgba(Weights[i], Weights[i], Weights[i])).Glowing, Slot = slot };
            quads[i * 4] = common with { Position = new(-1, -1), Uv = new Vector2(0, 1) + moved };
            quads[i * 4 + 1] = common with { Position = new(-1, 1), Uv = moved };
            quads[i * 4 + 2] = common with { Position = new(1, 1), Uv = new Vector2(1, 0) + moved };
            quads[i * 4 + 3] = common with { Position = new(1, -1), Uv = Vector2.One + moved };
        }

        painter.End();
    }
}
