namespace Match3Engine;

/// <summary>Pushes with which blasts shake the chips around them. Each tells its seconds.</summary>
public sealed partial class AnimationAssistant
{
    // Set by the scene.
    public Curve? animateImpulseCurve;

    /// <summary>All shakes that run at the moment.</summary>
    Sequence? sequencePulse;

    /// <summary>Away, and it stays there.</summary>
    public float AnimateImpulse(Transform animateObj, Vector3 direction, float force, float duration) =>
        new Sequence().Then(Tween.Move(animateObj, animateObj.Position + direction * force, duration)).Length;

    /// <summary>Away and back to its place, with a shake when the push comes from the side.</summary>
    public float AnimateImpulse2(Transform animateObj, Vector3 direction, float force, float duration)
    {
        if (sequencePulse is null)
        {
            sequencePulse = new Sequence();
            // An ended one would go on remembering the pictures of chips that are gone.
            sequencePulse.OnDone(() => sequencePulse = null);
        }

        sequencePulse
            .With(Tween.MoveLocal(animateObj, animateObj.LocalPosition + direction * force, duration))
            .With(Tween.MoveLocal(animateObj, Vector3.Zero, duration).After(duration));
        if (direction.X != 0) sequencePulse.With(Tween.ShakeAngle(animateObj, 1.5f * duration, 30, 5, 20));
        sequencePulse.With(Tween.Turn(animateObj, 0, 0.5f * duration).After(1.5f * duration));
        return sequencePulse.Length;
    }

    /// <summary>Along a curve that leads there and back.</summary>
    public float AnimateImpulseLoop(Transform animateObj, Vector3 direction, float force, float duration) =>
        new Sequence().Then(Tween.Move(animateObj, animateObj.Position + direction * force, duration).Eased(animateImpulseCurve)).Length / 2;

    /// <summary>The chip shrinks to nothing in so many seconds, and is destroyed.</summary>
    public static Steps FadeOut(Chip c, float delay)
    {
        var scale = c.Transform.LocalScale;
        for (var left = delay; left > 0; left -= Clock.Delta)
        {
            c.Transform.LocalScale = scale * (left / delay);
            yield return Wait.Frame;
            if (c == null) yield break;
        }

        Destroy(c.Host);
    }
}
