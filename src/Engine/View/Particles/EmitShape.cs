namespace Brisvale.Engine;

/// <summary>Where particles begin: "Circle RADIUS" or "Box WIDTH HEIGHT".</summary>
public readonly record struct EmitShape(Shape Shape, Vector2 Size)
{
    public static bool TryParse(ReadOnlySpan<char> text, out EmitShape value)
    {
        value = default;
        text = text.Trim();
        var space = text.IndexOf(' ');
        if (space < 0 || !Enum.TryParse(text[..space], true, out Shape shape) || !Spread.TryParse(text[space..], out Spread size)) return false;
        value = new EmitShape(shape, new Vector2(size.Min, size.Max));
        return true;
    }

    /// <summary>A point by chance, and the way that leads from the middle through it.</summary>
    internal (Vector2 Point, Vector2 Way) Pick(RandSource chance)
    {
        var (sin, cos) = MathF.SinCos(chance.Between(0, MathF.Tau));
        var way = new Vector2(cos, sin);
        // The root spreads them evenly over the area.
        if (Shape == Shape.Circle) return (way * (Size.X * MathF.Sqrt(chance.Unit())), way);

        Vector2 point = new Vector2(chance.Between(-0.5f, 0.5f), chance.Between(-0.5f, 0.5f)) * Size;
        return (point, point == Vector2.Zero ? way : Vector2.Normalize(point));
    }
}
