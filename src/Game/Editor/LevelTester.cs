using Match3Engine;

namespace Brisvale.Game;

/// <summary>Plays the editor's level in the game's own scene, without a player, and leads back.</summary>
public sealed class LevelTester : Behaviour
{
    public const string Scene = "Match3SceneTester";

    /// <summary>Levels are read from the editor's folder, and begin without talk or lesson.</summary>
    public static bool IsTesting => Scenes.IsLoaded(Scene);

    public static void Play(int level)
    {
        CreatorFieldAssistant.currentLevel = level;
        Scenes.Load(Scene);
    }

    /// <summary>Does nothing outside a test.</summary>
    public static void Leave()
    {
        if (IsTesting) Scenes.Load(CreatorFieldAssistant.Scene);
    }

    public void ToCreator() => Leave();

    protected override void OnFirstFrame()
    {
        LevelLoadController.SetCurrentLevelNum(Math.Max(1, CreatorFieldAssistant.currentLevel));
        Scenes.Load(SceneLoader.Level, add: true);
    }

    /// <summary>The windows of the level would outlive its scene.</summary>
    protected override void OnDestroy()
    {
        if (UIMainController.HasInstance) Destroy(UIMainController.Instance.Host);
    }
}
