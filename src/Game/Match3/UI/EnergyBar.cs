namespace Match3Engine;

/// <summary>The energy of bombs on the screen, with the rainbow that it becomes.</summary>
public sealed class EnergyBar : Behaviour
{
    // Set by the template.
    public Picture liquidImage;

    /// <summary>Between which shares of its height the picture shows liquid.</summary>
    public float liquidFrom, liquidTo = 1;

    /// <summary>Glints while there is any energy.</summary>
    public SceneObject rainbow_Blink;

    /// <summary>Where drops of energy fly to.</summary>
    public Transform flyEnergyTarget;

    /// <summary>Plays when a drop arrives.</summary>
    public Particles circle;

    /// <summary>Sits on the bar until it is full.</summary>
    public UiRect rainbow;

    public SceneObject rainbowBacklight;

    /// <summary>Plays while the bar is full.</summary>
    public Particles rainbowPS;

    ClipPlayer Clips => rainbow.Host.Get<ClipPlayer>()!;

    /// <param name="value">From 0 to 1.</param>
    public void SetFilled(float value)
    {
        liquidImage.Fill = value > 0 ? Num.Lerp(liquidFrom, liquidTo, value) : 0;
        rainbow_Blink.SetActive(value > 0);
    }

    /// <summary>Where the rainbow starts for the board.</summary>
    public Vector3 GetChipBornPos() => rainbow.Position;

    public void PlayFilledAnim()
    {
        Clips.Play(Constants.FLASHING_ANIM);
        rainbowPS.Play();
    }

    public void StopFilledAnim()
    {
        Clips.Stop();
        rainbowPS.Stop();
    }

    public void HideRainbow() => SetRainbow(false);

    public void ShowRainbow() => SetRainbow(true);

    /// <summary>The next rainbow grows.</summary>
    public void PlayRefreshAnim()
    {
        Clips.Play(Constants.CHIP_BORN_ANIM);
        Clips.Queue("RainbowOnBarIdle");
    }

    void SetRainbow(bool on)
    {
        rainbow.Host.SetActive(on);
        rainbowBacklight.SetActive(on);
    }
}
