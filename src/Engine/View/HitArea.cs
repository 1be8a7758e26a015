namespace Brisvale.Engine;

public enum Shape
{
    Box,
    Circle,
}

/// <summary>Where an object can be touched.</summary>
public sealed class HitArea : Behaviour
{
    public Shape Shape { get; set; }
    public Vector3 Center { get; set; }
    /// <summary>Of a box.</summary>
    public Vector3 Size { get; set; } = Vector3.One;
    /// <summary>Narrows a box to a picture's outline, for rays: the left and right end of each of its equal strips, from the bottom up.</summary>
    public List<Vector2>? Strips { get; set; }
    /// <summary>Of a circle.</summary>
    public float Radius { get; set; } = 0.5f;
    /// <summary>Tells its object when other areas touch and leave it.</summary>
    public bool Trigger
    {
        get;
        set
        {
            field = value;
            Touches.Needed |= value;
        }
    }

    /// <summary>Whether it covers that point of the plane, whatever its depth.</summary>
    internal bool Covers(Vector2 point)
    {
        ref readonly Matrix4x4 m = ref Transform.World;
        var area = m.M11 * m.M22 - m.M12 * m.M21;
        if (area == 0) return false;
        float x = point.X - m.M41, y = point.Y - m.M42;
        var local = new Vector2((x * m.M22 - y * m.M21) / area - Center.X, (y * m.M11 - x * m.M12) / area - Center.Y);
        return Shape == Shape.Circle
            ? local.LengthSquared() <= Radius * Radius
            : Math.Abs(local.X) <= Size.X / 2 && Math.Abs(local.Y) <= Size.Y / 2;
    }

    /// <summary>How far along the ray it begins; none when the ray misses it.</summary>
    internal float? Distance(Ray ray)
    {
        if (!Matrix4x4.Invert(Transform.World, out Matrix4x4 inverse)) return null;
        Vector3 from = Vector3.Transform(ray.Origin, inverse) - Center, way = Vector3.TransformNormal(ray.Direction, inverse);
        return Shape == Shape.Circle ? ToBall(from, way) : ToBox(from, way);
    }

    float? ToBall(Vector3 from, Vector3 way)
    {
        float a = way.LengthSquared(), b = Vector3.Dot(from, way);
        var root = b * b - a * (from.LengthSquared() - Radius * Radius);
        return root < 0 ? null : (-b - MathF.Sqrt(root)) / a;
    }

    float? ToBox(Vector3 from, Vector3 way)
    {
        float enter = float.NegativeInfinity, leave = float.PositiveInfinity;
        for (var axis = 0; axis < 3; axis++)
        {
            var half = Size[axis] / 2;
            if (way[axis] == 0)
            {
                if (Math.Abs(from[axis]) > half) return null;
                continue;
            }
            float a = (-half - from[axis]) / way[axis], b = (half - from[axis]) / way[axis];
            enter = Math.Max(enter, Math.Min(a, b));
            leave = Math.Min(leave, Math.Max(a, b));
        }
        return enter <= leave && IsInOutline(from + way * enter) ? enter : null;
    }

    bool IsInOutline(Vector3 fromCenter)
    {
        if (Strips is not { Count: > 0 }) return true;
        Vector2 strip = Strips[Math.Clamp((int)((fromCenter.Y / Size.Y + 0.5f) * Strips.Count), 0, Strips.Count - 1)];
        return fromCenter.X + Center.X >= strip.X && fromCenter.X + Center.X <= strip.Y;
    }

    protected internal override void OnEnable()
    {
        App.Current.Views.HitAreas.Add(this);
        // A template writes past the property.
        Touches.Needed |= Trigger;
    }

    protected internal override void OnDisable() => App.Current.Views.HitAreas.Remove(this);
}
