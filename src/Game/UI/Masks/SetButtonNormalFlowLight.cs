namespace Brisvale.Game;

/// <summary>In this state a shine runs over them.</summary>
public sealed class SetButtonNormalFlowLight : SetButtonNormalLight
{
    public Material btnFlowlight_GameUIBtnMaterial;

    public override void OnEnter(MachinePlayer m) => Dress(m, btnFlowlight_GameUIBtnMaterial);
}
