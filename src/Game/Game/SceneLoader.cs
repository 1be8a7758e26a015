namespace Brisvale.Game;

/// <summary>Moves the player between town and levels.</summary>
public sealed class SceneLoader : TallowSingleton<SceneLoader>
{
    public const string Town = "MapScene";
    public const string Level = "Match3Scene";

    /// <summary>The scene before and the one now, once that is there.</summary>
    public static event Action<string, string>? OnSceneChanged;

    public static bool IsInLevel => Instance is { } loader && loader.CurrentSceneName == Level;

    public string LastSceneName { get; private set; } = "SplashScreen";

    public string CurrentSceneName { get; private set; } = "";

    /// <summary>The player has arrived in this scene.</summary>
    public void Enter(string scene)
    {
        if (CurrentSceneName.Length > 0) LastSceneName = CurrentSceneName;
        CurrentSceneName = scene;
        OnSceneChanged?.Invoke(LastSceneName, scene);
    }
}
