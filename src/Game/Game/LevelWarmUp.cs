using System.Diagnostics;

namespace Brisvale.Game;

/// <summary>
/// Reads what levels and their windows are made of while the player looks at the first screen, a little in each frame.
/// So the first level begins at once, and its first cascade waits for nothing.
/// </summary>
public sealed class LevelWarmUp : Behaviour
{
    static readonly string[] Folders = ["board", "effects", "ui"];

    /// <summary>Until the first window has opened.</summary>
    const float Delay = 0.5f;

    /// <summary>Milliseconds of a frame.</summary>
    const int Share = 3;

    protected override void OnFirstFrame()
    {
        // Nobody waits for a game that runs without a window.
        if (!App.Current.Platform.IsQuiet) Run(ReadAll());
    }

    static Steps ReadAll()
    {
        yield return Wait.Frame;
        Match3Engine.LevelLoadController.RehearseReading();
        yield return Wait.Seconds(Delay);
        var time = Stopwatch.StartNew();
        foreach (var folder in Folders)
            foreach (var name in new List<string>(Templates.Names(folder)))
            {
                Templates.Get(name);
                if (time.ElapsedMilliseconds < Share) continue;
                yield return Wait.Frame;
                time.Restart();
            }
    }
}
