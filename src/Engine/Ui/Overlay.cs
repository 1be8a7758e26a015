namespace Brisvale.Engine;

/// <summary>Lines of text on top of all, for developers. What isn't written anew in a frame is gone.</summary>
public sealed class Overlay
{
    const string FontName = "nunito-extrabold";

    readonly List<Behaviour> writers = [];
    readonly List<Label> labels = [];
    Canvas? canvas;
    int used;

    /// <param name="x">Pixels from the left.</param>
    /// <param name="y">Pixels from the top to the top of the line.</param>
    /// <param name="text">Shown as it stands, never as tags.</param>
    /// <param name="size">In pixels.</param>
    /// <param name="color">Of the letters.</param>
    public void Text(float x, float y, string text, float size, Rgba color)
    {
        if (used == labels.Count) labels.Add(MakeLabel());
        var label = labels[used++];
        (label.Text, label.Size, label.Color) = (text, size, color);
        label.UiRect.AnchoredPosition = new Vector2(x, -y);
    }

    internal void List(Behaviour writer, bool on)
    {
        if (on) writers.Add(writer);
        else writers.Remove(writer);
    }

    internal void Collect()
    {
        if (writers.Count == 0 && used == 0) return;
        used = 0;
        for (var i = 0; i < writers.Count; i++) Life.Call(writers[i], Calls.Overlay);
        for (var i = used; i < labels.Count; i++) labels[i].Text = "";
        // One unit is one pixel.
        if (canvas != null) canvas.Design = App.Current.Platform.Graphics.Screen;
    }

    Label MakeLabel()
    {
        if (canvas == null)
        {
            canvas = UiRect.Make(nameof(Overlay)).Host.Add<Canvas>();
            canvas.Order = short.MaxValue;
            Scenes.Keep(canvas.Host);
        }

        var line = UiRect.Make("line", canvas.Transform);
        line.AnchorMin = line.AnchorMax = line.Pivot = Vector2.UnitY;
        var label = line.Host.Add<Label>();
        (label.Font, label.Align, label.Rich, label.TakesPointer) = (Assets.Load<Font>(FontName)!, Align.TopLeft, false, false);
        return label;
    }
}
