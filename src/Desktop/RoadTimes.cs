using System.Diagnostics;
using Brisvale.Game;

namespace Brisvale.Desktop;

/// <summary>Tells how long the player waits, by the wall clock: for the title, and behind each loading screen.</summary>
/// <param name="start">When the program began.</param>
sealed class RoadTimes(DateTime start)
{
    readonly Stopwatch loading = new();
    bool toldOfTitle;

    /// <summary>After each frame.</summary>
    public void Look()
    {
        if (!UIMainController.HasInstance) return;
        if (!toldOfTitle && UIMainController.Instance.IsWindowVisible(UIConstants.WINDOW_START_SCREEN))
        {
            toldOfTitle = true;
            Console.WriteLine($"the title takes input {(DateTime.UtcNow - start).TotalMilliseconds:f0} ms after the start");
        }

        var waits = UISceneLoadingScreen.Visible != null;
        if (waits == loading.IsRunning) return;
        if (waits)
        {
            loading.Restart();
            return;
        }

        loading.Stop();
        Console.WriteLine($"{SceneLoader.Instance?.CurrentSceneName} stands after {loading.ElapsedMilliseconds} ms of loading screen, its animation included");
    }
}
