namespace Match3Engine;

/// <summary>The energy of bombs on the screen, with the rainbow that it becomes.</summary>
public sealed class EnergyBar : Behaviour
{
    // Set by the template.

    /// <summary>Where drops of energy fly to.</summary>
    public Transform flyEnergyTarget;

    /// <summary>Sits on the bar until it is full.</summary>
    public ClipPlayer rainbow;

    public SceneObject rainbowBacklight;

    /// <summary>Where the rainbow starts for the board.</summary>
    public Vector3 GetChipBornPos() => rainbow.Transform.Position;

    public void PlayFilledAnim() => rainbow.Play(Constants.FLASHING_ANIM);

    public void StopFilledAnim()
    {
        rainbow.Stop();
        Show(false);
    }

    /// <summary>The next rainbow grows.</summary>
    public void Refresh()
    {
        Show(true);
        rainbow.Play(Constants.CHIP_BORN_ANIM);
        rainbow.Queue("RainbowOnBarIdle");
    }

    void Show(bool on)
    {
        rainbow.Host.SetActive(on);
        rainbowBacklight.SetActive(on);
    }
}
