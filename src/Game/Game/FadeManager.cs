namespace Brisvale.Game;

/// <summary>Covers the screen with a colour, and uncovers it.</summary>
public sealed class FadeManager : Behaviour
{
    static readonly Rgba Clear = new(1, 1, 1, 0);

    /// <summary>Fills the screen.</summary>
    public Picture FadeImage;

    Rgba _color = Rgba.Black;
    bool _isShowing;
    float _duration;

    /// <summary>0 is clear, 1 is the colour.</summary>
    float _transition;

    /// <summary>The newest one; null when it is gone.</summary>
    public static FadeManager? Instance { get; private set; }

    /// <param name="showing">Towards the colour; else away from it.</param>
    /// <param name="duration">Seconds.</param>
    public void Fade(bool showing, float duration)
    {
        _isShowing = showing;
        _duration = duration;
        _transition = showing ? 0 : 1;
        Wake();
    }

    public void Fade(bool showing, float duration, Rgba color)
    {
        _color = color;
        Fade(showing, duration);
    }

    protected override void OnCreate()
    {
        Instance = this;
        Sleep();
    }

    protected override void OnTick()
    {
        _transition += _isShowing ? Clock.Delta / _duration : -Clock.Delta / _duration;
        FadeImage.Color = Rgba.Lerp(Clear, _color, Num.Clamp(_transition, 0, 1));
        if (_transition is > 1 or < 0) Sleep();
    }

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }
}
