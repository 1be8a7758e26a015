namespace Brisvale.Game;

/// <summary>A shine that runs over a picture; a clip on the object moves it.</summary>
public sealed class ShineHelper : Behaviour
{
    // Set by the template.

    public Material shineMaterial;

    /// <summary>How fast the object's machine runs.</summary>
    public float speed = 0.35f;

    public float shineWidth = 0.035f;

    /// <summary>Where the shine is, from 0 to 1.</summary>
    public float shineLocation;

    public float power = 0.5f;

    Material? own;

    protected override void OnFirstFrame()
    {
        if (Host.Get<Picture>() is not { } picture) return;
        own = shineMaterial.Copy();
        own.Set("_ShineLocation", shineLocation);
        own.Set("_ShineWidth", shineWidth);
        own.Set("_Power", power);
        picture.Material = own;
        if (Host.Get<MachinePlayer>() is { } machine) machine.Speed = speed;
    }

    protected override void OnTick() => own.OrNull()?.Set("_ShineLocation", shineLocation);
}
