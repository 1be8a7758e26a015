namespace Brisvale.Game;

/// <summary>The tutorials of the town that wait to be shown.</summary>
public sealed class FUEController
{
    public static string GetUnlockBoosterFUEKey(BoosterType type) => "unlock_booster_" + type.ToString().ToLowerInvariant();

    public void ScheduleFUE(string fueName)
    {
        var scheduled = StorageController.Instance!.Progress.ScheduledFUEs;
        if (!scheduled.Contains(fueName)) scheduled.Add(fueName);
    }
}
