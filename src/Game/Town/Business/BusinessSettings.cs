/*
 * Keeps the list of business nodes; SetBusinessItems appends a new item for each, in list order,
 * so a second call on the same list doubles them.
 */
using Brisvale.Game;

namespace Business;

public sealed class BusinessSettings : DataAsset
{
    public string upgradeFUEKey = "upgrade_business";
    public string buildingFUEName = "HotDogBus";
    [Names(typeof(Quest))] public string questIDToUnlockBusiness = "Tut7StartNewDay";
    public List<BusinessNode> businessList = [];

    public void SetBusinessItems(List<BusinessItem> list) => list.AddRange(businessList.ConvertAll(node => node.GetBuilding()));
}
