namespace Brisvale.Game;

/// <summary>Lets the hole of a mask come or go.</summary>
public sealed class DOImageMaskOpacityTween : DOImageMaskTween
{
    public float startOpacity;
    public float endOpacity = 1;

    protected override Motion Begin()
    {
        mask.opacity = startOpacity;
        mask.ApplyParams();
        return Tween.Value(startOpacity, endOpacity, duration, x => mask.opacity = x, mask);
    }
}
