using Raylib_cs;

namespace Brisvale.Desktop;

/// <summary>Mouse and keyboard of the window.</summary>
sealed class RaylibInput : IInput, IDisposable
{
    readonly RawButton? raw = OperatingSystem.IsLinux() ? new() : null;

    /// <summary>The X server has told of a press that raylib will see in the next frame, or never if it is over by then.</summary>
    bool isAhead;

    static readonly (KeyboardKey Raylib, Key Ours)[] Keys = [.. MakeKeys()];

    public string Clipboard
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }

    public void Fill(InputFrame frame)
    {
        frame.Position = ToPixels(Raylib.GetMousePosition());
        frame.Down |= Raylib.IsMouseButtonPressed(MouseButton.Left);
        frame.Up |= Raylib.IsMouseButtonReleased(MouseButton.Left);
        frame.Held = Raylib.IsMouseButtonDown(MouseButton.Left);
        if (OperatingSystem.IsLinux()) AddQuickClick(frame, raw!.Read());
        frame.Wheel += Raylib.GetMouseWheelMove();

        // The queue also has keys that were let go again since the last frame.
        for (int code; (code = Raylib.GetKeyPressed()) != 0;)
        {
            Key key = Find((KeyboardKey)code);
            if (key == Key.None) continue;
            frame.Pressed.Add(key);
            if (!Raylib.IsKeyDown((KeyboardKey)code)) frame.Released.Add(key);
        }
        foreach (var (raylib, ours) in Keys)
            if (Raylib.IsKeyReleased(raylib) && !frame.Released.Contains(ours))
                frame.Released.Add(ours);
        for (int letter; (letter = Raylib.GetCharPressed()) != 0;)
            if (letter <= char.MaxValue) frame.Typed.Add((char)letter);
    }

    /// <summary>Both at once is a click that began and ended since the last frame, or an end and a new beginning.</summary>
    void AddQuickClick(InputFrame frame, (bool Down, bool Up) read)
    {
        var isDown = read.Down || isAhead;
        if (isDown && read.Up && Raylib.IsWindowFocused() && Raylib.IsCursorOnScreen()) frame.Down = frame.Up = true;
        isAhead = read.Down && !read.Up && !frame.Down && !frame.Held;
    }

    public void Dispose()
    {
        if (OperatingSystem.IsLinux()) raw!.Dispose();
    }

    static Vector2 ToPixels(Vector2 mouse)
    {
        var scale = Raylib.GetRenderHeight() / (float)Math.Max(Raylib.GetScreenHeight(), 1);
        return new Vector2(mouse.X * scale, Raylib.GetRenderHeight() - mouse.Y * scale);
    }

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
