namespace Brisvale.Game;

/// <summary>Plays the shots of a film one after the other, and counts down. It answers Accepted only at their end.</summary>
public sealed class UIFilmWindow : UIAnsweringPopup
{
    public const string WindowName = "Film";

    // Set by the template.

    /// <summary>Templates; each starts to move when it is made.</summary>
    public SceneObject[] shots = [];

    public int secondsOfShot = 5;
    public Transform screen;
    public Label countdown;

    public override void OpenWindow()
    {
        base.OpenWindow();
        StopAll();
        Run(Play());
    }

    Steps Play()
    {
        var left = shots.Length * secondsOfShot;
        foreach (var shot in shots)
        {
            UtilityTools.ClearChild(screen);
            Clone(shot, screen);
            for (var second = 0; second < secondsOfShot; second++)
            {
                countdown.Text = $"{left--}";
                yield return Wait.Seconds(1);
            }
        }

        Answer(PopupCallbackType.Accepted);
    }
}
