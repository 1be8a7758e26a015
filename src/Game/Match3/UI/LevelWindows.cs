using Brisvale.Game;

namespace Match3Engine;

/// <summary>Opens windows over the level; without them, the rules go on all the same.</summary>
static class LevelWindows
{
    public static void Open(string nameId)
    {
        if (!UIMainController.HasInstance) return;
        var window = UIMainController.Instance.GetWindow(nameId);
        if (window != null) window.OpenWindow();
        else Log.Warning($"there is no window {nameId}");
    }
}
