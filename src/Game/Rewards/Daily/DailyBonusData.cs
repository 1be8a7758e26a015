namespace Brisvale.Game;

/// <summary>What the save keeps of the daily bonus.</summary>
public sealed class DailyBonusData : BaseData
{
    public int day;
    public int lastTime;
    public List<int> index = [];

    public override void Update()
    {
        if (DailyBonusController.Instance is { } bonus) (day, lastTime, index) = (bonus.day, bonus.lastTime, bonus.index);
    }

    public override void Apply()
    {
        if (DailyBonusController.Instance is { } bonus) (bonus.day, bonus.lastTime, bonus.index, bonus.Received) = (day, lastTime, index, null);
    }
}
