namespace Brisvale.Game;

/// <summary>Why a building's look changes; it decides about dust and sound.</summary>
public enum BuildingTransitionType
{
    None = 0,
    Progress = 1,
    FreeCustomization = 2,
    MakeCustomizable = 3,
    FromCustomize = 4,
    InCustomize = 5,
}
