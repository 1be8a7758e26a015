namespace Brisvale.Engine;

/// <summary>Starts motions of single values. The start value is read when the delay is over.</summary>
public static class Tween
{
    public static Motion Move(Transform target, Vector3 to, float seconds) => Start(target, Channel.Move, Channel.Wide(to), seconds);

    public static Motion MoveX(Transform target, float to, float seconds) => Start(target, Channel.MoveX, Channel.Wide(to), seconds);

    public static Motion MoveY(Transform target, float to, float seconds) => Start(target, Channel.MoveY, Channel.Wide(to), seconds);

    public static Motion MoveLocal(Transform target, Vector3 to, float seconds) =>
        Start(target, Channel.MoveLocal, Channel.Wide(to), seconds);

    public static Motion Scale(Transform target, Vector3 to, float seconds) => Start(target, Channel.Scale, Channel.Wide(to), seconds);

    public static Motion Scale(Transform target, float to, float seconds) => Scale(target, new Vector3(to), seconds);

    /// <summary>Turns about the view axis, in degrees; more than a full turn is possible.</summary>
    public static Motion Turn(Transform target, float to, float seconds) => Start(target, Channel.Turn, Channel.Wide(to), seconds);

    public static Motion Tint(ITinted target, Rgba to, float seconds) =>
        Start((EngineObject)target, Channel.Tint, Channel.Wide(to), seconds);

    public static Motion Fade(ITinted target, float to, float seconds) =>
        Start((EngineObject)target, Channel.Fade, Channel.Wide(to), seconds);

    public static Motion Fade(IFaded target, float to, float seconds) =>
        Start((EngineObject)target, Channel.FadeAll, Channel.Wide(to), seconds);

    /// <summary>Moves the anchored position.</summary>
    public static Motion Place(UiRect target, Vector2 to, float seconds) => Start(target, Channel.Place, Channel.Wide(to), seconds);

    public static Motion AnchorMin(UiRect target, Vector2 to, float seconds) =>
        Start(target, Channel.AnchorMin, Channel.Wide(to), seconds);

    public static Motion AnchorMax(UiRect target, Vector2 to, float seconds) =>
        Start(target, Channel.AnchorMax, Channel.Wide(to), seconds);

    public static Motion Resize(UiRect target, Vector2 to, float seconds) =>
        Start(target, Channel.Resize, Channel.Wide(to), seconds);

    /// <param name="from">The first value set.</param>
    /// <param name="to">The last value set.</param>
    /// <param name="seconds">Time between them.</param>
    /// <param name="set">Takes each value.</param>
    /// <param name="target">The motion ends when this is gone.</param>
    public static Motion Value(float from, float to, float seconds, Action<float> set, EngineObject? target = null) =>
        Start(target, Channel.Wide(from), Channel.Wide(to), seconds, v => set(v.X));

    public static Motion Value(Vector2 from, Vector2 to, float seconds, Action<Vector2> set, EngineObject? target = null) =>
        Start(target, Channel.Wide(from), Channel.Wide(to), seconds, v => set(new(v.X, v.Y)));

    public static Motion Value(Vector3 from, Vector3 to, float seconds, Action<Vector3> set, EngineObject? target = null) =>
        Start(target, Channel.Wide(from), Channel.Wide(to), seconds, v => set(Channel.Narrow(v)));

    public static Motion Value(Rgba from, Rgba to, float seconds, Action<Rgba> set, EngineObject? target = null) =>
        Start(target, Channel.Wide(from), Channel.Wide(to), seconds, v => set(Channel.ToColor(v)));

    /// <param name="t">What moves.</param>
    /// <param name="points">The way goes exactly through them, the first one included.</param>
    /// <param name="seconds">Time for the whole way.</param>
    /// <param name="straight">No curve, but straight legs.</param>
    /// <param name="look">Turns the object's right side to the point that share of the way ahead; 0 doesn't turn it.</param>
    public static Motion Path(Transform t, ReadOnlySpan<Vector3> points, float seconds, bool straight = false, float look = 0) =>
        Started(new Walk(t, points, seconds, straight, look));

    /// <summary>Swells by the given size and swings back to the one it had.</summary>
    /// <param name="t">What swells.</param>
    /// <param name="scale">Added at the peak.</param>
    /// <param name="seconds">Until it is at rest.</param>
    /// <param name="vibrato">Swings in a second, one at least.</param>
    /// <param name="elasticity">How far it swings to the other side, from 0 to 1.</param>
    public static Motion Punch(Transform t, Vector3 scale, float seconds, int vibrato, float elasticity)
    {
        var swings = MathF.Max(1, MathF.Round(vibrato * seconds));
        return Started(new Swing(t, Channel.Scale, Channel.Wide(scale), seconds, Out));

        float Out(float share)
        {
            var wave = MathF.Sin(share * swings * MathF.Tau) * (1 - share);
            return wave < 0 ? wave * elasticity : wave;
        }
    }

    /// <summary>Shakes the turn about the view axis, ever less.</summary>
    /// <param name="t">What shakes.</param>
    /// <param name="seconds">Until it is at rest.</param>
    /// <param name="strength">Degrees to each side.</param>
    /// <param name="vibrato">Swings in a second, one at least.</param>
    /// <param name="randomness">By how many degrees of 180 each swing may be weaker.</param>
    public static Motion ShakeAngle(Transform t, float seconds, float strength, int vibrato, float randomness)
    {
        var swings = new float[Math.Max(1, (int)MathF.Round(vibrato * seconds)) * 2];
        for (var i = 0; i < swings.Length; i++)
            swings[i] = (i % 2 == 0 ? 1 : -1) * (1 - Rand.Looks.Unit() * Num.Clamp(randomness / 180, 0, 1));
        return Started(new Swing(t, Channel.Turn, Channel.Wide(strength), seconds, Out));

        float Out(float share)
        {
            var place = Num.Clamp(share, 0, 0.9999f) * swings.Length;
            var swing = (int)place;
            return swings[swing] * MathF.Sin((place - swing) * MathF.PI) * (1 - share);
        }
    }

    static Motion Start(EngineObject target, Channel channel, Vector4 to, float seconds) =>
        Started(new Glide(target, channel, to, seconds));

    static Motion Start(EngineObject? target, Vector4 from, Vector4 to, float seconds, Action<Vector4> set) =>
        Started(new Glide(target, new Channel(null, (_, v) => set(v)), to, seconds, from));

    static Motion Started(Motion motion)
    {
        motion.Start();
        return motion;
    }
}
