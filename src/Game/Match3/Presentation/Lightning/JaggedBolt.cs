namespace Match3Engine;

/// <summary>A bolt whose bends jump to new places a few times a second.</summary>
public abstract class JaggedBolt : Bolt
{
    /// <summary>New shapes a second.</summary>
    public float frequency = 3;

    Vector3[] bendPoint = [];

    /// <summary>Both ends, and the bends between them.</summary>
    Vector3[] points = [];

    double lastTime = -100;

    protected JaggedBolt() => bend = 2;

    /// <summary>From the template that has the name of its class; without colours it keeps those of its line.</summary>
    protected static T Create<T>(int bend, Transform start, Transform end, (Rgba Start, Rgba End)? colors) where T : JaggedBolt
    {
        var bolt = ContentAssistant.main.GetItem<T>(typeof(T).Name, start.Position);
        (bolt.bend, bolt.start, bolt.end, bolt.setColors) = (bend, start, end, colors is not null);
        if (colors is { } both) (bolt.startColor, bolt.endColor) = both;
        return bolt;
    }

    /// <summary>What is drawn; the same number of points in every frame.</summary>
    protected abstract Vector3[] LineThrough(Vector3[] corners);

    protected override void OnFirstFrame()
    {
        bendPoint = new Vector3[bend];
        points = new Vector3[bend + 2];
        Prepare(LineThrough(points).Length);
        line.World = true;
    }

    protected override void OnTick()
    {
        FollowEnds();
        if (Clock.Now > lastTime + 1 / frequency)
        {
            lastTime = Clock.Now;
            // Up to a tenth of the length to each side.
            var reach = Vector3.Distance(a, b) * 0.1f;
            for (var i = 0; i < bend; i++) bendPoint[i] = new(Rand.Looks.Between(-reach, reach), Rand.Looks.Between(-reach, reach), 0);
        }

        points[0] = a;
        for (var i = 1; i <= bend; i++) points[i] = Vector3.Lerp(a, b, i / (bend + 1f)) + bendPoint[i - 1];
        points[bend + 1] = b;
        LineThrough(points).CopyTo(line.Points);
    }

    protected override Steps FadeRoutine()
    {
        if (Host.Get<ClipPlayer>() is { } clips) yield return clips.Play("LightningFadeOut");
        Destroy(Host);
    }
}
