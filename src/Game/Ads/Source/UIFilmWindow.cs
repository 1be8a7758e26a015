namespace Brisvale.Game;

/// <summary>Plays the shots of a film one after the other, and counts down. It answers Accepted only at their end.</summary>
public sealed class UIFilmWindow : UIAnsweringPopup
{
    public const string WindowName = "Film";

    // Set by the template.

    public Shot[] shots = [];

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
            Clone(shot.before == null || AreaController.Instance!.IsOpen(shot.area) ? shot.scene : shot.before, screen);
            for (var second = 0; second < secondsOfShot; second++)
            {
                countdown.Text = $"{left--}";
                yield return Wait.Seconds(1);
            }
        }

        Answer(PopupCallbackType.Accepted);
    }

    /// <summary>Its templates start to move when they are made.</summary>
    public sealed class Shot
    {
        public SceneObject scene;

        /// <summary>Where it plays. Until the player gets there, the other one comes in its place.</summary>
        public AreaType area;

        public SceneObject? before;
    }
}
