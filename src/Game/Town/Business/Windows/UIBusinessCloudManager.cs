using Brisvale.Game;

namespace Business;

/// <summary>Gives each business that has become ready its bubble.</summary>
public sealed class UIBusinessCloudManager : CloudManager<UIBusinessCloud>
{
    public override void UpdateClouds()
    {
        // First those go that were used, so that one that is ready again doesn't have two.
        base.UpdateClouds();
        if (BuildManager.Current is not { } manager) return;
        foreach (var item in manager.items)
        {
            if (item.state != BusinessItem.State.Built) item.activeCloud = false;
            else if (!item.activeCloud && item.businessBuilding != null && item.Ready()) AddCloud().Init(item, item.businessBuilding);
        }
    }
}
