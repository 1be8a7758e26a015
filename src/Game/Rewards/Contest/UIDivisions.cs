namespace Brisvale.Game;

/// <summary>Shows one division of the contest: its shield, its name, and its place among the three.</summary>
public sealed class UIDivisions : Behaviour
{
    // Set by the template.
    public Picture? shield;
    public Label? title;

    /// <summary>From C to A, as the next one.</summary>
    public Sprite[] shields = [];

    public UIShowGuyFawkesNightActPopupItem[] ladder = [];

    public void Show(EM_Division division)
    {
        if (shield != null) shield.Sprite = shields[(int)division];
        if (title != null) title.Text = RewardTexts.Get("Contest.Division", division);
        for (var i = 0; i < ladder.Length; i++) ladder[i].SetState(i == (int)division);
    }
}
