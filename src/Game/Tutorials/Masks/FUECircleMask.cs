namespace Brisvale.Game;

/// <summary>A veil with a round hole that follows a rectangle.</summary>
public sealed class FUECircleMask : Behaviour
{
    // Set by the template.

    /// <summary>Its material draws the hole.</summary>
    public Picture targetImage;

    /// <summary>As wide as the hole.</summary>
    public UiRect circleRect;

    protected override void OnCreate() => targetImage.Material = targetImage.Material!.Copy();

    protected override void OnLateTick()
    {
        var (canvas, material) = (UIMainController.Instance.canvasScaler, targetImage.Material!);
        var center = canvas.ToScreen(circleRect.Position);
        material.Set("_CircleCenterX", center.X);
        material.Set("_CircleCenterY", center.Y);
        material.Set("_CircleRadius", circleRect.Rect.Width * canvas.ScaleFactor / 2);
    }
}
