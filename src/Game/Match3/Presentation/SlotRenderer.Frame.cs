/*
 * Turns a finished outline into the mesh of the board. Write first has the corners and strips of
 * the frame added as extra quads, placed outside the edges of the cells, which are already pulled
 * in. Then it makes one vertex for each point and two triangles for each face; points get their
 * vertex index on the way, so the triangles must come last.
 */
using System.Linq;

namespace Brivik.GameCore;

public sealed partial class SlotRenderer
{
    static readonly Side[] Corners = [Side.TopRight, Side.TopLeft, Side.BottomLeft, Side.BottomRight];
    static readonly Side[] Edges = [Side.Right, Side.Top, Side.Left, Side.Bottom];

    /// <summary>Makes the pieces of the frame, and puts all into the mesh.</summary>
    void Write(Outline outline)
    {
        // A corner fills the place where two thicknesses meet, so one side without thickness is
        // enough to drop it.
        foreach (var side in Corners)
            if (BorderSize(Utils.Horizontal(side)) != 0 && BorderSize(Utils.Vertical(side)) != 0)
                AddCorners(outline, side);
        foreach (var side in Edges)
            if (BorderSize(side) != 0)
                AddStrips(outline, side);

        var mesh = EmptyMesh();
        if (frame != null) mesh.Use(frame);
        foreach (var point in outline.points)
        {
            point.id = mesh.Add(new Vertex
            {
                Position = point.position,
                Uv = point.position / offset,
                Uv2 = point.uv2,
                Color = Ink.White,
            });
        }

        // Of one cell, they stay as they were made.
        foreach (var face in outline.faces.OrderBy(x => x.sortID))
        {
            mesh.Triangle(face.br!.id, face.bl!.id, face.tl!.id);
            mesh.Triangle(face.tl.id, face.tr!.id, face.br.id);
        }
    }

    void AddCorners(Outline outline, Side side)
    {
        var size = new Vector2(BorderSize(Utils.Horizontal(side)), BorderSize(Utils.Vertical(side))) * offset;
        foreach (var border in outline.borders)
        {
            if (border.side != side || border.cell.face.GetPoint(side) is not { } point) continue;
            // The quad touches the point and lies outwards: at (1, 1) with offset 1, sizeRight 0.2
            // and sizeTop 0.1, the top right corner spans (1, 1) to (1.2, 1.1).
            var middle = point.position + new Vector2(Utils.X(side), Utils.Y(side)) * size / 2;
            AddQuad(outline, border, middle, size, border.outer ? OuterCornerRect(side) : InnerCornerRect(side));
        }
    }

    void AddStrips(Outline outline, Side side)
    {
        var thick = BorderSize(side) * offset;
        var outward = new Vector2(Utils.X(side), Utils.Y(side));
        foreach (var border in outline.borders)
        {
            if (border.side != side) continue;
            var (a, b) = border.cell.face.GetBorder(side);
            var length = Vector2.Abs(a.position - b.position);
            var size = outward.X == 0 ? new Vector2(length.X, thick) : new Vector2(thick, length.Y);
            // The piece is picked by the mirrored side, so a strip on the right uses BL.
            var strip = AddQuad(outline, border, (a.position + b.position + outward * thick) / 2, size, BorderRect(Utils.MirrorSide(side)));
            Trim(strip, border, -1);
            Trim(strip, border, 1);
        }
    }

    /// <summary>Ends a strip where that of the cell across the corner begins.</summary>
    void Trim(Face strip, Border border, int turn)
    {
        // Only a cell across this corner has frame in the way. A right strip whose upper diagonal
        // is taken loses sizeBottom at its top, the thickness of that cell's bottom strip.
        if (!border.cell.near.Contains(Utils.RotateSide(border.side, turn))) return;
        var end = Utils.RotateSide(border.side, 2 * turn);
        var inward = -new Vector2(Utils.X(end), Utils.Y(end)) * BorderSize(Utils.MirrorSide(end)) * offset;
        var (a, b) = strip.GetBorder(end);
        a.position += inward;
        b.position += inward;
    }

    /// <summary>
    /// The quad gets four points of its own, since a point holds only one uv2, and so Trim can move
    /// them without moving the cell.
    /// </summary>
    static Face AddQuad(Outline outline, Border border, Vector2 middle, Vector2 size, Rect piece)
    {
        var min = middle - size / 2;
        var max = middle + size / 2;
        var face = new Face(border.cell.face.sortID)
        {
            bl = new Point(min.X, min.Y) { uv2 = piece.Min },
            br = new Point(max.X, min.Y) { uv2 = new(piece.XMax, piece.Y) },
            tl = new Point(min.X, max.Y) { uv2 = new(piece.X, piece.YMax) },
            tr = new Point(max.X, max.Y) { uv2 = piece.Max },
        };
        outline.faces.Add(face);
        outline.points.AddRange([face.bl, face.br, face.tl, face.tr]);
        return face;
    }
}
