namespace Brisvale.Game;

/// <summary>Moves the player between town and levels.</summary>
public sealed class SceneLoader : TallowSingleton<SceneLoader>
{
    public const string Town = "MapScene";
    public const string Level = "Match3Scene";

    public static bool IsInLevel => Instance is { } loader && loader.CurrentSceneName == Level;

    public string LastSceneName { get; private set; } = "SplashScreen";

    public string CurrentSceneName { get; private set; } = "";
}
