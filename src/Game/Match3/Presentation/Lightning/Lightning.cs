namespace Match3Engine;

/// <summary>A bolt of straight pieces from bend to bend.</summary>
public sealed class Lightning : JaggedBolt
{
    public static Lightning Create(int bend, Transform start, Transform end)
    {
        var bolt = ContentAssistant.main.GetItem<Lightning>("Lightning", start.Position);
        (bolt.bend, bolt.start, bolt.end, bolt.setColors) = (bend, start, end, false);
        return bolt;
    }

    public static Lightning Create(int bend, Transform start, Transform end, Rgba color) => Create(bend, start, end, color, color);

    public static Lightning Create(int bend, Transform start, Transform end, Rgba startColor, Rgba endColor)
    {
        var bolt = Create(bend, start, end);
        (bolt.startColor, bolt.endColor, bolt.setColors) = (startColor, endColor, true);
        return bolt;
    }

    protected override Vector3[] LineThrough(Vector3[] corners) => corners;
}
