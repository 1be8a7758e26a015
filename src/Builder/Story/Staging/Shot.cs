using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>What the camera shows: the point in its middle, or the one whom it follows.</summary>
sealed record Shot(Vector3 Aim, float Zoom, Actor? Follows = null)
{
    public const float Usual = 1.5f, Close = 1.85f, Wide = 1;

    /// <summary>For what is built in stages, and has grown beyond the usual picture.</summary>
    public const float Tall = 1.2f;

    /// <summary>Screens differ: what is shown is seen on the narrowest one, and what is hidden on a usual one.</summary>
    const float Narrowest = 4f / 3, Usually = 16f / 9;

    const float FigureWidth = 0.6f, FigureHeight = 1.5f;

    /// <summary>Above the feet: for a giraffe, and what is shown over her head.</summary>
    const float Headroom = 2.7f;

    /// <summary>The dialogue and its portraits take this much of the lower half.</summary>
    const float Covered = 0.68f;

    /// <summary>Somebody whom the camera takes in isn't left at the very edge.</summary>
    static readonly Vector2 Margin = new(1.2f, 0.25f);

    /// <summary>The script shows a place where nobody is, so it stays even if somebody speaks.</summary>
    public bool IsCutaway { get; init; }

    /// <summary>Where a point of the world lies in the picture, in world units with y up.</summary>
    public static Vector2 Flat(Vector3 world) => new(world.X, world.Z * 0.5f + world.Y * 0.866f);

    /// <summary>Somebody who stands there is seen whole, and not behind the dialogue. The slack is for places that were rounded.</summary>
    public bool Shows(Vector3 feet, float slack = 0)
    {
        var (at, half) = Measure(feet, Narrowest);
        var (least, most) = Room(half);
        return at == Vector2.Clamp(at, least - new Vector2(slack), most + new Vector2(slack));
    }

    /// <summary>Somebody at the first place leaves less than that share to see of somebody at the second.</summary>
    public static bool Covers(Vector3 near, Vector3 far, float share = 0.5f) =>
        Flat(far) - Flat(near) is { Y: > 0 and < FigureHeight } gap && MathF.Abs(gap.X) < FigureWidth * share;

    /// <summary>Nothing is seen of somebody who stands there.</summary>
    public bool Hides(Vector3 feet)
    {
        var (at, half) = Measure(feet, Usually);
        return MathF.Abs(at.X) > half.X + FigureWidth || at.Y > half.Y || at.Y < -half.Y - FigureHeight;
    }

    /// <summary>Moved just so far that it shows somebody who stands there: the others, and the building, stay in the picture.</summary>
    public Shot Including(Vector3 feet)
    {
        var (at, half) = Measure(feet, Narrowest);
        var (least, most) = Room(half);
        var shift = at - Vector2.Clamp(at, least + Margin, most - Margin);
        return new Shot((Follows?.Position ?? Aim) + new Vector3(shift.X, 0, shift.Y * 2), Zoom);
    }

    /// <summary>The corners between which feet may be.</summary>
    static (Vector2 Least, Vector2 Most) Room(Vector2 half) =>
        (new(2 * FigureWidth - half.X, -half.Y * (1 - Covered)), new(half.X - 2 * FigureWidth, half.Y - Headroom));

    (Vector2 At, Vector2 Half) Measure(Vector3 feet, float aspect) =>
        (Flat(feet) - Flat(Follows?.Position ?? Aim), new Vector2(aspect, 1) * TownSpace.UsualCameraSize / Zoom);
}
