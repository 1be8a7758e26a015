/*
 * Checks the mesh that SlotRenderer builds for a set of cells: one quad for each cell and a frame
 * of strips and corners around the outline. Build turns text such as "0,0 1,0" into cells and
 * rebuilds the mesh. Quads reads the mesh back as lines of piece name, lower corner and upper
 * corner, which the tests compare. The name is found through the number that the constructor hides
 * in each piece's rectangle.
 */
using System.Linq;
using Brivik.GameCore;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class SlotRendererTests : IDisposable
{
    readonly App app = App.Headless();
    readonly SlotRenderer ground = new SceneObject("ground").Add<SlotRenderer>();

    public SlotRendererTests()
    {
        ground.sizeLeft = ground.sizeRight = ground.sizeTop = ground.sizeBottom = 0.1f;
        // Each piece's rectangle tells which one it is.
        (ground.oTL, ground.oTR, ground.oBL, ground.oBR) = (Piece(1), Piece(2), Piece(3), Piece(4));
        (ground.iTL, ground.iTR, ground.iBL, ground.iBR) = (Piece(5), Piece(6), Piece(7), Piece(8));
        (ground.BL, ground.BR, ground.BB, ground.BT) = (Piece(9), Piece(10), Piece(11), Piece(12));
    }

    public void Dispose() => app.Dispose();

    [Fact]
    public void One_cell_has_four_corners_and_four_strips()
    {
        Build("0,0");
        // Go by the numbers, not the letters: the oBR piece lies beyond the greater x and the
        // greater y.
        Assert.Equal(
        [
            "cell 0 0 1 1",
            "oBR 1 1 1.1 1.1", "oBL -0.1 1 0 1.1", "oTL -0.1 -0.1 0 0", "oTR 1 -0.1 1.1 0",
            "BL 1 0 1.1 1", "BB 0 1 1 1.1", "BR -0.1 0 0 1", "BT 0 -0.1 1 0",
        ], Quads());
        // Nine quads with 4 vertices and 6 indices each.
        Assert.Equal((36, 54), (Mesh.Count, Mesh.IndexCount));
    }

    /// <summary>
    /// The corner fills the 0.1 square where two strips would cross, so each strip is shorter by
    /// that much: it starts at 1.1 instead of 1, or ends at 0.9.
    /// </summary>
    [Theory]
    [InlineData("0,0 1,0 0,1", "iTL 1 1 1.1 1.1", "BB 1.1 1 2 1.1", "BL 1 1.1 1.1 2")]
    [InlineData("0,0 1,1", "iTR 0.9 1 1 1.1", "iBL 1 0.9 1.1 1", "BB 0 1 0.9 1.1", "BL 1 0 1.1 0.9")]
    public void Where_strips_meet_in_a_nook_a_corner_joins_them(string cells, params string[] pieces)
    {
        Build(cells);
        foreach (var piece in pieces) Assert.Contains(piece, Quads());
        AssertNoOverlap();
    }

    [Fact]
    public void A_hole_is_framed_from_within()
    {
        Build("0,0 1,0 2,0 0,1 2,1 0,2 1,2 2,2");
        var quads = Quads();
        Assert.Equal(4, quads.Count(x => x[0] == 'i'));
        Assert.Contains("BB 1.1 1 1.9 1.1", quads);
        AssertNoOverlap();
    }

    [Fact]
    public void Cells_that_touch_at_a_corner_part_when_the_outline_is_pulled_in()
    {
        ground.offsetTop = 0.1f;
        Build("0,0 1,1");
        var quads = Quads();
        Assert.DoesNotContain(quads, x => x[0] == 'i');
        // Each cell loses 0.1 at its greater y, so the first ends at 0.9 and no longer touches the
        // second at (1, 1).
        Assert.Equal(["cell 0 0 1 0.9", "cell 1 1 2 1.9"], quads[..2]);
    }

    [Fact]
    public void A_side_without_thickness_has_no_frame()
    {
        ground.sizeTop = 0;
        Build("0,0");
        Assert.Equal(["cell", "oTL", "oTR", "BL", "BR", "BT"], Quads().Select(x => x.Split(' ')[0]));
    }

    [Fact]
    public void The_board_lies_around_the_first_place_of_its_object()
    {
        ground.Transform.Position = new(1, 2, 0);
        app.Step(1f / 60);
        Build("0,0 1,0");
        // Two cells wide and one high, the board is moved back by half its size: (1 - 1, 2 - 0.5).
        Assert.Equal(new Vector3(0, 1.5f, 0), ground.Transform.Position);
        ground.Clear();
        Assert.Equal(0, Mesh.Count);
    }

    Mesh Mesh => ground.Host.Get<MeshView>()!.Mesh!;

    void Build(string cells)
    {
        var places = cells.Split(' ').Select(x => x.Split(',')).Select(x => new int2(int.Parse(x[0]), int.Parse(x[1]))).ToList();
        ground.Rebuild(places, places.Max(x => x.x) + 1, places.Max(x => x.y) + 1);
    }

    /// <summary>Name and place of each quad, in the order of the vertices.</summary>
    List<string> Quads()
    {
        // The position in this list is the number given to Piece; a cell counts as 0.
        string[] names = ["cell", "oTL", "oTR", "oBL", "oBR", "iTL", "iTR", "iBL", "iBR", "BL", "BR", "BB", "BT"];
        var quads = new List<(int First, string Text)>();
        foreach (var (min, max, first) in Faces())
            quads.Add((first, FormattableString.Invariant(
                $"{names[Math.Max(0, (int)Mesh[first].Uv2.X)]} {min.X:0.##} {min.Y:0.##} {max.X:0.##} {max.Y:0.##}")));
        return quads.OrderBy(x => x.First).Select(x => x.Text).ToList();
    }

    /// <summary>
    /// Relies on the renderer's index order: of the six indices of a quad, the first, second and
    /// fifth are its lower right, lower left and upper right.
    /// </summary>
    IEnumerable<(Vector2 Min, Vector2 Max, int First)> Faces()
    {
        for (var i = 0; i < Mesh.IndexCount; i += 6)
        {
            int br = Mesh.Indices[i], bl = Mesh.Indices[i + 1], tr = Mesh.Indices[i + 4];
            yield return (Mesh[bl].Position, Mesh[tr].Position, bl);
        }
    }

    void AssertNoOverlap()
    {
        var faces = Faces().ToList();
        foreach (var a in faces)
            foreach (var b in faces)
                if (a.First < b.First)
                {
                    // Quads that share an edge have 0 in common in one direction, and separate
                    // ones less, so only a real overlap is positive in both.
                    var common = Vector2.Min(a.Max, b.Max) - Vector2.Max(a.Min, b.Min);
                    Assert.False(common.X > 0.001f && common.Y > 0.001f, $"{a} lies over {b}");
                }
    }

    /// <summary>
    /// The width of 0.5 keeps both edges within the same whole number: 3 and 3.5 are both cut to 3.
    /// </summary>
    static Rect Piece(int number) => new(number, 0, 0.5f, 0.5f);
}
