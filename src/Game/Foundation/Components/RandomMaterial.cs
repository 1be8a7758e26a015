namespace Brisvale.Game;

/// <summary>Gives a view one of several materials, another one each time.</summary>
public sealed class RandomMaterial : Behaviour
{
    public bool autoStart = true;
    public View renderer;
    public Material[] objects = [];

    public void SetRandom()
    {
        if (objects.Length > 0) renderer.Material = objects[Rand.Looks.Int(0, objects.Length)];
    }

    protected override void OnEnable()
    {
        if (autoStart) SetRandom();
    }
}
