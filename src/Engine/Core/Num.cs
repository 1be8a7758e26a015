namespace Brisvale.Engine;

/// <summary>Rules for numbers that the whole game shares.</summary>
public static class Num
{
    /// <summary>A difference below one millionth of the larger magnitude, or 8 times the smallest float.</summary>
    public static bool Near(float a, float b) =>
        MathF.Abs(b - a) < MathF.Max(0.000001f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8);

    /// <summary>Points less than 0.00001 apart.</summary>
    public static bool Same(Vector3 a, Vector3 b) => (a - b).LengthSquared() < 0.00001f * 0.00001f;

    public static bool Same(Vector2 a, Vector2 b) => (a - b).LengthSquared() < 0.00001f * 0.00001f;

    /// <summary>Ties go to the even digit.</summary>
    public static float Round(float x, int digits = 0) => (float)Math.Round((double)x, digits, MidpointRounding.ToEven);

    public static float Clamp(float x, float min, float max) => x < min ? min : x > max ? max : x;

    /// <summary>t is held between 0 and 1.</summary>
    public static float Lerp(float a, float b, float t) => a + (b - a) * Clamp(t, 0, 1);

    /// <summary>At most step nearer to the target.</summary>
    public static float Towards(float x, float target, float step) =>
        MathF.Abs(target - x) <= step ? target : x + MathF.CopySign(step, target - x);

    /// <summary>Follows the target like a critically damped spring, without passing it.</summary>
    /// <param name="x">Where it is now.</param>
    /// <param name="target">Where it goes.</param>
    /// <param name="speed">Kept by the caller from one call to the next.</param>
    /// <param name="time">About the seconds that it takes.</param>
    /// <param name="delta">Seconds since the last call.</param>
    public static float Damp(float x, float target, ref float speed, float time, float delta)
    {
        if (delta <= 0) return x;
        time = MathF.Max(0.0001f, time);
        var omega = 2 / time;
        var k = omega * delta;
        var decay = 1 / (1 + k + 0.48f * k * k + 0.235f * k * k * k);
        var change = x - target;
        var temp = (speed + omega * change) * delta;
        speed = (speed - omega * temp) * decay;
        var result = target + (change + temp) * decay;
        if (target > x != result > target) return result;
        speed = 0;
        return target;
    }
}
