// No building of the game has it; the scene TownDemo shows it.
namespace Brisvale.Game;

/// <summary>A skin that is a material on a view which all skins share.</summary>
public sealed class BuildingSkinMeshMaterialComponent : BuildingSkinComponent
{
    // Set by the template.
    public Material material;
    public View targetSkinnedMeshRenderer;

    public override void SetSkin(bool value, BuildingTransitionType type)
    {
        ForceSetSkin(value);
        base.SetSkin(value, type);
    }

    public override void ForceSetSkin(bool value)
    {
        if (value) targetSkinnedMeshRenderer.Material = material;
    }
}
