namespace Brisvale.Game;

/// <summary>Fits the canvas on its object to a long screen: there the height counts more, so that nothing leaves the picture.</summary>
public sealed class MatchCanvasController : Behaviour
{
    const float DEFAULT_SCREEN_RATIO = 1.7777778f;
    const float FACTOR = 1.3333334f;

    /// <summary>How much the height counts, from 0 on; none up to 16:9.</summary>
    public static float? MatchFor(Vector2 screen)
    {
        var ratio = MathF.Max(screen.X, screen.Y) / MathF.Min(screen.X, screen.Y);
        return ratio > DEFAULT_SCREEN_RATIO ? (ratio - DEFAULT_SCREEN_RATIO) * FACTOR : null;
    }

    public void Init()
    {
        if (Host.Get<Canvas>() is { } canvas && MatchFor(Device.ScreenSize) is { } match) canvas.Match = match;
    }

    protected override void OnCreate() => Init();
}
