namespace Brisvale.Game;

/// <summary>In this state they are lighter, and afterwards they shine.</summary>
public sealed class SetButtonPressFlowLight : SetButtonPressHighLight
{
    public Material btnFlowlight_GameUIBtnMaterial;

    public override void OnExit(MachinePlayer m) => Dress(m, btnFlowlight_GameUIBtnMaterial);
}
