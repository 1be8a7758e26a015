namespace Brisvale.Game;

/// <summary>Stands between the town and a level, and starts it.</summary>
public sealed class UIMatch3TaskWindow : UILevelStartWindow
{
    protected override string TitleOfMain(string level) => Language.Format("TasksForLevelWindow.TitleFmt", Constants.LOCALIZATION_SHEET_COMMON, level);

    protected override string SourceID => "task_for_level";

    public override void OpenWindow()
    {
        ShowLevel();
        base.OpenWindow();
        ShowFriends();
        UIGameWindow.Current?.HideBehind(this);
        GameController.Instance?.FUE.TryShowBoosterFUE();
    }

    public override void CloseWindow()
    {
        // On the way into the level, the chosen boosters stay chosen.
        if (SceneLoader.IsSwitching || !IsWindowVisible()) return;
        GameController.Instance?.ClearSelectedBoosters();
        base.CloseWindow();
        // It stood over the level that was just won.
        if (SceneLoader.IsInLevel) GameController.Instance?.QuitMatch3Level();
    }

    public void StartLevel()
    {
        if (!SceneLoader.IsSwitching && IsWindowVisible() && SceneLoader.Instance is { } loader)
            loader.TryStartMatch3(fromMatch3: SceneLoader.IsInLevel, showHud: false);
    }

    protected override void CreateWindow()
    {
        base.CreateWindow();
        SceneLoader.OnSceneChanged += CloseBehindClouds;
    }

    protected override void OnDestroy() => SceneLoader.OnSceneChanged -= CloseBehindClouds;

    /// <summary>Into its level, or because another player's town has come.</summary>
    void CloseBehindClouds(string previous, string current)
    {
        if (!IsWindowVisible()) return;
        if (current == SceneLoader.Town) GameController.Instance?.ClearSelectedBoosters();
        HideWindowImmediately();
    }
}
