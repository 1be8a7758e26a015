namespace Match3Engine;

/// <summary>A jagged bolt that changes its shape a few times a second.</summary>
public sealed class Lightning : Bolt
{
    /// <summary>New shapes a second.</summary>
    public float frequency = 3;

    Vector3[] bendPoint = [];
    double lastTime = -100;

    public Lightning() => bend = 2;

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

    protected override void OnFirstFrame()
    {
        bendPoint = new Vector3[bend];
        Prepare(bend + 2);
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

        var points = line.Points;
        points[0] = a;
        for (var i = 1; i <= bend; i++) points[i] = Vector3.Lerp(a, b, i / (bend + 1f)) + bendPoint[i - 1];
        points[bend + 1] = b;
    }

    protected override Steps FadeRoutine()
    {
        if (Host.Get<ClipPlayer>() is { } clips) yield return clips.Play("LightningFadeOut");
        Destroy(Host);
    }
}
