using System.Globalization;

namespace Brisvale.Game;

/// <summary>A whole number from 0 up. It is typed, or tapped in on the pad that a click brings.</summary>
public sealed class NumberField : Behaviour
{
    // Set by the template.
    public TextField input;

    /// <summary>Empty counts as 0. None while the text is no such number.</summary>
    public int? Number => input.Text.Length == 0 ? 0
        : int.TryParse(input.Text.Trim(), NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <summary>For those who know that it is a number.</summary>
    public int Value
    {
        get => Number ?? 0;
        set => input.Text = value.ToString(CultureInfo.InvariantCulture);
    }

    protected override void OnPointerClick(PointerEvent e)
    {
        input.Mark();
        NumberPad.Instance!.Open(this);
    }
}
