namespace Brisvale.Game;

/// <summary>What the pointer has to do, in pixels from the lower left. Only a drag ends elsewhere than it began.</summary>
public readonly record struct TutorialInput(TutorialInput.Gesture Kind, Vector2 From, Vector2 To)
{
    public enum Gesture
    {
        Click,
        DoubleClick,
        Drag,
        Hold,
    }

    public static TutorialInput At(Vector2 point, Gesture kind = Gesture.Click) => new(kind, point, point);

    /// <summary>On the middle of a part of the interface.</summary>
    public static TutorialInput On(Transform part, Gesture kind = Gesture.Click) => At(part.Host.FindUp<Canvas>()!.ToScreen(((UiRect)part).Center), kind);

    /// <summary>Does it with the pointer of a game without a window, and lets a swap arrive.</summary>
    /// <param name="app">Its input gets the presses.</param>
    /// <param name="step">Advances one frame.</param>
    public void Perform(App app, Action step)
    {
        for (var presses = Kind == Gesture.DoubleClick ? 2 : 1; presses > 0; presses--)
        {
            app.Input.Press(From);
            step();
            app.Input.Move(To);
            var end = Clock.Now + Kind switch { Gesture.Hold => 2, Gesture.Drag => 0.2, _ => 0 };
            while (Clock.Now < end) step();
            app.Input.Release();
            step();
        }
    }
}
