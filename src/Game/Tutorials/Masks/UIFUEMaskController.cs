namespace Brisvale.Game;

/// <summary>A veil with a hole. It takes every click but those in the hole.</summary>
public sealed class UIFUEMaskController : Behaviour
{
    // Set by the template.

    /// <summary>Gives the hole its shape.</summary>
    public Picture innerImage;

    /// <summary>Covers all the rest.</summary>
    public CutOutImage outImage;

    public UIFueMesh outImageMesh;

    Motion? fade;
    Motion? shrink;
    Vector2 zoom = Vector2.One;

    public FUEMaskProperties maskProperties { get; private set; } = new();

    float Alpha
    {
        get => innerImage.Color.A;
        set => outImage.Color = innerImage.Color = innerImage.Color.WithAlpha(value);
    }

    /// <summary>Begins to show a copy of that hole; one that is off takes the veil away.</summary>
    public void Show(FUEMaskProperties data, float fromAlpha, float toAlpha, float fromScale, float toScale, float duration)
    {
        maskProperties = data.Copy();
        innerImage.Enabled = outImage.Enabled = data.isOn;
        shrink?.Kill();
        if (!data.isOn) return;
        Alpha = fromAlpha;
        Fade(toAlpha, duration);
        if (data.additionalScale != Vector2.Zero) (fromScale, toScale) = (fromScale * data.additionalScale.X, toScale * data.additionalScale.Y);
        zoom = fromScale == toScale && data.scale != Vector2.Zero ? data.scale : new Vector2(fromScale);
        if (fromScale != toScale) shrink = Tween.Value(fromScale, toScale, duration, value => zoom = new Vector2(value), this);
    }

    public void Fade(float alpha, float duration)
    {
        fade?.Kill();
        if (Alpha != alpha) fade = Tween.Value(Alpha, alpha, duration, value => Alpha = value, this);
    }

    /// <summary>Called in every frame: what the hole shows may move, and the window may change its shape.</summary>
    /// <param name="position">In the world of the windows.</param>
    /// <param name="unit">How much larger than its size the hole is in the end.</param>
    public void Place(Vector3 position, float unit)
    {
        if (!maskProperties.isOn) return;
        maskProperties.position = position.AsVector2();
        maskProperties.scale = zoom * unit;
        SetProperties();
    }

    public void SetProperties()
    {
        var (hole, rect) = (maskProperties, innerImage.UiRect);
        innerImage.Sprite = hole.sprite;
        innerImage.Draw = hole.sprite.OrNull() is { Border.IsEmpty: false } ? PictureDraw.Sliced : PictureDraw.Simple;
        rect.Pivot = hole.flipXY ? new Vector2(hole.pivot.Y, hole.pivot.X) : hole.pivot;
        rect.Size = hole.size;
        rect.LocalAngles = new Vector3(0, 0, hole.flipXY ? 90 : 0);
        rect.LocalScale = new Vector3(hole.mirrorX ? -hole.scale.X : hole.scale.X, hole.mirrorY ? -hole.scale.Y : hole.scale.Y, 1);
        rect.Position = new Vector3(hole.position, 0);
        rect.Corners(outImageMesh.corners);
        ConvertPoints(outImageMesh.corners);
        UpdateImage();
    }

    public void UpdateImage()
    {
        var hole = outImageMesh.Hole;
        if (outImage.borderRect == hole) return;
        outImageMesh.UpdateImage();
        outImage.SetTargetRect(hole);
    }

    void ConvertPoints(Span<Vector3> points)
    {
        foreach (ref var point in points) point = outImage.Transform.ToLocal(point);
    }
}
