namespace Brisvale.Game;

/// <summary>A slider for the speed of the game's time.</summary>
public sealed class TimeScaleController : Behaviour
{
    // Set by the template.
    public Slider timeScaleSlider;
    public Label caption;

    public void SetTimeScale(float value)
    {
        Clock.Scale = value;
        caption.Text = $"× {value:0.0}";
    }

    public void SetDefaultTimeScale()
    {
        timeScaleSlider.Value = 1;
        SetTimeScale(1);
    }

    protected override void OnEnable() => timeScaleSlider.onChange.Add(SetTimeScale);

    protected override void OnDisable() => timeScaleSlider.onChange.Clear();
}
