/*
 * Keeps progress between zero and the maximum and shows it on a slider, at once or in a 0.6 second
 * run from the old value.
 */
namespace Brisvale.Game;

/// <summary>Progress on the slider of the same object.</summary>
public sealed class UIProgressBar : UIProgress
{
    Slider? _slider;

    public override void SetData(int maxValue, int needValue, int oldValue, bool needAnimation)
    {
        // Looked up here too, so that a call before OnCreate still finds the slider.
        if (_slider == null) _slider = Host.Get<Slider>();
        if (_slider.OrNull() is not { } slider) return;
        slider.Max = maxValue;
        // With a maximum of 10, 12 becomes 10 and -1 becomes 0. The maximum must not be negative,
        // or Clamp throws.
        var target = Math.Clamp(needValue, 0, maxValue);
        slider.Value = needAnimation ? Math.Clamp(oldValue, 0, maxValue) : target;
        if (needAnimation) Tween.Value(slider.Value, target, 0.6f, x => slider.Value = x, slider);
    }

    protected override void OnCreate() => _slider = Host.Get<Slider>();
}
