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
