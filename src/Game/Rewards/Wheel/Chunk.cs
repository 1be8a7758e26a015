namespace Brisvale.Game;

/// <summary>A segment of the lucky wheel, with the peg at its edge.</summary>
public sealed class Chunk : Behaviour
{
    const float QuietSeconds = 0.8f;

    // Set by the template.
    public Picture icon;
    public Label amount;

    double lastTick = double.NegativeInfinity;

    public void SetImage(Sprite? sprite) => icon.Sprite = sprite;

    /// <summary>Its peg has passed the pointer.</summary>
    public void Tick()
    {
        if (Clock.Now - lastTick <= QuietSeconds) return;
        lastTick = Clock.Now;
        AudioManager.Instance?.PlayDefaultUISound(AudioClipType.Turnplate);
    }
}
