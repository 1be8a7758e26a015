namespace Brisvale.Game;

/// <summary>Who isn't seen gets there sooner.</summary>
public sealed class ExtraSpeedMovement
{
    public bool useExtraSpeedMovement;
    public float speedMultiply = 5;

    /// <summary>The first is that of the present skin.</summary>
    public View[] renderers = [];

    /// <summary>All of them are in view.</summary>
    bool active;

    public float GetSpeed(float speed) => active || !useExtraSpeedMovement ? speed : speedMultiply * speed;

    public void Update() => active = useExtraSpeedMovement && Array.TrueForAll(renderers, static view => view.WasVisible);
}
