namespace Match3Engine;

/// <summary>A bolt that swings in one curve towards its bends.</summary>
public sealed class SmoothLightning1 : JaggedBolt
{
    /// <summary>Points of the line for each bend and each end.</summary>
    public float smoothness = 1;

    Utils.SmoothCurve? smoothCurve;

    protected override Vector3[] LineThrough(Vector3[] corners)
    {
        smoothCurve ??= new Utils.SmoothCurve(corners, smoothness);
        smoothCurve.Update();
        return smoothCurve.curvedPoints;
    }
}
