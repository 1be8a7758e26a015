namespace Match3Engine;

/// <summary>An electric line between two objects. It fades as soon as one of them is gone or switched off.</summary>
public abstract class Bolt : Behaviour
{
    // Set by the template, or by whoever makes the bolt.
    public Transform? start;
    public Transform? end;

    /// <summary>How many bends the line has.</summary>
    public int bend;

    public Rgba startColor = Rgba.White;
    public Rgba endColor = Rgba.White;

    /// <summary>Gives both colours to the line.</summary>
    public bool setColors;

    public string sortingLayer = "Particles";
    public int sortingOrder;

    protected LineView line = null!;
    protected bool destroing;

    // Where the ends are, or were last.
    protected Vector3 a;
    protected Vector3 b;

    public void Fade()
    {
        if (destroing) return;
        destroing = true;
        Run(FadeRoutine());
    }

    protected abstract Steps FadeRoutine();

    protected void Prepare(int points)
    {
        line = Host.Get<LineView>() ?? Host.Add<LineView>();
        line.Count = points;
        line.SortLayer = sortingLayer;
        line.Order = sortingOrder;
        if (setColors) (line.StartColor, line.EndColor) = (startColor, endColor);
    }

    protected void FollowEnds()
    {
        if (!IsThere(start) || !IsThere(end)) Fade();
        if (!destroing) (a, b) = (start!.Position, end!.Position);
    }

    static bool IsThere(Transform? x) => x != null && x.Host.ActiveInScene;
}
