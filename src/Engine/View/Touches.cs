/*
 * Checks the pairs known to touch against how the areas lie now and tells the triggers' listeners
 * who left, then looks for new pairs and tells who came. The list of areas is handed in and may
 * change while listeners run. A pair has a direction, so two triggers that meet make two pairs and
 * each side hears of the other. Solid holds the geometry and is built anew for each test.
 */
using System.Runtime.InteropServices;

namespace Brisvale.Engine;

/// <summary>Tells the objects of triggers which areas come to touch them, and which leave.</summary>
sealed class Touches(List<HitArea> areas)
{
    readonly record struct Pair(HitArea Trigger, HitArea Other);

    readonly List<Pair> known = [];
    readonly List<Behaviour> listeners = [];

    // PERF: a level has a hundred areas and no trigger.
    internal static bool Needed { get; set; }

    public void Find()
    {
        if (!Needed) return;
        // Backwards, because RemoveAt moves the later pairs down.
        for (var i = known.Count - 1; i >= 0; i--)
        {
            Pair pair = known[i];
            // Areas switched off, doomed or in different scenes fail this too, and so count as
            // leaving.
            if (Touch(pair.Trigger, pair.Other)) continue;
            known.RemoveAt(i);
            if (!pair.Trigger.gone) Tell(pair, came: false);
        }

        for (var i = 0; i < areas.Count; i++)
        {
            if (!areas[i].Trigger) continue;
            // A listener may switch areas on and off meanwhile.
            for (var k = 0; k < areas.Count && i < areas.Count; k++)
            {
                var pair = new Pair(areas[i], areas[k]);
                // Known pairs are passed over, so a touch is told once while it lasts.
                if (i == k || known.Contains(pair) || !Touch(pair.Trigger, pair.Other)) continue;
                known.Add(pair);
                Tell(pair, came: true);
            }
        }
    }

    void Tell(Pair pair, bool came)
    {
        listeners.Clear();
        pair.Trigger.host.GetAll(listeners);
        foreach (Behaviour listener in CollectionsMarshal.AsSpan(listeners))
        {
            // Inside the loop, so that one failing listener does not silence the rest.
            try
            {
                if (came) listener.OnTouch(pair.Other);
                else listener.OnLeave(pair.Other);
            }
            catch (Exception e)
            {
                Log.Exception(e, listener);
            }
        }
    }

    static bool Touch(HitArea a, HitArea b) =>
        a.enabledNow && b.enabledNow && !a.IsDoomed && !b.IsDoomed && ReferenceEquals(a.host.Scene, b.host.Scene) && new Solid(a).Meets(new Solid(b));

    /// <summary>An area as it lies in the world: a ball, or a box with its own axes.</summary>
    readonly struct Solid
    {
        readonly Vector3 center, half, x, y, z;
        /// <summary>
        /// Stays zero for a box; Meets tells the shapes apart by it.
        /// </summary>
        readonly float radius;

        public Solid(HitArea area)
        {
            Transform place = area.Transform;
            center = place.ToWorld(area.Center);
            Vector3 scale = Vector3.Abs(place.WorldScale);
            if (area.Shape == Shape.Circle) radius = area.Radius * Math.Max(scale.X, Math.Max(scale.Y, scale.Z));
            else half = area.Size * scale / 2;
            Quaternion turn = place.Rotation;
            (x, y, z) = (Vector3.Transform(Vector3.UnitX, turn), Vector3.Transform(Vector3.UnitY, turn), Vector3.Transform(Vector3.UnitZ, turn));
        }

        /// <summary>Two solids are apart when there is a direction in which their shadows are.</summary>
        public bool Meets(in Solid other)
        {
            // Another ball has no half size, so its nearest point is its centre: radii 1 and 0.5
            // meet up to a distance of 1.5.
            if (radius > 0) return Vector3.Distance(other.Nearest(center), center) <= radius + other.radius;
            if (other.radius > 0) return other.Meets(this);

            // Two boxes need 15 directions: the three axes of each, and the nine cross products,
            // which find gaps between edges.
            ReadOnlySpan<Vector3> mine = [x, y, z], others = [other.x, other.y, other.z];
            foreach (Vector3 a in mine)
            {
                if (IsApart(other, a)) return false;
                foreach (Vector3 b in others)
                    if (IsApart(other, Vector3.Cross(a, b))) return false;
            }
            foreach (Vector3 b in others)
                if (IsApart(other, b)) return false;
            return true;
        }

        /// <summary>
        /// Parallel axes give a cross product near zero, which tells nothing and is skipped. Other
        /// directions need no unit length, as both sides of the comparison grow with it.
        /// </summary>
        bool IsApart(in Solid other, Vector3 way) =>
            way.LengthSquared() > 1e-6f && Math.Abs(Vector3.Dot(other.center - center, way)) > Shadow(way) + other.Shadow(way);

        float Shadow(Vector3 way) =>
            half.X * Math.Abs(Vector3.Dot(x, way)) + half.Y * Math.Abs(Vector3.Dot(y, way)) + half.Z * Math.Abs(Vector3.Dot(z, way));

        Vector3 Nearest(Vector3 point)
        {
            Vector3 away = point - center;
            return center + Math.Clamp(Vector3.Dot(away, x), -half.X, half.X) * x
                + Math.Clamp(Vector3.Dot(away, y), -half.Y, half.Y) * y + Math.Clamp(Vector3.Dot(away, z), -half.Z, half.Z) * z;
        }
    }
}
