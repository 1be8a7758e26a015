namespace Brisvale.Game;

/// <summary>The time that a building site takes. It isn't saved: after a restart the quest can be finished at once.</summary>
public sealed partial class Quest
{
    int _endTime;

    public static int GetCurrentTimestamp() => DateTimeUtils.GetCurrentTime();

    public int GetEndTime() => Duration != 0 ? _endTime : 0;

    public int GetRemainingTime() => Math.Max(0, _endTime - GetCurrentTimestamp());

    /// <summary>Coins.</summary>
    public int GetSkipPrice() => ResourceManager.GetGameSettings().GetSpeedUpPrice(GetRemainingTime());

    public void StartTimer()
    {
        // PENDING(quests): the building
        Complete();
    }

    public bool SkipTimer() => false; // PENDING(quests): the building

    public void Update() { } // PENDING(quests): the building
}
