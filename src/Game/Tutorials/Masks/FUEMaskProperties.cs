namespace Brisvale.Game;

/// <summary>The hole in a tutorial's veil.</summary>
public sealed class FUEMaskProperties
{
    /// <summary>The soft edge that the pictures of holes have on each side.</summary>
    public const float Rim = 12.5f;

    public bool isOn;

    /// <summary>White around the hole.</summary>
    public Sprite? sprite;

    /// <summary>In the world of the windows.</summary>
    public Vector2 position;

    public Vector2 size;

    /// <summary>Borders of a picture that is drawn sliced: left, bottom, right, top.</summary>
    public Vector4 slice;

    public Vector2 pivot;
    public Vector2 scale;

    /// <summary>Factors for the scale at the beginning (x) and at the end (y); 0 0 for none.</summary>
    public Vector2 additionalScale;

    /// <summary>Turned by a quarter.</summary>
    public bool flipXY;

    public bool mirrorX;
    public bool mirrorY;

    /// <summary>A rounded hole around an area, which is measured from the place where the hole will stand.</summary>
    public static FUEMaskProperties Around(Rect area)
    {
        var size = area.Size + new Vector2(2 * Rim);
        return new FUEMaskProperties
        {
            isOn = true,
            sprite = Assets.Load<Sprite>("meta/tutorial/hole-panel"),
            size = size,
            pivot = (new Vector2(Rim) - area.Min) / size,
        };
    }

    public FUEMaskProperties Copy()
    {
        var copy = (FUEMaskProperties)MemberwiseClone();
        if (slice != Vector4.Zero && sprite != null) copy.sprite = sprite.With(new Border(slice.X, slice.Y, slice.Z, slice.W));
        return copy;
    }
}
