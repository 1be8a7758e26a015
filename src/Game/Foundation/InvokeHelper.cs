namespace Brisvale.Game;

/// <summary>
/// Calls an action once, later. Calls can't be cancelled and outlive their caller and its scene:
/// the action itself has to see whether what it needs is still there.
/// </summary>
public sealed class InvokeHelper : TallowSingleton<InvokeHelper>
{
    /// <summary>After that many seconds of game time, at the earliest in the next frame.</summary>
    public static void Invoke(Action? action, float seconds) => Invoke(action, Wait.Seconds(seconds));

    public static void Invoke(Action? action, Wait wait) => Start(InvokeStepper(wait, action));

    /// <summary>After the routine has run to its end.</summary>
    public static void Invoke(Action? action, Steps stepper) => Start(InvokeStepper(stepper, action));

    public static void Invoke<T>(Action<T>? action, T arg, float seconds) => Invoke(action, arg, Wait.Seconds(seconds));

    public static void Invoke<T>(Action<T>? action, T arg, Wait wait) => Invoke(() => action?.Invoke(arg), wait);

    public static void Invoke<T>(Action<T>? action, T arg, Steps stepper) => Invoke(() => action?.Invoke(arg), stepper);

    /// <summary>Runs the routine where no scene change ends it.</summary>
    public static void Invoke(Steps stepper) => Start(stepper);

    static void Start(Steps steps) => CreateInstance(dontDestroyOnLoad: true).Run(steps);

    static Steps InvokeStepper(Wait wait, Action? action)
    {
        yield return wait;
        action?.Invoke();
    }

    static Steps InvokeStepper(Steps stepper, Action? action)
    {
        yield return CreateInstance(dontDestroyOnLoad: true).Run(stepper);
        action?.Invoke();
    }
}
