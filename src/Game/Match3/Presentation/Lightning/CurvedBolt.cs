namespace Match3Engine;

/// <summary>
/// A bolt in the shape of a curve: it grows from its start to its end, then writhes. It is drawn in its own space,
/// whose y axis leads to the end.
/// </summary>
public abstract class CurvedBolt : Bolt
{
    protected const float GrowTime = 0.21f;
    protected const float EndOfMiddle = 0.6f;

    // Set by the template.

    /// <summary>How far the line lies beside the straight way; one is picked by chance.</summary>
    public Curve[] lineCurveArray = [];

    /// <summary>Adds to the width along the way; one is picked by chance.</summary>
    public Curve[] factorCurveArray = [];

    /// <summary>Growth a second; a bolt of full length has grown by GrowTime.</summary>
    public float speed = 10;

    /// <summary>From this length on it has its full width.</summary>
    public float minLength = 2;

    /// <summary>Alpha lost a second while it fades.</summary>
    public float fadeSpeed = 1;

    /// <summary>How fast the curve slides along the bolt.</summary>
    public float moveSpeed = 5;

    /// <summary>Between the ends of the bolt that is being made.</summary>
    protected static float startToEnddistance;

    protected float timer;
    protected float shift;
    float distance = 1;

    /// <summary>Short bolts show less of the curve.</summary>
    float percentValue;

    Curve? form;
    Curve? factor;

    protected CurvedBolt() => bend = 10;

    protected static T Create<T>(string template, Transform start, Transform end) where T : CurvedBolt
    {
        startToEnddistance = Vector3.Distance(start.Position, end.Position);
        var bolt = ContentAssistant.main.GetItem<T>(template, start.Position);
        (bolt.start, bolt.end) = (start, end);
        return bolt;
    }

    protected override void OnCreate()
    {
        percentValue = MathF.Min(1, startToEnddistance / 6);
        form = AnyOf(lineCurveArray);
        factor = AnyOf(factorCurveArray);
        bend = Math.Max(2, bend);
        Prepare(bend);
    }

    protected override void OnTick()
    {
        FollowEnds();
        timer += Clock.Delta;
        var width = Num.Clamp(distance / minLength, 0, 1);
        if (timer is >= GrowTime and <= EndOfMiddle)
        {
            Draw(width, percentValue * (1 - MathF.Min(1, timer - GrowTime)));
            return;
        }

        if (!Grow(Clock.Delta * speed)) return;
        if (shift > 1) shift %= 1;
        var direction = b - a;
        distance = MathF.Max(0, direction.Length() * shift / GrowTime);
        Transform.Position = a with { Z = a.Z - 1 };
        Transform.LocalAngles = Transform.LocalAngles with { Z = MathF.Atan2(direction.Y, direction.X) * 180 / MathF.PI - 90 };
        Draw(width, percentValue);
    }

    /// <summary>Changes the share that has grown; false when the bolt is at its end.</summary>
    protected abstract bool Grow(float step);

    protected override Steps FadeRoutine()
    {
        while (startColor.A > 0.01f)
        {
            startColor.A = endColor.A -= Clock.Delta * fadeSpeed;
            (line.StartColor, line.EndColor) = (startColor, endColor);
            yield return Wait.Frame;
        }

        Destroy(Host);
    }

    static Curve? AnyOf(Curve[] curves) => curves.Length == 0 ? null : curves[Rand.Looks.Int(0, curves.Length)];

    void Draw(float width, float slide)
    {
        if (!App.Current.Watched) return;
        var points = line.Points;
        for (var i = 0; i < points.Length; i++)
        {
            var share = i / (points.Length - 1f);
            var t = share * shift * moveSpeed * slide % 1;
            var side = form == null ? 0 : form.At(t);
            points[i] = new(width * side * (factor == null ? 1 : factor.At(t) + 1), share * distance, 0);
        }
    }
}
