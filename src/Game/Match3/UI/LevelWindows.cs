using Brisvale.Game;

namespace Match3Engine;

/// <summary>Opens windows over the level; without them, the rules go on all the same.</summary>
static class LevelWindows
{
    /// <summary>False when there is no such window.</summary>
    public static bool Open(string nameId)
    {
        if (!UIMainController.HasInstance) return false;
        if (UIMainController.Instance.GetWindow(nameId) is { } window)
        {
            window.OpenWindow();
            return true;
        }

        Log.Warning($"there is no window {nameId}");
        return false;
    }

    public static bool IsOpen(string nameId) =>
        UIMainController.HasInstance && UIMainController.Instance.GetWindow(nameId) is { } window && window.IsWindowVisible();
}
