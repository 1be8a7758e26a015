// No building of the game has it; the scene TownDemo shows it.
namespace Brisvale.Game;

/// <summary>A skin whose parts each come and go in their own way.</summary>
public sealed class BuildingSkinWithChildsComponent : BuildingSkinTimedComponent
{
    // Set by the template.

    /// <summary>Only a forced change hides it.</summary>
    public bool onlyActivate;

    public BuildingSkinComponent[] buildingSkinChildItems = [];

    public override void SetSkin(bool value, BuildingTransitionType type)
    {
        if (onlyActivate && !value) return;
        Value = value;
        Host.SetActive(true);
        foreach (var item in buildingSkinChildItems) item.SetSkin(value, type);
    }
}
