using System.Diagnostics;

namespace Brisvale.Game;

/// <summary>
/// Reads what the town, levels and their windows are made of while the player looks at the first screen, a little in each frame.
/// So the first level begins at once, and its first cascade waits for nothing.
/// </summary>
public sealed class LevelWarmUp : Behaviour
{
    static readonly string[] Folders = ["board", "effects", "ui"];

    /// <summary>The largest of the town; the keeper brings the net of paths.</summary>
    static readonly string[] TownTemplates = [Valley.Buildings, "tansy", UIMainController.TemplatePrefix + UIConstants.WINDOW_GAME_UI];

    /// <summary>Until the first window has opened.</summary>
    const float Delay = 0.5f;

    /// <summary>Milliseconds of a frame.</summary>
    const int Share = 3;

    /// <summary>Seconds after a scene or a level in which the HUD comes back.</summary>
    const float Settling = 2;

    double calmFrom;

    protected override void OnFirstFrame()
    {
        // Nobody waits for a game that runs without a window.
        if (!App.Current.Platform.IsQuiet) Run(ReadAll());
    }

    Steps ReadAll()
    {
        yield return Wait.Frame;
        Match3Engine.LevelLoadController.RehearseReading();
        yield return Wait.Seconds(Delay);
        var time = Stopwatch.StartNew();
        foreach (var (name, isForPlay) in Wanted())
        {
            // What a cascade needs is finished at once, behind the clouds, when a level is on its way.
            while (!(isForPlay && SceneLoader.IsInLevel) && (IsBadMoment() || time.ElapsedMilliseconds >= Share))
            {
                yield return Wait.Frame;
                time.Restart();
            }

            Templates.Get(name);
        }
    }

    /// <summary>A single template may take a whole frame's time.</summary>
    bool IsBadMoment()
    {
        if (ActionManager.IsPlaying || SceneLoader.IsInLevel) calmFrom = Clock.Now + Settling;
        return Clock.Now < calmFrom;
    }

    static List<(string Name, bool IsForPlay)> Wanted()
    {
        var all = new List<(string, bool)>();
        foreach (var name in TownTemplates) all.Add((name, false));
        foreach (var folder in Folders)
            foreach (var name in Templates.Names(folder))
                all.Add((name, folder != "ui"));
        return all;
    }
}
