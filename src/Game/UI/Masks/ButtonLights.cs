namespace Brisvale.Game;

/// <summary>In this state of a button's machine, its pictures are drawn plainly.</summary>
public class SetButtonNormalLight : StateBehaviour
{
    public override void OnEnter(MachinePlayer m) => Dress(m, null);

    protected static void Dress(MachinePlayer m, Material? material)
    {
        var pictures = new List<Picture>();
        m.Host.FindAll(pictures);
        foreach (var picture in pictures) picture.Material = material;
    }
}

/// <summary>In this state a shine runs over them.</summary>
public sealed class SetButtonNormalFlowLight : SetButtonNormalLight
{
    public Material btnFlowlight_GameUIBtnMaterial;

    public override void OnEnter(MachinePlayer m) => Dress(m, btnFlowlight_GameUIBtnMaterial);
}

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

/// <summary>In this state they are lighter, and afterwards they shine.</summary>
public sealed class SetButtonPressFlowLight : SetButtonPressHighLight
{
    public Material btnFlowlight_GameUIBtnMaterial;

    public override void OnExit(MachinePlayer m) => Dress(m, btnFlowlight_GameUIBtnMaterial);
}
