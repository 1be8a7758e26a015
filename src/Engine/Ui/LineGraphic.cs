namespace Brisvale.Engine;

/// <summary>A line through points, measured from the pivot.</summary>
public sealed class LineGraphic : Graphic
{
    [Authored] Vector2[] points = [];
    [Authored] float width = 4;

    public Vector2[] Points
    {
        get => points;
        set
        {
            points = value;
            MarkChanged();
        }
    }

    /// <summary>So many points at equal distances along it, both ends among them; a single one is its middle.</summary>
    public Vector2[] Evaluate(int count)
    {
        var length = 0f;
        for (var i = 1; i < points.Length; i++) length += Vector2.Distance(points[i - 1], points[i]);
        var found = new Vector2[count];
        for (var i = 0; i < count; i++) found[i] = At(count == 1 ? length / 2 : length * i / (count - 1));
        return found;
    }

    protected internal override void Shape(Mesh mesh)
    {
        for (var i = 1; i < points.Length; i++)
        {
            Vector2 from = points[i - 1], to = points[i];
            if (from == to) continue;
            var along = Vector2.Normalize(to - from) * (width / 2);
            var side = new Vector2(-along.Y, along.X);
            // A plain quad, pulled into place. It is a little longer, so that corners are closed.
            var first = mesh.Count;
            new PictureShape(mesh, null, null).Simple(new Rect(0, 0, 1, 1));
            mesh[first].Position = from - along - side;
            mesh[first + 1].Position = from - along + side;
            mesh[first + 2].Position = to + along + side;
            mesh[first + 3].Position = to + along - side;
        }
    }

    Vector2 At(float distance)
    {
        for (var i = 1; i < points.Length; i++)
        {
            var leg = Vector2.Distance(points[i - 1], points[i]);
            if (distance < leg) return Vector2.Lerp(points[i - 1], points[i], distance / leg);
            distance -= leg;
        }

        return points.Length > 0 ? points[^1] : default;
    }
}
