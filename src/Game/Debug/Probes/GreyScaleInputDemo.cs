namespace Brisvale.Game;

/// <summary>Tries how a sprite or a picture beside it looks at a brightness.</summary>
public sealed class GreyScaleInputDemo : Behaviour
{
    /// <summary>1 is the picture as it is.</summary>
    public float _Lighter = 1;

    readonly List<Material> materials = [];

    public void SetLighter(float value) => _Lighter = value;

    protected override void OnFirstFrame()
    {
        if (Host.Get<SpriteView>() is { } sprite) materials.Add(sprite.OwnMaterial());
        if (Host.Get<Picture>() is { Material: { } shared } picture) materials.Add(picture.Material = shared.Copy());
        if (materials.Count == 0) Log.Error($"{Name} has nothing to make lighter", this);
    }

    protected override void OnTick()
    {
        foreach (var material in materials) material.Set(nameof(_Lighter), _Lighter);
    }
}
