namespace Brivik.GameCore;

public sealed partial class SlotRenderer
{
    sealed class Cell(int2 coord, Face face)
    {
        public readonly int2 coord = coord;
        public readonly Face face = face;

        /// <summary>Where the board goes on, diagonals included.</summary>
        public readonly List<Side> near = [];
    }

    /// <summary>A quad. Neighbouring cells share their corner points.</summary>
    sealed class Face(int sortID)
    {
        public readonly int sortID = sortID;
        public Point? bl, br, tl, tr;

        public Point? GetPoint(Side side) => side switch
        {
            Side.TopRight => tr,
            Side.TopLeft => tl,
            Side.BottomLeft => bl,
            Side.BottomRight => br,
            _ => null,
        };

        /// <summary>Both ends of an edge.</summary>
        public (Point, Point) GetBorder(Side side) => side switch
        {
            Side.Right => (br!, tr!),
            Side.Top => (tr!, tl!),
            Side.Left => (bl!, tl!),
            Side.Bottom => (bl!, br!),
            _ => throw new ArgumentException("The side is not straight"),
        };
    }

    sealed class Point(float x, float y)
    {
        public Vector2 position = new(x, y);
        public int id;

        /// <summary>In the texture of the frame; cells have (−1, 0).</summary>
        public Vector2 uv2 = new(-1, 0);

        public Point Clone() => (Point)MemberwiseClone();
    }

    /// <summary>A piece of the frame to be made: a strip for a straight side, a corner for a slanted one.</summary>
    /// <param name="cell">The cell beside it.</param>
    /// <param name="side">Where it lies as seen from there.</param>
    /// <param name="outer">Of a corner: the board ends here; else it only lacks the cell across.</param>
    sealed class Border(Cell cell, Side side, bool outer)
    {
        public readonly Cell cell = cell;
        public readonly Side side = side;
        public readonly bool outer = outer;
    }
}
