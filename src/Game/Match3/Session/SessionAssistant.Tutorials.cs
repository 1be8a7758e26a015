using Brisvale.Game;

namespace Match3Engine;

public sealed partial class SessionAssistant
{
    /// <summary>Plays the level's lesson, if it has one that is due.</summary>
    /// <param name="callback">Lets the level begin; runs once, unless the level ends first.</param>
    public void StartFUE(Action callback)
    {
        DropFUE();
        var attempt = LevelTry.Current!;
        var item = Tutorials.AreOn ? ResourceManager.GetFUESettings()?.GetFUE(attempt.Level, attempt.Type, attempt.Key) : null;
        if (item is not { key.Length: > 0 } || item.GetMechanic(attempt.Type, attempt.Key) is not { } mechanic) callback();
        else if (Host.Add<FUEController>().StartTutor(item.key, mechanic, item.shouldRepeat, callback)) Match3AnalyiticsController.Current?.OnTutorialStarted();
    }

    /// <summary>Skips the lesson that runs; the level goes on.</summary>
    public void StopFUE()
    {
        if (FUEController.fueInProgress is not { } lesson) return;
        // A step may have hidden some.
        HUDController.SetMovesCount(MovesCount);
        lesson.StopFUE();
    }

    /// <summary>The try has ended, and its lesson with it.</summary>
    internal static void DropFUE() => FUEController.fueInProgress?.Abort();
}
