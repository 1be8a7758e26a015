namespace Match3Engine;

/// <summary>A tile whose picture appears from the top, then from the bottom, again and again.</summary>
public sealed class ToolTilePanel : Behaviour
{
    // Set by the template.
    public Sprite? icon;

    /// <summary>Steps of 255 in a frame. Only a divisor of 255 lets the lower edge appear, too.</summary>
    public byte alphaSpeed = 10;

    Gradient? cg;
    byte top;
    byte bottom;

    protected override void OnFirstFrame()
    {
        cg = Host.Get<Gradient>();
        if (Host.Get<Picture>() is { } picture) picture.Sprite = icon;
    }

    protected override void OnTick()
    {
        if (cg == null) return;
        if (top == 255 && bottom == 255) top = bottom = 0;
        else if (top == 255) bottom += alphaSpeed;
        else top += alphaSpeed;
        cg.SetAlphas(top, bottom);
    }
}
