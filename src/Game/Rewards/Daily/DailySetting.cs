namespace Brisvale.Game;

/// <summary>When the daily task runs.</summary>
public sealed class DailySetting : TimedAct
{
    protected override int OpenLevel => 0;

    public int GetDailyDuration() => GetDuration();

    public int GetDailyUnixTime() => GetStartUnixTime();

    /// <summary>A task has been started and not yet claimed, and there is still time.</summary>
    public bool IsRunning() => ActIsOpen() && GlobalStorageController.Instance.LocalStorage.GetDailyFinish() == 1;
}
