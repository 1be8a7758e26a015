namespace Match3Engine;

/// <summary>Points along curves with one or two handles. Only x and y are written.</summary>
public static class SimpleBezierPath
{
    /// <summary>Fills the array evenly from p0 to p2; p1 draws the curve towards itself.</summary>
    public static void GetPath(Vector3 p0, Vector3 p1, Vector3 p2, ref Vector3[] points)
    {
        for (var i = 0; i < points.Length; i++) CalculateBezierPoint(Share(i, points.Length), p0, p1, p2, ref points[i]);
    }

    /// <summary>Fills the array evenly from p0 to p3; p1 and p2 draw the curve towards themselves.</summary>
    public static void GetPath(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, ref Vector3[] points)
    {
        for (var i = 0; i < points.Length; i++) CalculateBezierPoint(Share(i, points.Length), p0, p1, p2, p3, ref points[i]);
    }

    public static void CalculateBezierPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2, ref Vector3 point)
    {
        var u = 1 - t;
        Set(ref point, u * u * p0 + 2 * t * u * p1 + t * t * p2);
    }

    public static void CalculateBezierPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, ref Vector3 point)
    {
        var u = 1 - t;
        Set(ref point, u * u * u * p0 + 3 * t * u * u * p1 + 3 * t * t * u * p2 + t * t * t * p3);
    }

    /// <summary>A single point is the start.</summary>
    static float Share(int i, int count) => count < 2 ? 0 : i / (float)(count - 1);

    static void Set(ref Vector3 point, Vector3 to) => (point.X, point.Y) = (to.X, to.Y);
}
