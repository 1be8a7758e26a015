/*
 * Turns one line of a script into timed steps, each of which changes the input frame when its time
 * has come. Parse picks the gesture by its first word and the number of its parts, and the small
 * makers below build the steps in order of time. ScriptedInput does all steps that are due in one
 * frame, so in a slow frame a press and its release can fall together.
 */
namespace Brisvale.Desktop;

/// <summary>One thing that a script does with mouse or keyboard.</summary>
sealed record InputStep(float Time, Action<InputFrame, Vector2> Do)
{
    /// <summary>
    /// A drag so takes 8 × 0.03 = 0.24 s to arrive.
    /// </summary>
    const int DragSteps = 8;
    const float DragPause = 0.03f;

    /// <summary>Reads "click 100 200@1.5" and the like; see the usage text.</summary>
    public static IEnumerable<InputStep> Parse(string text)
    {
        // Wrong words, numbers or key names throw here, before any step is done.
        var (what, time) = Options.ParseTimed(text);
        var parts = what.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // "type" cuts its text from the whole command, not from the parts, so that spaces in a row
        // are kept.
        return parts switch
        {
            ["click", var x, var y] => Click(Point(x, y), time),
            ["drag", var x1, var y1, var x2, var y2] => Drag(Point(x1, y1), Point(x2, y2), time),
            ["key", var name] => Press(Enum.TryParse(name, true, out Key key) ? key : throw new FormatException($"There is no key \"{name}\""), time),
            ["type", ..] => [new InputStep(time, (frame, _) => frame.Typed.AddRange(what[(what.IndexOf("type ", StringComparison.Ordinal) + 5)..]))],
            ["wheel", var notches] => Turn(Options.Number(notches), time),
            _ => throw new FormatException($"Can't do \"{text}\""),
        };
    }

    static Vector2 Point(string x, string y) => new(Options.Number(x), Options.Number(y));

    static IEnumerable<InputStep> Click(Vector2 at, float time) => [Move(at, time), Down(time), Up(time + 0.05f)];

    /// <summary>
    /// From time 1 the moves come at 1.03 to 1.24 and the release at 1.27, one pause after the
    /// pointer has arrived.
    /// </summary>
    static IEnumerable<InputStep> Drag(Vector2 from, Vector2 to, float time)
    {
        yield return Move(from, time);
        yield return Down(time);
        for (var i = 1; i <= DragSteps; i++) yield return Move(Vector2.Lerp(from, to, i / (float)DragSteps), time += DragPause);
        yield return Up(time + DragPause);
    }

    static IEnumerable<InputStep> Press(Key key, float time)
    {
        yield return new InputStep(time, (frame, _) => frame.Pressed.Add(key));
        yield return new InputStep(time + 0.05f, (frame, _) => frame.Released.Add(key));
    }

    /// <summary>
    /// Added, so that several turns in one frame sum up.
    /// </summary>
    static IEnumerable<InputStep> Turn(float notches, float time) => [new InputStep(time, (frame, _) => frame.Wheel += notches)];

    /// <summary>
    /// Scripts count y from the top, the frame from the bottom: 200 on a screen 720 high becomes
    /// 520. The height is that of the moment when the step is done.
    /// </summary>
    static InputStep Move(Vector2 to, float time) => new(time, (frame, size) => frame.Position = new Vector2(to.X, size.Y - to.Y));
    static InputStep Down(float time) => new(time, (frame, _) => frame.Down = frame.Held = true);

    static InputStep Up(float time) => new(time, (frame, _) =>
    {
        frame.Up = true;
        frame.Held = false;
    });
}
