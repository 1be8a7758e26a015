namespace Brisvale.Engine;

/// <summary>
/// Has the picture on the same object show the scenes behind the interface, out of focus, as they were right after it was switched on.
/// Over another backdrop it shows nothing, so that a window below can still be seen.
/// </summary>
public sealed class Backdrop : Behaviour
{
    /// <summary>Pixels of the screen for each one of the texture.</summary>
    const int Coarse = 3;

    static readonly float[] Weights = [0.06f, 0.24f, 0.4f, 0.24f, 0.06f];

    enum Step
    {
        None,
        Wait,
        Draw,
        Blur,
    }

    RenderTarget? shown;
    Step next;

    internal override void OnSwitched(bool on)
    {
        var app = App.Current;
        if (host.Get<Picture>() is not { } picture || app.Platform.IsQuiet) return;
        picture.Texture = null;
        shown?.Free();
        shown = null;
        next = Step.None;
        picture.Enabled = false;
        if (!on)
        {
            LetGo();
            return;
        }

        if (app.Ui.Backdrop is not null) return;
        app.Ui.Backdrop = this;
        next = Step.Wait;
    }

    /// <summary>Before a frame is drawn, when all that moves or redraws itself has done so.</summary>
    // PERF: the frame that opens a window has enough to do. Its veil has only begun to fade in when the picture is there.
    internal void Take()
    {
        switch (next)
        {
            case Step.Wait:
                next = Step.Draw;
                break;
            case Step.Draw:
                var size = RenderTarget.Fit(App.Current.Platform.Graphics.Screen / Coarse);
                shown = new RenderTarget((int)size.X, (int)size.Y);
                App.Current.Views.DrawScenes(shown);
                next = Step.Blur;
                break;
            case Step.Blur:
                Blur(shown!);
                next = Step.None;
                break;
        }
    }

    /// <summary>While it fades away, the next one takes a picture of its own.</summary>
    public void LetGo()
    {
        if (ReferenceEquals(App.Current.Ui.Backdrop, this)) App.Current.Ui.Backdrop = null;
    }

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
