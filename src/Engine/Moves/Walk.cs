/*
 * Leads a transform through a list of places by the length of the way, not by the number of the
 * place, which keeps the speed even where places lie unevenly. The constructor measures the way
 * once; each Show looks up a position in it, and a second one further ahead if the object is to
 * turn.
 */
namespace Brisvale.Engine;

/// <summary>Leads an object along a path, at even speed unless an ease says otherwise.</summary>
sealed class Walk : Motion
{
    const int StepsPerLeg = 10;

    readonly Transform target;
    readonly float seconds;
    readonly float look;
    readonly Vector3[] places;

    /// <summary>Way from the start to each place.</summary>
    readonly float[] ways;

    public Walk(Transform target, ReadOnlySpan<Vector3> points, float seconds, bool straight, float look)
    {
        (this.target, this.seconds, this.look) = (target, seconds, look);
        // Two points have no bend to smooth.
        places = straight || points.Length < 3 ? points.ToArray() : Smooth(points);
        ways = new float[places.Length];
        for (var i = 1; i < places.Length; i++) ways[i] = ways[i - 1] + Vector3.Distance(places[i - 1], places[i]);
    }

    internal override float Seconds => seconds;

    internal override bool IsLost => target.gone;

    private protected override void Begin() { }

    private protected override void Show(int loop, double way, bool calls)
    {
        // Without places the table of ways is empty too, and At would fail on its last entry.
        if (places.Length == 0) return;
        var place = At((float)way);
        target.Position = place;
        if (look > 0) TurnTo(place, At(MathF.Min(1, (float)way + look)));
    }

    void TurnTo(Vector3 place, Vector3 ahead)
    {
        var to = ahead - place;
        // Without a direction, as at the end of the path, the angle stays; Atan2 would give 0 and
        // snap the object round.
        if (to.X == 0 && to.Y == 0) return;
        target.Angles = target.Angles with { Z = MathF.Atan2(to.Y, to.X) * 180 / MathF.PI };
    }

    Vector3 At(float share)
    {
        var way = share * ways[^1];
        // Finds the leg that holds this way. With ways 0, 2 and 6, share 0.5 is way 3: the second
        // leg, a quarter along.
        var i = 1;
        while (i < ways.Length && ways[i] < way) i++;
        // Reached with a single place, or when the share goes past 1.
        if (i >= ways.Length) return places[^1];
        var leg = ways[i] - ways[i - 1];
        // Two equal points make a leg of no length, which must not be divided by.
        return leg <= 0 ? places[i] : Vector3.Lerp(places[i - 1], places[i], (way - ways[i - 1]) / leg);
    }

    /// <summary>A Catmull-Rom curve, which passes through all its points.</summary>
    static Vector3[] Smooth(ReadOnlySpan<Vector3> points)
    {
        // Legs share their end places: three points give 2 * 10 + 1 = 21.
        var places = new Vector3[(points.Length - 1) * StepsPerLeg + 1];
        places[0] = points[0];
        for (var leg = 0; leg < points.Length - 1; leg++)
        {
            Vector3 b = points[leg], c = points[leg + 1];
            // An end has no neighbour beyond it, so the next point is mirrored through it.
            var a = leg > 0 ? points[leg - 1] : b + b - c;
            var d = leg + 2 < points.Length ? points[leg + 2] : c + c - b;
            for (var i = 1; i <= StepsPerLeg; i++)
                places[leg * StepsPerLeg + i] = Spline(a, b, c, d, i / (float)StepsPerLeg);
        }

        return places;
    }

    static Vector3 Spline(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t) =>
        0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
}
