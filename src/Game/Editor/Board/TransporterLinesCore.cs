using System.Linq;

namespace Brisvale.Game;

/// <summary>The look of the conveyors' lines: a numbered marker on each cell, and an arrow to the next one.</summary>
public sealed class TransporterLinesCore : Behaviour
{
    const float MarkerSize = 0.42f, Rim = 0.07f, StrokeWidth = 0.11f, ArrowSize = 0.36f;

    static readonly Rgba EndRim = new(0.12f, 0.1f, 0.25f, 1);

    // Set by the scene, one for each line. Higher lines begin with the first one again.
    public Rgba[] LineColors = [];

    /// <summary>For cells that aren't locked, and for the line's tool while it is chosen.</summary>
    public Rgba[] LightLineColors = [];

    public Rgba LineColor(int id, bool light) => (light ? LightLineColors : LineColors)[(id - 1) % LineColors.Length];

    public void GenerateTransportersLines(Sketch sketch, CreatorFieldAssistant board)
    {
        foreach (var id in board.Slots.Select(x => x.Data.transporter_idx).Where(id => id > 0).Distinct())
        {
            var line = board.GetLine(id);
            for (var i = 0; i < line.Count; i++) DrawStroke(sketch, line[i], line[(i + 1) % line.Count], LineColor(id, light: false));
            foreach (var slot in line) DrawMarker(sketch, slot, isStart: slot == line[0], isFinal: slot == line[^1]);
        }
    }

    /// <summary>A gap in the strokes shows where the ring isn't closed.</summary>
    static void DrawStroke(Sketch sketch, CreatorSlot from, CreatorSlot to, Rgba color)
    {
        Vector2 a = new(from.x, from.y), b = new(to.x, to.y);
        if (Vector2.DistanceSquared(a, b) != 1) return;
        var (middle, angle) = ((a + b) / 2, float.RadiansToDegrees(MathF.Atan2(b.Y - a.Y, b.X - a.X)));
        sketch.Put(null, middle, new Vector2(1, StrokeWidth), angle).Color = color;
        sketch.Put("ui/glyph-play", middle, new Vector2(ArrowSize), angle).Color = color;
    }

    /// <summary>The start stands on a corner; the final one has a dark rim.</summary>
    void DrawMarker(Sketch sketch, CreatorSlot slot, bool isStart, bool isFinal)
    {
        var (cell, at, angle) = (slot.Data, new Vector2(slot.x, slot.y), isStart ? 45 : 0);
        sketch.Put(null, at, new Vector2(MarkerSize + Rim * (isFinal ? 2 : 1)), angle).Color = isFinal ? EndRim : Rgba.White;
        sketch.Put(null, at, new Vector2(MarkerSize), angle).Color = LineColor(cell.transporter_idx, light: !cell.transporter_isTile);
        sketch.Write($"{cell.transporter_step}", at, MarkerSize * 0.66f);
    }
}
