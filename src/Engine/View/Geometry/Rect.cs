/*
 * Stores a corner and a size; the far edges and the centre are worked out from them at each call,
 * so a change to a field shows in them at once. Equality compares the four floats exactly, without
 * tolerance.
 */
namespace Brisvale.Engine;

/// <summary>An upright rectangle; (X, Y) is its lower left corner.</summary>
public struct Rect(float x, float y, float width, float height) : IEquatable<Rect>
{
    public float X = x, Y = y, Width = width, Height = height;

    public readonly float XMax => X + Width;
    public readonly float YMax => Y + Height;
    public readonly Vector2 Min => new(X, Y);
    public readonly Vector2 Max => new(X + Width, Y + Height);
    public readonly Vector2 Size => new(Width, Height);
    public readonly Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public static Rect Between(Vector2 min, Vector2 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);

    public readonly Rect MovedBy(Vector2 way) => new(X + way.X, Y + way.Y, Width, Height);

    /// <summary>
    /// The left and lower edges belong to it, the right and upper ones don't, so of two rectangles
    /// that share an edge only one takes a point on it.
    /// </summary>
    public readonly bool Contains(Vector2 p) => p.X >= X && p.Y >= Y && p.X < XMax && p.Y < YMax;

    /// <summary>
    /// Sharing no more than an edge doesn't count.
    /// </summary>
    public readonly bool Meets(in Rect other) => X < other.XMax && XMax > other.X && Y < other.YMax && YMax > other.Y;

    /// <summary>What lies in both; without size when they don't meet.</summary>
    public readonly Rect Common(in Rect other)
    {
        Vector2 min = Vector2.Max(Min, other.Min);
        // The outer Max keeps the size from falling below zero: 0 to 2 and 5 to 8 give 5 to 5, not
        // 5 to 2.
        return Between(min, Vector2.Max(min, Vector2.Min(Max, other.Max)));
    }

    public static bool operator ==(Rect a, Rect b) => a.Equals(b);
    public static bool operator !=(Rect a, Rect b) => !a.Equals(b);
    public readonly bool Equals(Rect other) => X == other.X && Y == other.Y && Width == other.Width && Height == other.Height;
    public override readonly bool Equals(object? obj) => obj is Rect other && Equals(other);
    public override readonly int GetHashCode() => HashCode.Combine(X, Y, Width, Height);
    public override readonly string ToString() => $"{X} {Y} {Width} {Height}";
}
