using Brisvale.Game;

namespace Brisvale.Builder.Walking;

/// <summary>
/// Kills the game between any two frames and starts it again. The player must then hold what they held at that moment;
/// after an end in a scene, which saves when it is over, what they held before the scene. One that was paid for then begins anew.
/// </summary>
sealed class Crashes(HeadlessGame game, Inspector inspector, Random chance)
{
    Holdings? beforeScene;

    /// <summary>What has come back, right before a scene that was cut off takes its price again.</summary>
    Holdings? beforeRepeat;

    byte[]? lastSave;
    bool isRecovering = true;
    int inTown, inScenes, inLevels;

    /// <summary>Mean seconds between two kills. Most time goes into levels, but most can be lost in the town.</summary>
    public (float InTown, float InLevel) Pause { get; init; } = (90, 900);

    /// <summary>Lines of the holdings that somebody else checks.</summary>
    public Predicate<string> LeavesOut { get; init; } = static _ => false;

    public string Summary => $"Killed {inTown + inScenes + inLevels} times: {inLevels} in levels, {inScenes} in scenes, {inTown} in the town.";

    static bool IsInTown => !ActionManager.IsPlaying && !SceneLoader.IsInLevel;

    /// <summary>Before each thing that the player does.</summary>
    public void Look()
    {
        if (isRecovering || IsInTown) beforeScene = beforeRepeat ?? new Holdings();
        (isRecovering, beforeRepeat) = (false, null);
    }

    /// <summary>Before each frame.</summary>
    public void Follow()
    {
        if (isRecovering && GameController.Instance is { GameStarted: true, IsResetPending: false } back && back.GetProgress().IsSceneOwed) beforeRepeat = new Holdings();
    }

    /// <exception cref="Now">This frame is never played.</exception>
    public void Strike(float frameTime)
    {
        if (isRecovering || GameController.Instance is not { InitLoad: true }) return;
        LookBetweenScenes();
        if (chance.NextDouble() < frameTime / (SceneLoader.IsInLevel ? Pause.InLevel : Pause.InTown)) throw new Now();
    }

    public void Recover(Action launch)
    {
        ref var count = ref ActionManager.IsPlaying ? ref inScenes : ref SceneLoader.IsInLevel ? ref inLevels : ref inTown;
        count++;
        Restart("kill", game.Kill, launch);
    }

    /// <param name="name">Of that kind of end.</param>
    /// <param name="end">Ends the running game.</param>
    /// <param name="launch">Leads into the town.</param>
    public void Restart(string name, Action end, Action launch)
    {
        var left = End(name, end);
        launch();
        Compare(left);
    }

    /// <summary>Gives what has to be there when that save is played again.</summary>
    public Belongings End(string name, Action end)
    {
        (isRecovering, beforeRepeat) = (true, null);
        var lives = game.Game.GetHearts() - (game.Game.IsMatch3LevelWasStarted() ? 1 : 0);
        var left = new Belongings(name, ActionManager.IsPlaying ? beforeScene! : new Holdings(), lives);
        inspector.Did($"{name.ToUpperInvariant()} in {Inspector.TopWindow}");
        end();
        return left;
    }

    public void Compare(Belongings left)
    {
        foreach (var difference in left.Holdings.Differences(beforeRepeat ?? new Holdings(), LeavesOut)) inspector.Fault($"after a {left.End}, {difference}");
        if (game.Game.GetHearts() < left.Lives) inspector.Fault($"after a {left.End}, {left.Lives} lives became {game.Game.GetHearts()}");
    }

    /// <summary>A scene saves at its end, and the next one may begin before the player does anything.</summary>
    void LookBetweenScenes()
    {
        var save = GlobalStorageController.Instance.LocalStorage.LastWritten;
        if (ReferenceEquals(save, lastSave) || !IsInTown) return;
        (lastSave, beforeScene) = (save, new Holdings());
    }

    /// <summary>What the player had when the game ended.</summary>
    public sealed record Belongings(string End, Holdings Holdings, int Lives);

    /// <summary>Ends whatever the player was in the middle of.</summary>
    public sealed class Now : Exception;
}
