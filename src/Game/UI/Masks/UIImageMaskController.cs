namespace Brisvale.Game;

/// <summary>Cuts a hole in the shape of a texture into a picture. Lengths are world units.</summary>
public sealed class UIImageMaskController : Behaviour
{
    // Set by the template, and by whoever moves the hole.
    public Picture mask;
    public bool isOn = true;
    public Texture? texture;
    public Vector2 position;
    public Vector2 size = Vector2.One;
    public Vector2 pivot = new(0.5f);
    public Vector2 scale = Vector2.One;

    /// <summary>The edges, which keep their size.</summary>
    public Vector2 slice;

    public float opacity = 1;

    /// <summary>1 leaves the picture only where the hole would be.</summary>
    public float additive;

    public bool flipXY;
    public bool mirrorX;
    public bool mirrorY;
    public bool ApplyOnAwake;

    /// <summary>Writes to the picture's material, and so to all who share that.</summary>
    public void ApplyParams()
    {
        if (!isOn || mask.Material is not { } material) return;
        if (texture != null) material.SetTexture("_MainTex", texture);
        material.Set("_MaskCenterX", position.X);
        material.Set("_MaskCenterY", position.Y);
        material.Set("_MaskSizeX", size.X);
        material.Set("_MaskSizeY", size.Y);
        material.Set("_MaskPivotX", pivot.X);
        material.Set("_MaskPivotY", pivot.Y);
        material.Set("_MaskScaleX", mirrorX ? -scale.X : scale.X);
        material.Set("_MaskScaleY", mirrorY ? -scale.Y : scale.Y);
        material.Set("_MaskSliceX", slice.X);
        material.Set("_MaskSliceY", slice.Y);
        material.Set("_MaskOpacity", opacity);
        material.Set("_MaskAdditive", additive);
        material.Set("_FlipXY", flipXY ? 1 : 0);
    }

    protected override void OnCreate()
    {
        if (ApplyOnAwake) ApplyParams();
    }
}
