namespace Brisvale.Game;

/// <summary>Is gone while no season brings snow, and back with the next one. Its building stays as it was paid for.</summary>
public sealed class SnowFigure : Behaviour
{
    // Set by the template.
    public SceneObject looks;

    // Seasons come and go by the clock, too.
    protected override void OnEnable() => Run(Watch());

    Steps Watch()
    {
        while (true)
        {
            // It doesn't leave in the middle of a scene, which may be about it.
            if (!looks.Active || !ActionManager.IsPlaying) looks.SetActive(GameController.Instance?.EventController?.Runs<SnowPart>() == true);
            yield return Wait.Seconds(0.5f);
        }
    }
}
