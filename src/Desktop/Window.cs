using System.Diagnostics;
using System.Threading;
using Raylib_cs;

namespace Brisvale.Desktop;

/// <summary>The window, and the beat of its frames.</summary>
sealed class Window : IDisposable
{
    const float LongestStep = 0.1f;
    const int UsualRate = 60;

    /// <summary>Of a frame while the window is minimised.</summary>
    const int UnseenMilliseconds = 50;

    const string Name = "Brisvale";

    string? shownNote;
    long lastFrame;
    double due;

    public Window(int width, int height)
    {
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow);
        Display.Open(width, height, Name);
        Raylib.SetExitKey(KeyboardKey.Null); // Escape belongs to the game
        Raylib.SetWindowMinSize(320, 180);
        lastFrame = Stopwatch.GetTimestamp();
    }

    public bool WantsToClose => Raylib.WindowShouldClose();

    public bool IsMinimized => Raylib.IsWindowMinimized();

    public bool IsFocused => Raylib.IsWindowFocused();

    /// <summary>Puts it into the title, behind the game's name; none takes it away.</summary>
    public void ShowNote(string? note)
    {
        if (note != shownNote) Raylib.SetWindowTitle((shownNote = note) is null ? Name : $"{Name}: {note}");
    }

    /// <summary>Shows what was drawn, waits for the next frame's turn and gives the seconds that passed.</summary>
    public float Show()
    {
        if (IsMinimized)
        {
            Thread.Sleep(UnseenMilliseconds);
        }
        else
        {
            Rlgl.DrawRenderBatchActive();
            Raylib.SwapScreenBuffer();
            // Input is read after the pause: it is as fresh as can be when the next frame begins.
            Pause();
        }
        Raylib.PollInputEvents();
        var now = Stopwatch.GetTimestamp();
        var passed = (float)Stopwatch.GetElapsedTime(lastFrame, now).TotalSeconds;
        lastFrame = now;
        return Math.Min(passed, LongestStep);
    }

    /// <summary>Where the screen doesn't set the pace itself, sleeps out the rest of the frame's time.</summary>
    void Pause()
    {
        var rate = Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor());
        var now = Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;
        due += 1.0 / (rate > 0 ? rate : UsualRate);
        if (due < now)
        {
            due = now;
            return;
        }
        // A screen that sets the pace leaves only small rests; sleeping them too would miss its next turn.
        var rest = (int)((due - now) * 1000);
        if (rest > 1) Thread.Sleep(rest);
    }

    public void Dispose() => Raylib.CloseWindow();
}
