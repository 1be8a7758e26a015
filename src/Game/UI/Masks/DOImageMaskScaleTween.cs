namespace Brisvale.Game;

/// <summary>Lets the hole of a mask grow or shrink. The template gives its sizes in units of the canvas.</summary>
public sealed class DOImageMaskScaleTween : DOImageMaskTween
{
    public Vector2 startScale;
    public Vector2 endScale;

    /// <summary>From units of the canvas to those of the world.</summary>
    public static Vector2 GetConvertedScale(Vector2 originalScale) =>
        originalScale * UIMainController.Instance.canvasScaler.Transform.LocalScale.X;

    protected override Motion Begin() => Tween.Value(mask.scale, endScale, duration, x => mask.scale = x, mask);

    protected override void OnFirstFrame()
    {
        (startScale, endScale) = (GetConvertedScale(startScale), GetConvertedScale(endScale));
        // Not cut to whole numbers: a world unit is a tenth of the screen.
        mask.slice = GetConvertedScale(mask.slice);
        mask.scale = startScale;
        mask.ApplyParams();
        base.OnFirstFrame();
    }
}
