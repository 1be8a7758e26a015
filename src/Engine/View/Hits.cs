namespace Brisvale.Engine;

/// <summary>Which object lies at a point.</summary>
public static class Hits
{
    /// <summary>The newest enabled area of that scene that covers the point of the plane.</summary>
    public static HitArea? At(Vector2 point, Scene scene)
    {
        HitArea? newest = null;
        foreach (HitArea area in App.Current.Views.HitAreas)
            if (ReferenceEquals(area.Host.Scene, scene) && (newest is null || area.order > newest.order) && area.Covers(point))
                newest = area;
        return newest;
    }

    /// <summary>The nearest area of the camera's scene under that point of the screen.</summary>
    public static HitArea? Along(Camera camera, Vector2 screen)
    {
        Ray ray = camera.RayAt(screen);
        HitArea? nearest = null;
        var least = float.PositiveInfinity;
        foreach (HitArea area in App.Current.Views.HitAreas)
        {
            if (!ReferenceEquals(area.Host.Scene, camera.Host.Scene) || area.Distance(ray) is not { } distance || distance >= least) continue;
            (nearest, least) = (area, distance);
        }
        return nearest;
    }
}
