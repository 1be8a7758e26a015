/*
 * Stretches a two-point line between two transforms: Create takes the bolt from its template, sets
 * both ends and schedules its removal after Life, and each tick copies the current positions of
 * the ends to the line.
 */
namespace Match3Engine;

/// <summary>A bolt from one object to another.</summary>
public sealed class SmoothLightning : Behaviour
{
    const float Life = 0.6f;

    Transform start = null!;
    Transform end = null!;
    LineView? line;

    public static SmoothLightning Create(Transform start, Transform end)
    {
        var bolt = ContentAssistant.main.GetItem<SmoothLightning>(Constants.SMOOTH_LIGHTNING, start.Position);
        bolt.start = start;
        bolt.end = end;
        Destroy(bolt.Host, Life);
        return bolt;
    }

    protected override void OnCreate()
    {
        line = Host.Find<LineView>();
        if (line == null) return;
        line.World = true;
        line.Count = 2;
    }

    protected override void OnTick()
    {
        // When either end is gone, the line keeps its last points until the bolt itself is
        // removed.
        if (line == null || start == null || end == null) return;
        line.Points[0] = start.Position;
        line.Points[^1] = end.Position;
    }
}
