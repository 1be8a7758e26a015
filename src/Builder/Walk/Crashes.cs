using Brisvale.Game;

namespace Brisvale.Builder.Walking;

/// <summary>
/// Kills the game between any two frames and starts it again. The player must then hold what they held at that moment;
/// after a kill in a scene, which saves at its end, what they held before the scene.
/// </summary>
sealed class Crashes(HeadlessGame game, Inspector inspector, Random chance)
{
    /// <summary>Mean seconds between two kills. Most time goes into levels, but most can be lost in the town.</summary>
    const float InTown = 90, InLevel = 900;

    Holdings? beforeScene;
    bool isRecovering = true;
    int inTown, inScenes, inLevels;

    public string Summary => $"Killed {inTown + inScenes + inLevels} times: {inLevels} in levels, {inScenes} in scenes, {inTown} in the town.";

    /// <summary>Before each thing that the player does.</summary>
    public void Look()
    {
        if (isRecovering || !ActionManager.IsPlaying && !SceneLoader.IsInLevel) beforeScene = new Holdings();
        isRecovering = false;
    }

    /// <exception cref="Now">This frame is never played.</exception>
    public void Strike(float frameTime)
    {
        if (isRecovering || GameController.Instance is not { InitLoad: true }) return;
        if (chance.NextDouble() < frameTime / (SceneLoader.IsInLevel ? InLevel : InTown)) throw new Now();
    }

    public void Recover(Action launch)
    {
        isRecovering = true;
        var expected = ActionManager.IsPlaying ? beforeScene! : new Holdings();
        int lives = game.Game.GetHearts() - (game.Game.IsMatch3LevelWasStarted() ? 1 : 0);
        ref int count = ref ActionManager.IsPlaying ? ref inScenes : ref SceneLoader.IsInLevel ? ref inLevels : ref inTown;
        count++;
        inspector.Did($"KILL in {Inspector.TopWindow}");
        game.Kill();
        launch();
        foreach (string difference in expected.Differences(new Holdings())) inspector.Fault($"after a kill, {difference}");
        if (game.Game.GetHearts() < lives) inspector.Fault($"after a kill, {lives} lives became {game.Game.GetHearts()}");
    }

    /// <summary>Ends whatever the player was in the middle of.</summary>
    public sealed class Now : Exception;
}
