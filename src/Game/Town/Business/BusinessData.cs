namespace Brisvale.Game;

/// <summary>The save's place for businesses. Nothing fills it while the game has none.</summary>
public sealed class BusinessData : BaseData
{
    public bool available;
    public bool upgradeFUEWatched;
    public List<BusinessItem> business = [];

    public sealed class BusinessItem
    {
        public string name = "";
        public Business.BusinessItem.State state;
        public int startTime, counter, day, buildZoneID, level, currentProgress;
    }
}
