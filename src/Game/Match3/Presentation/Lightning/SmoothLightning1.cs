namespace Match3Engine;

/// <summary>A bolt that swings in one curve towards its bends.</summary>
public sealed class SmoothLightning1 : JaggedBolt
{
    /// <summary>Points of the line for each bend and each end.</summary>
    public float smoothness = 1;

    Utils.SmoothCurve? smoothCurve;

    public static SmoothLightning1 Create(int bend, Transform start, Transform end) => Create<SmoothLightning1>(bend, start, end, null);

    public static SmoothLightning1 Create(int bend, Transform start, Transform end, Rgba color) => Create(bend, start, end, color, color);

    public static SmoothLightning1 Create(int bend, Transform start, Transform end, Rgba startColor, Rgba endColor) =>
        Create<SmoothLightning1>(bend, start, end, (startColor, endColor));

    protected override Vector3[] LineThrough(Vector3[] corners)
    {
        smoothCurve ??= new Utils.SmoothCurve(corners, smoothness);
        smoothCurve.Update();
        return smoothCurve.curvedPoints;
    }
}
