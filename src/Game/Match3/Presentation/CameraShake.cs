namespace Match3Engine;

/// <summary>Shakes the camera that it sits on, also while game time stands still.</summary>
public sealed class CameraShake : Behaviour
{
    static CameraShake? instance;

    // Set by the scene.

    /// <summary>Seconds.</summary>
    public float duration = 0.25f;

    /// <summary>How far, in world units.</summary>
    public float amount = 0.1f;

    Routine? shake;

    /// <summary>As long and as far as the scene says.</summary>
    public static void shakeit()
    {
        if (instance != null) Shake(instance.duration, instance.amount);
    }

    public static void Shake(float duration, float amount)
    {
        if (instance == null) return;
        // The one before puts the camera back first.
        if (instance.shake is { } running) running.Stop();
        instance.shake = instance.Run(instance.ShakeRoutine(duration, amount));
    }

    protected override void OnCreate() => instance = this;

    Steps ShakeRoutine(float duration, float amount)
    {
        var place = Transform.LocalPosition;
        try
        {
            for (var left = duration; left > 0; left -= Clock.RealDelta)
            {
                Transform.LocalPosition = place + Rand.Looks.InSphere(amount);
                yield return Wait.Frame;
            }
        }
        finally
        {
            Transform.LocalPosition = place;
        }
    }
}
