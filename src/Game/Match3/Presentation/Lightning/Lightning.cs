/*
 * Draws a bolt as straight pieces: the factories fetch it from its template through the base
 * class, which moves the bends and gets its corners back unchanged as the points to draw.
 */
namespace Match3Engine;

/// <summary>A bolt of straight pieces from bend to bend.</summary>
public sealed class Lightning : JaggedBolt
{
    public static Lightning Create(int bend, Transform start, Transform end) => Create<Lightning>(bend, start, end, null);

    public static Lightning Create(int bend, Transform start, Transform end, Rgba color) => Create(bend, start, end, color, color);

    public static Lightning Create(int bend, Transform start, Transform end, Rgba startColor, Rgba endColor) =>
        Create<Lightning>(bend, start, end, (startColor, endColor));

    protected override Vector3[] LineThrough(Vector3[] corners) => corners;
}
