using Raylib_cs;

namespace Brisvale.Desktop;

/// <summary>Mouse and keyboard of the window.</summary>
sealed class RaylibInput : IInput
{
    readonly IRawButton? raw =
        OperatingSystem.IsLinux() ? new X11Button() : OperatingSystem.IsWindows() && Environment.Is64BitProcess ? new Win32Button() : null;

    /// <summary>The system has told of this press, and raylib will see it in the next frame, or never if it is over by then. 0 for none.</summary>
    nuint ahead;

    /// <summary>Where the button went up in the frame that shows its press; the next one tells.</summary>
    Vector2? owedRelease;

    /// <summary>Typed after a tab in the same frame: the next field has the caret only in the next one.</summary>
    readonly List<char> owedLetters = [];

    static readonly (KeyboardKey Raylib, Key Ours)[] Keys = [.. MakeKeys()];

    public string Clipboard
    {
        // None when nothing was copied yet, or a picture.
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    public void Fill(InputFrame frame)
    {
        frame.Position = owedRelease ?? ToPixels(Raylib.GetMousePosition());
        frame.Down |= Raylib.IsMouseButtonPressed(MouseButton.Left);
        frame.Up |= Raylib.IsMouseButtonReleased(MouseButton.Left) || owedRelease is not null;
        owedRelease = null;
        frame.Held = Raylib.IsMouseButtonDown(MouseButton.Left);
        if (raw is not null) AddQuickHand(frame, raw);
        frame.Wheel += Raylib.GetMouseWheelMove();

        // The queue also has keys that were let go again since the last frame.
        var (letters, lettersBeforeTab) = (0, int.MaxValue);
        for (int code; (code = Raylib.GetKeyPressed()) != 0;)
        {
            Key key = Find((KeyboardKey)code);
            if (key == Key.Tab) lettersBeforeTab = Math.Min(lettersBeforeTab, letters);
            if (IsPrinting((KeyboardKey)code)) letters++;
            if (key == Key.None) continue;
            frame.Pressed.Add(key);
            if (!Raylib.IsKeyDown((KeyboardKey)code)) frame.Released.Add(key);
        }
        foreach (var (raylib, ours) in Keys)
            if (Raylib.IsKeyReleased(raylib) && !frame.Released.Contains(ours))
                frame.Released.Add(ours);
        frame.Typed.AddRange(owedLetters);
        owedLetters.Clear();
        for (int letter; (letter = Raylib.GetCharPressed()) != 0; lettersBeforeTab--)
            if (letter <= char.MaxValue) (lettersBeforeTab > 0 ? frame.Typed : owedLetters).Add((char)letter);
    }

    void AddQuickHand(InputFrame frame, IRawButton button)
    {
        var (read, release) = button.Read();
        var press = read != 0 ? read : ahead;
        // Both at once is a click that began and ended since the last frame, or an end and a new beginning.
        if (press != 0 && release != 0 && Raylib.IsWindowFocused() && Raylib.IsCursorOnScreen()) frame.Down = frame.Up = true;
        ahead = release != 0 || frame.Down || frame.Held ? 0 : read;

        // Press and release are shown where they were; when these are two places, the release comes a frame later.
        if (frame.Up && !frame.Held && button.PlaceOf(release) is { } end) frame.Position = ToPixels(end);
        if (!frame.Down || button.PlaceOf(press) is not { } begin || ToPixels(begin) == frame.Position) return;
        if (!frame.Held) (owedRelease, frame.Up, frame.Held) = (frame.Position, false, true);
        frame.Position = ToPixels(begin);
    }

    static Vector2 ToPixels(Vector2 mouse)
    {
        var scale = Raylib.GetRenderHeight() / (float)Math.Max(Raylib.GetScreenHeight(), 1);
        return new Vector2(mouse.X * scale, Raylib.GetRenderHeight() - mouse.Y * scale);
    }

    static bool IsPrinting(KeyboardKey key) => key is >= KeyboardKey.Space and < KeyboardKey.Escape or >= KeyboardKey.Kp0 and <= KeyboardKey.KpEqual and not KeyboardKey.KpEnter;

    static Key Find(KeyboardKey raylib)
    {
        foreach (var (theirs, ours) in Keys)
            if (theirs == raylib) return ours;
        return Key.None;
    }

    static IEnumerable<(KeyboardKey, Key)> MakeKeys()
    {
        foreach (Key key in Enum.GetValues<Key>())
            if (Translate(key) is { } raylib) yield return (raylib, key);
        yield return (KeyboardKey.RightShift, Key.Shift);
        yield return (KeyboardKey.RightControl, Key.Control);
        yield return (KeyboardKey.RightAlt, Key.Alt);
    }

    static KeyboardKey? Translate(Key key) => key switch
    {
        >= Key.A and <= Key.Z => KeyboardKey.A + (key - Key.A),
        >= Key.D0 and <= Key.D9 => KeyboardKey.Zero + (key - Key.D0),
        >= Key.F1 and <= Key.F12 => KeyboardKey.F1 + (key - Key.F1),
        Key.Escape => KeyboardKey.Escape,
        Key.Enter => KeyboardKey.Enter,
        Key.KeypadEnter => KeyboardKey.KpEnter,
        Key.Tab => KeyboardKey.Tab,
        Key.Backspace => KeyboardKey.Backspace,
        Key.Delete => KeyboardKey.Delete,
        Key.Insert => KeyboardKey.Insert,
        Key.Space => KeyboardKey.Space,
        Key.Left => KeyboardKey.Left,
        Key.Right => KeyboardKey.Right,
        Key.Up => KeyboardKey.Up,
        Key.Down => KeyboardKey.Down,
        Key.Home => KeyboardKey.Home,
        Key.End => KeyboardKey.End,
        Key.PageUp => KeyboardKey.PageUp,
        Key.PageDown => KeyboardKey.PageDown,
        Key.Shift => KeyboardKey.LeftShift,
        Key.Control => KeyboardKey.LeftControl,
        Key.Alt => KeyboardKey.LeftAlt,
        Key.Minus => KeyboardKey.Minus,
        Key.Plus => KeyboardKey.Equal,
        Key.Period => KeyboardKey.Period,
        Key.Comma => KeyboardKey.Comma,
        Key.Backquote => KeyboardKey.Grave,
        _ => null,
    };
}
