namespace Brisvale.Game;

/// <summary>Covers the screen with a colour, and uncovers it.</summary>
public sealed class FadeManager : Behaviour
{
    static readonly Rgba Clear = new(1, 1, 1, 0);

    /// <summary>Fills the screen.</summary>
    public Picture FadeImage;

    Rgba color = Rgba.Black;
    bool isShowing;
    float duration;

    /// <summary>0 is clear, 1 is the colour.</summary>
    float transition;

    /// <summary>The newest one; null when it is gone.</summary>
    public static FadeManager? Instance { get; private set; }

    /// <param name="showing">Towards the colour; else away from it.</param>
    /// <param name="duration">Seconds.</param>
    public void Fade(bool showing, float duration)
    {
        isShowing = showing;
        this.duration = duration;
        transition = showing ? 0 : 1;
        Wake();
    }

    public void Fade(bool showing, float duration, Rgba color)
    {
        this.color = color;
        Fade(showing, duration);
    }

    protected override void OnCreate()
    {
        Instance = this;
        Sleep();
    }

    protected override void OnTick()
    {
        transition += isShowing ? Clock.Delta / duration : -Clock.Delta / duration;
        FadeImage.Color = Rgba.Lerp(Clear, color, Num.Clamp(transition, 0, 1));
        if (transition is > 1 or < 0) Sleep();
    }

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }
}
