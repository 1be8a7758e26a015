namespace Brisvale.Game;

/// <summary>In this state they are lighter, and afterwards plain.</summary>
public class SetButtonPressHighLight : SetButtonNormalLight
{
    public Material btnHighLightMaterial;
    public float lightValue = 1.15f;

    public override void OnEnter(MachinePlayer m)
    {
        btnHighLightMaterial.Set("_Lighter", lightValue);
        Dress(m, btnHighLightMaterial);
    }

    public override void OnExit(MachinePlayer m) => Dress(m, null);
}
