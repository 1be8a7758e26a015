namespace Match3Engine;

/// <summary>The bolt of a rainbow: it grows to its chip, writhes there and shrinks back.</summary>
public sealed class SmoothLightning : CurvedBolt
{
    public static SmoothLightning Create(Transform start, Transform end) => Create<SmoothLightning>("SmoothLightning", start, end);

    protected override bool Grow(float step)
    {
        shift = MathF.Max(0, timer < GrowTime ? shift + step : shift - step);
        return true;
    }
}
