/*
 * On its first frame makes one bubble for each settings item with an icon; the base class then
 * updates them every tick.
 */
namespace Brisvale.Game;

/// <summary>Makes the bubbles that the settings list.</summary>
public sealed class UILocationCloudManager : CloudManager<UILocationCloud>
{
    protected override void Init()
    {
        foreach (var item in ResourceManager.GetLocationBuildingCloudSettings()?.items ?? [])
        {
            if (item.icon == null) continue;
            var cloud = AddCloud();
            cloud.Icon.Sprite = item.icon;
            // Only the building's name is handed over; UpdateCloud looks the building up.
            cloud.Init(item.buildingKey, item.offset, item.state);
        }
    }
}
