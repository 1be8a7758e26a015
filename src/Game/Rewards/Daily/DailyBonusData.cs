namespace Brisvale.Game;

/// <summary>What the save keeps of the daily bonus.</summary>
public sealed class DailyBonusData : BaseData
{
    public int day;
    public int lastTime;
    public List<int> index = [];
    public int offered = -1;

    /// <summary>0 in a record from before there was this one.</summary>
    public int lastDeviceTime;

    public override void Update()
    {
        if (DailyBonusController.Instance is { } bonus)
            (day, lastTime, index, offered, lastDeviceTime) = (bonus.day, bonus.lastTime, bonus.index, bonus.offered, bonus.lastDeviceTime);
    }

    public override void Apply()
    {
        if (DailyBonusController.Instance is not { } bonus) return;
        (bonus.day, bonus.lastTime, bonus.index, bonus.offered, bonus.Received) = (day, lastTime, index, offered, null);
        bonus.lastDeviceTime = lastDeviceTime > 0 ? lastDeviceTime : lastTime;
    }
}
