using System.Globalization;

namespace Brisvale.Game;

/// <summary>Shows a slider's value as a percentage; for the slider's event.</summary>
public sealed class UISliderPercent : Behaviour
{
    public Label textElement;

    public void SetValue(Slider slider) => textElement.Text = MathF.Round(slider.Share * 100).ToString("0", CultureInfo.InvariantCulture) + "%";
}
