namespace Brisvale.Game;

public sealed partial class GameController
{
    /// <summary>The server removed the player's data: this device forgets it, too, when the app ends.</summary>
    public static bool DataRemove;

    /// <summary>Seconds played before this run.</summary>
    long onlineTimeStart;

    protected override void OnAppPause(bool paused)
    {
        if (!IsProgressLoaded())
        {
            Log.Error("paused without a loaded record", this);
            return;
        }

        if (paused)
        {
            SaveBeforeLeaving();
            return;
        }

        CheckInfinityLifeTime();
        Storage.data.userData.wakeupCount++;
        Storage.data.userData.CountAbsence();
    }

    protected override void OnAppQuit()
    {
        if (IsProgressLoaded())
        {
            Progress.SavePauseUITime();
            SaveBeforeLeaving();
        }

        if (!DataRemove) return;
        DataRemove = false;
        GlobalStorageController.Instance.LocalStorage.DeleteSave();
    }

    void SaveBeforeLeaving()
    {
        var user = Storage.data.userData;
        user.onlineTime = onlineTimeStart + (long)Clock.Now;
        user.lastLoginTime = DateTimeUtils.GetCurrentTime();
        Storage.SaveAll(fromMatch3: true);
    }
}
