/*
 * Rebuilds a graphic's mesh as four strips around a rectangular hole. Callers write the corners
 * through the span and then call UpdateImage, since the writing itself marks nothing as changed;
 * Change then takes their bounds from Hole.
 */
namespace Brisvale.Game;

/// <summary>Makes a plain picture into a frame around a rectangle, which may reach beyond it.</summary>
public sealed class UIFueMesh : MeshEffect
{
    readonly Vector3[] points = new Vector3[4];

    /// <summary>Of the rectangle, in any order, measured from the picture's pivot.</summary>
    public Span<Vector3> corners => points;

    public Rect Hole
    {
        get
        {
            Vector3 min = corners[0], max = corners[0];
            foreach (var corner in corners) (min, max) = (Vector3.Min(min, corner), Vector3.Max(max, corner));
            return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        }
    }

    public void UpdateImage() => Host.Get<Graphic>()!.MarkChanged();

    protected override void Change(Mesh mesh)
    {
        if (mesh.Count == 0) return;
        // Read first, because Clear drops the old vertices.
        var (all, hole, look, texture) = (mesh.Area, Hole, mesh[0], mesh.Textures[0]);
        // Clamping keeps the strips from getting negative sizes. With a picture from 0 to 100 and
        // a hole from 120 to 150, left and right both become 100, and the left strip covers
        // everything.
        float left = Math.Clamp(hole.X, all.X, all.XMax), right = Math.Clamp(hole.XMax, all.X, all.XMax);
        float bottom = Math.Clamp(hole.Y, all.Y, all.YMax), top = Math.Clamp(hole.YMax, all.Y, all.YMax);
        var uv = new Vector4(look.Uv.X, look.Uv.Y, look.Uv.X, look.Uv.Y);
        mesh.Clear();
        mesh.Use(texture);
        mesh.Quad(new Rect(all.X, all.Y, left - all.X, all.Height), uv, look);
        mesh.Quad(new Rect(right, all.Y, all.XMax - right, all.Height), uv, look);
        mesh.Quad(new Rect(left, all.Y, right - left, bottom - all.Y), uv, look);
        mesh.Quad(new Rect(left, top, right - left, all.YMax - top), uv, look);
    }
}
