namespace Brisvale.Game;

/// <summary>A picture with a hole for the pointer: a click in the hole reaches what lies below.</summary>
public sealed class CutOutImage : Picture
{
    /// <summary>Measured from the pivot.</summary>
    public Rect borderRect;

    public void SetTargetRect(Rect border) => borderRect = border;

    public override bool Accepts(Vector2 local) => !borderRect.Contains(local);
}
