namespace Brisvale.Engine;

/// <summary>How a motion spreads its way over its time.</summary>
public enum Ease
{
    Linear,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InSine,
    OutSine,
    InOutSine,
    InCirc,
    OutCirc,
    InOutCirc,
    InBack,
    OutBack,
    InOutBack,
    OutElastic,
    OutBounce,
}

public static class Eases
{
    /// <summary>How far a back ease swings beyond its end; this much makes a tenth of the way.</summary>
    const float Overshoot = 1.70158f;

    /// <param name="ease">The form of the way.</param>
    /// <param name="t">Share of the time, from 0 to 1.</param>
    /// <returns>Share of the way.</returns>
    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.InQuad => t * t,
        Ease.OutQuad => 1 - (1 - t) * (1 - t),
        Ease.InOutQuad => Both(Ease.InQuad, t),
        Ease.InCubic => t * t * t,
        Ease.OutCubic => Out(Ease.InCubic, t),
        Ease.InOutCubic => Both(Ease.InCubic, t),
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
        Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.InCirc => 1 - MathF.Sqrt(MathF.Max(0, 1 - t * t)),
        Ease.OutCirc => Out(Ease.InCirc, t),
        Ease.InOutCirc => Both(Ease.InCirc, t),
        Ease.InBack => t * t * ((Overshoot + 1) * t - Overshoot),
        Ease.OutBack => Out(Ease.InBack, t),
        Ease.InOutBack => Both(Ease.InBack, t),
        Ease.OutElastic => Elastic(t),
        Ease.OutBounce => Bounce(t),
        _ => t,
    };

    /// <summary>That form seen from its end: it is fast where the other one is slow.</summary>
    static float Out(Ease form, float t) => 1 - form.At(1 - t);

    static float Both(Ease form, float t) => t < 0.5f ? form.At(2 * t) / 2 : 1 - form.At(2 - 2 * t) / 2;

    static float Elastic(float t) =>
        t is 0 or 1 ? t : 1 + MathF.Pow(2, -10 * t) * MathF.Sin((t * 10 - 0.75f) * MathF.Tau / 3);

    /// <summary>A ball that drops onto the end: one fall, then three hops.</summary>
    static float Bounce(float t)
    {
        const float fall = 7.5625f;
        return t switch
        {
            < 1 / 2.75f => fall * t * t,
            < 2 / 2.75f => Hop(t - 1.5f / 2.75f, 0.75f),
            < 2.5f / 2.75f => Hop(t - 2.25f / 2.75f, 0.9375f),
            _ => Hop(t - 2.625f / 2.75f, 0.984375f),
        };

        static float Hop(float t, float top) => fall * t * t + top;
    }
}
