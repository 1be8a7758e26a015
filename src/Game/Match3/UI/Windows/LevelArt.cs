namespace Brisvale.Game;

/// <summary>Gives a window the frame and the title of an ordinary, a hard or a very hard level.</summary>
public sealed class LevelArt : Behaviour
{
    // Set by the template.
    public Picture BoardPanel;
    public Picture TitlePanel;
    public Label TitleText;

    // In the order of difficulty.
    public Sprite[] board = [];
    public Sprite[] title = [];
    public Material[] outlines = [];

    /// <summary>For the level last read.</summary>
    public void Show()
    {
        var i = GameController.Instance is { } game ? (int)game.GetCurrentLevelHard() - 1 : 0;
        BoardPanel.Sprite = board[i];
        TitlePanel.Sprite = title[i];
        TitleText.FontMaterial = outlines[i];
    }
}
