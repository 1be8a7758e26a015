namespace Brisvale.Engine;

/// <summary>A picture, or the part of a texture that holds one.</summary>
public sealed class Sprite : EngineObject
{
    /// <summary>What one world unit, and 100 canvas units, hold unless a picture says otherwise.</summary>
    public const float UsualPixelsPerUnit = 100;

    public Texture Texture { get; private set; }
    /// <summary>The part of the texture, in its own pixels from the upper left.</summary>
    public Rect Area { get; private set; }
    /// <summary>Size in pixels of the picture as it was painted.</summary>
    public readonly Vector2 Size;
    /// <summary>Where <see cref="Area"/> lies in the whole picture, whose clear edges an atlas leaves out: in painted pixels from the lower left.</summary>
    public Rect Inner { get; private set; }
    /// <summary>The point that lies on the object, as a share of the size from the lower left.</summary>
    public readonly Vector2 Pivot;
    public readonly float PixelsPerUnit;
    /// <summary>In painted pixels.</summary>
    public readonly Border Border;

    /// <summary>Texture coordinates of the lower left (X, Y) and the upper right corner (Z, W).</summary>
    public Vector4 Uv { get; private set; }
    /// <summary>The visible part in world units, measured from the pivot.</summary>
    public Rect Quad { get; private set; }

    public Sprite(Texture texture, Rect area, Vector2 size, Rect inner, Vector2 pivot, float pixelsPerUnit = UsualPixelsPerUnit, Border border = default)
    {
        (Texture, Area, Size, Inner, Pivot, PixelsPerUnit, Border) = (texture, area, size, inner, pivot, pixelsPerUnit, border);
        Uv = new Vector4(area.X / texture.Width, area.YMax / texture.Height, area.XMax / texture.Width, area.Y / texture.Height);
        Vector2 corner = (inner.Min - pivot * size) / pixelsPerUnit;
        Quad = new Rect(corner.X, corner.Y, inner.Width / pixelsPerUnit, inner.Height / pixelsPerUnit);
    }

    public static Sprite Of(Texture texture)
    {
        var whole = new Rect(0, 0, texture.Width, texture.Height);
        return new Sprite(texture, whole, whole.Size, whole, new Vector2(0.5f));
    }

    public Sprite With(Border border) => new(Texture, Area, Size, Inner, Pivot, PixelsPerUnit, border);

    /// <summary>Shows the same picture from another texture.</summary>
    internal void TakePixelsOf(Sprite twin) => (Texture, Area, Inner, Uv, Quad) = (twin.Texture, twin.Area, twin.Inner, twin.Uv, twin.Quad);
}
