namespace Brisvale.Engine;

public enum PictureDraw
{
    Simple,

    /// <summary>The borders keep their size, the middle is stretched.</summary>
    Sliced,

    /// <summary>Only the share <see cref="Picture.Fill"/> is there.</summary>
    Filled,
}

public enum FillWay
{
    Horizontal,
    Vertical,
    Radial,
}

/// <summary>Shows a sprite, a texture, or a plain area.</summary>
public class Picture : Graphic
{
    [Authored] Sprite? sprite;
    [Authored] Texture? texture;
    [Authored] PictureDraw draw;
    [Authored] bool middle = true;
    [Authored] float borderScale = 1;
    [Authored] bool keepAspect;
    [Authored] float fill = 1;
    [Authored] FillWay way;
    [Authored] bool fromEnd;
    [Authored] bool clockwise = true;

    public Sprite? Sprite
    {
        get => sprite;
        set => Set(ref sprite, value);
    }

    /// <summary>Shown where there is no sprite.</summary>
    public Texture? Texture
    {
        get => texture;
        set => Set(ref texture, value);
    }

    public PictureDraw Draw
    {
        get => draw;
        set => Set(ref draw, value);
    }

    /// <summary>False leaves out the middle of a sliced picture.</summary>
    public bool Middle
    {
        get => middle;
        set => Set(ref middle, value);
    }

    /// <summary>How much larger the borders of a sliced picture are drawn than they were painted.</summary>
    public float BorderScale
    {
        get => borderScale;
        set => Set(ref borderScale, value);
    }

    public bool KeepAspect
    {
        get => keepAspect;
        set => Set(ref keepAspect, value);
    }

    public float Fill
    {
        get => fill;
        set => Set(ref fill, Num.Clamp(value, 0, 1));
    }

    public FillWay Way
    {
        get => way;
        set => Set(ref way, value);
    }

    /// <summary>Fills from the right or from the top; a radial one begins at the bottom.</summary>
    public bool FromEnd
    {
        get => fromEnd;
        set => Set(ref fromEnd, value);
    }

    public bool Clockwise
    {
        get => clockwise;
        set => Set(ref clockwise, value);
    }

    /// <summary>Gives the rectangle the size at which the sprite was painted.</summary>
    public void NativeSize()
    {
        if (sprite != null) UiRect.Size = sprite.Size * (100 / sprite.PixelsPerUnit);
        else if (texture != null) UiRect.Size = new Vector2(texture.Width, texture.Height);
    }

    protected internal override void Shape(Mesh mesh)
    {
        var area = UiRect.Rect;
        var shape = new PictureShape(mesh, sprite, texture);
        if (keepAspect) area = shape.Fitted(area);
        if (draw == PictureDraw.Filled && way == FillWay.Radial)
        {
            shape.Pie(area, fill, fromEnd, clockwise);
            return;
        }

        if (draw == PictureDraw.Filled) shape.Keep(area, fill, way == FillWay.Vertical, fromEnd);
        if (draw != PictureDraw.Simple && sprite is { Border.IsEmpty: false }) shape.Sliced(area, sprite, borderScale, middle);
        else shape.Simple(area);
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkChanged();
    }
}
