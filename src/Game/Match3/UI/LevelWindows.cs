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

    public static T? Get<T>(string nameId) where T : UIBaseWindow => UIMainController.HasInstance ? UIMainController.Instance.GetWindow<T>(nameId) : null;

    /// <summary>The level would be lost; the player may go on for coins.</summary>
    public static void Offer(string nameId)
    {
        LevelTry.Current?.DropLeaving();
        if (SessionAssistant.logic is CollectLevelLogic level && Get<UIFailOfferWindow>(nameId) is { } window)
            window.SetData(level.GetMainTaskList(), level.FailsCount).OpenWindow();
    }

    /// <summary>Where something of the level lies in the space of the windows.</summary>
    public static Vector3 FromBoard(Vector3 place) =>
        FieldCamera.Instance is { } field ? UIMainController.Instance.canvasScaler.ToWorld(field.Camera.ToScreen(place).AsVector2()) : place;
}
