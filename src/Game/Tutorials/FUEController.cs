using Match3Engine;

namespace Brisvale.Game;

/// <summary>The schedule of the town's tutorials: a won level makes one due, and it is shown when the player is back.</summary>
public sealed class FUEController
{
    /// <summary>The first one that is due and may be shown has its turn.</summary>
    readonly List<SchedulableFUE> _schedulableFUEs = [];

    public FUEController()
    {
        var settings = ResourceManager.GetGameSettings();
        if (settings.fueRecustomizationName != "")
            Add(settings.fueRecustomizationName, () => Game.GetMatch3Level() == settings.fueRecustomizationMatch3Level + 1,
                () => Building.Named(settings.fueRecustomizationBuildingName)?.IsCustomizable() == true);
        if (settings.fueHistoryPhotosName != "")
            Add(settings.fueHistoryPhotosName, () => Game.GetMatch3Level() == settings.fueHistoryPhotosMatch3Level + 1, () => true);
        if (ResourceManager.GetGameFueStorage() is not { Disable: false } storage) return;
        foreach (var fue in storage.fues)
            if (fue.conditions is [var due, ..])
                Add(fue.name, () => Game.GetMatch3Level(due.match3Key, due.match3Type) == due.level, () => true, fue.isAboutParts);
    }

    /// <summary>One that speaks of the part of the win is due.</summary>
    public bool HasOneAboutParts => Next(aboutParts: true) is not null;

    static GameController Game => GameController.Instance!;

    static List<string> Scheduled => StorageController.Instance!.Progress.ScheduledFUEs;

    public static string GetUnlockBoosterFUEKey(BoosterType type) => "unlock_booster_" + type.ToString().ToLowerInvariant();

    public bool IsFUEScheduled(string fueName) => Scheduled.Contains(fueName);

    public void ScheduleFUE(string fueName)
    {
        if (!IsFUEScheduled(fueName)) Scheduled.Add(fueName);
    }

    public void ClearScheduledFUE(string fueName) => Scheduled.Remove(fueName);

    public void TryScheduleNewFUE()
    {
        if (!Tutorials.AreOn) return;
        foreach (var fue in _schedulableFUEs)
            if (fue.ShouldScheduleFUE())
                ScheduleFUE(fue.Name);
    }

    /// <summary>The first one that is due, unless something else is on the screen. Then it has another chance once the town is free.</summary>
    public void TryShowScheduledFUE() => TryShow(Next());

    /// <param name="aboutParts">Only those that speak of the part of the win, or only the others.</param>
    public void TryShowScheduledFUE(bool aboutParts) => TryShow(Next(aboutParts));

    /// <summary>The window before a level shows how to use the booster that has come with it.</summary>
    public void TryShowBoosterFUE()
    {
        if (LevelLoadController.Match3Type != Match3Type.Default || !Game.BoostersSettings.IsNewBoosterUnlocked(Game.GetMatch3Level(), out var type)) return;
        if (IsFUEScheduled(GetUnlockBoosterFUEKey(type))) Show(GetUnlockBoosterFUEKey(type));
    }

    void Add(string name, Func<bool> isDue, Func<bool> mayBeShown, bool isAboutParts = false) =>
        _schedulableFUEs.Add(new SchedulableFUE(name, isDue, mayBeShown, isAboutParts));

    SchedulableFUE? Next(bool? aboutParts = null) =>
        !Tutorials.AreOn ? null : _schedulableFUEs.Find(x =>
            x.IsAboutParts == (aboutParts ?? x.IsAboutParts)
            && IsFUEScheduled(x.Name) && !Tutorials.Record!.IsFueCompleted(x.Name) && x.ShouldShowFUE() && UIGameFUEWindow.HasFUE(x.Name));

    void TryShow(SchedulableFUE? fue)
    {
        if (fue is not null && UIMainController.Instance.IsScreenFree() && !ActionManager.IsPlaying) Show(fue.Name);
    }

    void Show(string name)
    {
        if (UIGameFUEWindow.Show(name)) ClearScheduledFUE(name);
    }

    sealed record SchedulableFUE(string Name, Func<bool> ShouldScheduleFUE, Func<bool> ShouldShowFUE, bool IsAboutParts);
}
