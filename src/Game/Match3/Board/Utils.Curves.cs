namespace Match3Engine;

public static partial class Utils
{
    /// <summary>The points of a curve that is needed only once.</summary>
    public static Vector3[] MakeSmoothCurve(Vector3[] arrayToCurve, float smoothness)
    {
        var curve = new SmoothCurve(arrayToCurve, smoothness);
        curve.Update();
        return curve.curvedPoints;
    }

    /// <summary>A curve from the first point to the last one; those between draw it towards themselves.</summary>
    /// <param name="arrayToCurve">Kept, so that its owner can move the points.</param>
    /// <param name="smoothness">Samples for each point; at least 1.</param>
    public sealed class SmoothCurve(Vector3[] arrayToCurve, float smoothness)
    {
        readonly Vector3[] _points = new Vector3[arrayToCurve.Length];

        public Vector3[] curvedPoints { get; } = new Vector3[arrayToCurve.Length * (int)MathF.Round(MathF.Max(1, smoothness))];

        /// <summary>Samples the points as they lie now.</summary>
        public void Update()
        {
            for (var i = 0; i < curvedPoints.Length; i++) curvedPoints[i] = At(i / MathF.Max(1, curvedPoints.Length - 1));
        }

        Vector3 At(float share)
        {
            arrayToCurve.CopyTo(_points, 0);
            for (var left = _points.Length - 1; left > 0; left--)
                for (var i = 0; i < left; i++)
                    _points[i] = Vector3.Lerp(_points[i], _points[i + 1], share);
            return _points[0];
        }
    }
}
