// No building of the game has it; the scene TownDemo shows it.
namespace Brisvale.Game;

/// <summary>For looks that are tried on one after the other: each change is played, and only the look before gets to leave slowly.</summary>
public sealed class BuildingSmartCustomizableHolon : BuildingSmartHolon
{
    string lastSkinName = "";
    Building.State lastState;

    public override void UpdateSkin(string skinName, BuildingTransitionType transitionType)
    {
        // The same look in another state is a site that comes or goes.
        if (skinName == lastSkinName && ParentState == lastState && transitionType != BuildingTransitionType.FreeCustomization) return;
        foreach (var holder in goTransitions)
            if (holder != null && holder.Get<BuildingSkinChildItem>() is { } item)
                item.CompleteTween();
        base.UpdateSkin(skinName, transitionType);
        (lastSkinName, lastState) = (skinName, ParentState);
    }

    protected override void Change(BuildingSkinComponent skin, bool shown, BuildingTransitionType transitionType)
    {
        skin.SetSkin(shown, transitionType);
        if (!shown && skin.Name != lastSkinName) skin.Host.SetActive(false);
    }
}
