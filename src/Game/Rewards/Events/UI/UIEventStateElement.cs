namespace Brisvale.Game;

/// <summary>A level on the event's line: still to come (0), the next one (1) or won (2).</summary>
public sealed class UIEventStateElement : UIStateElement
{
    // Set by the template.
    public Label? numberText;
    public Rgba[] textColors = [];

    public void SetState(int state, int number)
    {
        if (numberText != null)
        {
            numberText.Text = number.ToString();
            if (state < textColors.Length) numberText.Color = textColors[state];
        }
        SetState(state);
    }
}
