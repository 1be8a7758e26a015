// No building of the game has it; the scene TownDemo shows it.
namespace Brisvale.Game;

/// <summary>A building whose skins decide themselves how they come and go.</summary>
public class BuildingSmartHolon : BuildingHolon
{
    // Set by the template.
    public BuildingSkinComponent?[] buildingSkinComponents = [];

    public override void ForceUpdateSkin(string skinName, BuildingTransitionType transitionType)
    {
        foreach (var skin in buildingSkinComponents)
            if (skin != null)
                skin.ForceSetSkin(skin.Name == skinName);
    }

    public override void UpdateSkin(string skinName, BuildingTransitionType transitionType)
    {
        foreach (var skin in buildingSkinComponents)
        {
            if (skin == null) continue;
            Change(skin, skin.Name == skinName, transitionType);
            if (skin.Name == skinName) ShowState(skin.Host);
        }

        AnimateBuildingTransition(transitionType, ParentState, skinName);
        UpdateIcon();
    }

    protected virtual void Change(BuildingSkinComponent skin, bool shown, BuildingTransitionType transitionType)
    {
        if (transitionType != BuildingTransitionType.None)
        {
            skin.SetSkin(shown, transitionType);
            return;
        }

        skin.ForceSetSkin(shown);
        if (shown && ParentState != Building.State.Default && skin is BuildingLocationComponent land) land.Brighten();
    }
}
