using Brisvale.Game;

namespace Match3Engine;

/// <summary>Points that rise from the board and are gone after a moment.</summary>
public sealed class ScoreLive : Behaviour
{
    const float Life = 0.6f;

    // Set by the template.
    public Label text;

    public void Show(int score)
    {
        text.Text = TextUtils.WithThousands(score);
        Destroy(Host, Life);
    }
}
