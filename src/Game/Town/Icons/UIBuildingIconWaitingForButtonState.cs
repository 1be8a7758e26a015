namespace Brisvale.Game;

/// <summary>The work is done and waits for a tap.</summary>
public sealed class UIBuildingIconWaitingForButtonState : UIBuildingIconBase
{
    public override BuildingIconType GetIconType() => BuildingIconType.WaitingForButton;
}
