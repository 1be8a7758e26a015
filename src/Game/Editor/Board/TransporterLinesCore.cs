using System.Linq;

namespace Brisvale.Game;

/// <summary>The look of the conveyors' lines: a numbered mark on each cell, and a stroke to the next one.</summary>
public sealed class TransporterLinesCore : Behaviour
{
    const float MarkSize = 0.5f, StrokeWidth = 0.11f;

    /// <summary>Of the mark of a cell that isn't locked.</summary>
    const float LightAlpha = 0.55f;

    // Set by the scene, one for each line. Higher lines begin with the first one again.
    public Rgba[] LineColors = [];
    public string[] badges = [];

    public void Draw(Sketch sketch, CreatorFieldAssistant board)
    {
        foreach (var id in board.Slots.Select(x => x.Data.transporter_idx).Where(id => id > 0).Distinct())
        {
            var line = board.GetLine(id);
            var look = (id - 1) % LineColors.Length;
            for (var i = 0; i < line.Count; i++) DrawStroke(sketch, line[i], line[(i + 1) % line.Count], LineColors[look]);
            foreach (var slot in line)
            {
                var mark = sketch.Badge(badges[look], $"{slot.Data.transporter_step}", new Vector2(slot.x, slot.y), MarkSize);
                if (!slot.Data.transporter_isTile) mark.Color = mark.Color.WithAlpha(LightAlpha);
            }
        }
    }

    /// <summary>A gap in the strokes shows where the ring isn't closed.</summary>
    static void DrawStroke(Sketch sketch, CreatorSlot from, CreatorSlot to, Rgba color)
    {
        Vector2 a = new(from.x, from.y), b = new(to.x, to.y);
        if (Vector2.DistanceSquared(a, b) == 1) sketch.Put(null, (a + b) / 2, Vector2.Max(Vector2.Abs(b - a), new Vector2(StrokeWidth))).Color = color;
    }
}
