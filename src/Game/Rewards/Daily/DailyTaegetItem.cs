namespace Brisvale.Game;

/// <summary>The daily task's bar. The count lives in the preferences.</summary>
public sealed class DailyTaegetItem : Behaviour
{
    public const int Target = 50;

    // Set by the template.
    public Picture slider;
    public Label currentText;
    public SceneObject GetBtn;
    public Button playBtn;

    int currentNum;
    int targetNum = Target;

    public bool IsFull => currentNum >= targetNum;

    static LocalStorage Stored => GlobalStorageController.Instance.LocalStorage;

    /// <summary>What a won level has collected.</summary>
    public static void Collect(int count) => Store(Math.Min(Target, Stored.GetDailyCount() + count));

    /// <summary>Adds to the count, up to the need.</summary>
    public void SetData(int count, int need)
    {
        targetNum = need;
        currentNum = Math.Min(Stored.GetDailyCount() + count, need);
        Store(currentNum);
        currentText.Text = $"{currentNum}/{targetNum}";
        SetField((float)currentNum / targetNum);
    }

    /// <summary>Starts a task.</summary>
    public void ResetData(int count, int need)
    {
        SetData(count, need);
        Stored.SaveDailyFinish(1);
    }

    public void SetField(float fraction)
    {
        slider.Fill = fraction;
        GetBtn.SetActive(fraction >= 1);
        playBtn.Host.SetActive(fraction < 1);
        StorageController.Instance!.Progress.DailyHint = fraction >= 1;
    }

    /// <summary>Ends the task; false when there is nothing to claim.</summary>
    public bool TryClaim()
    {
        if (!IsFull || Stored.GetDailyFinish() != 1) return false;
        Stored.SaveDailyFinish(0);
        SetData(-currentNum, targetNum);
        Prefs.Save();
        return true;
    }

    static void Store(int count)
    {
        Stored.SaveDailyCount(count);
        Stored.SaveDailyTime(DateTimeUtils.GetCurrentTime());
    }
}
