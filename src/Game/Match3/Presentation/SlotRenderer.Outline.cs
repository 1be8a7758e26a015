/*
 * Works out the shape of the board before anything is drawn: the constructor makes a face for each
 * slot, merges equal corners into shared points, and lists the strips and corners of frame around
 * the cells. Cells that only touch at a corner are parted when an inset is positive, or closed
 * with extra inner corners when all insets are zero. The order matters: borders are read from the
 * near lists, so parting comes before them, and the pull-in comes last because it moves the points
 * at which the borders end.
 */
namespace Brivik.GameCore;

public sealed partial class SlotRenderer
{
    /// <summary>The cells with their shared corners, and which pieces of frame lie around them.</summary>
    sealed class Outline
    {
        static readonly Side[] Straight = [Side.Right, Side.Top, Side.Left, Side.Bottom];

        public readonly List<Point> points = [];
        public readonly List<Face> faces = [];
        public readonly List<Border> borders = [];

        readonly SlotRenderer owner;

        /// <summary>In the order of the slots.</summary>
        readonly List<Cell> cells = [];

        readonly Dictionary<int2, Cell> byPlace = [];

        public Outline(SlotRenderer owner)
        {
            this.owner = owner;
            var places = new HashSet<int2>(owner.slots);
            foreach (var place in owner.slots) AddCell(place, places);
            ShareCorners();
            if (owner.offsetLeft > 0 || owner.offsetRight > 0 || owner.offsetTop > 0 || owner.offsetBottom > 0) SplitContacts();
            foreach (var cell in cells) AddBorders(cell);
            if (owner is { offsetLeft: 0, offsetRight: 0, offsetTop: 0, offsetBottom: 0 }) FillContacts();
            PullIn();
        }

        /// <summary>
        /// A place that comes twice throws, as byPlace takes each key once. The sort number keeps
        /// rows apart for boards of up to 100 columns: (0, 2) gives −200, (5, 2) gives −195 and (0,
        /// 1) gives −100.
        /// </summary>
        void AddCell(int2 place, HashSet<int2> places)
        {
            // The top row first, each from left to right.
            var face = new Face(place.x - 100 * place.y);
            var cell = new Cell(place, face);
            byPlace.Add(place, cell);
            cells.Add(cell);
            faces.Add(face);
            foreach (var side in Utils.allSides)
                if (places.Contains(place + side))
                    cell.near.Add(side);

            var o = owner.offset;
            points.Add(face.bl = new Point(place.x * o, place.y * o));
            points.Add(face.br = new Point((place.x + 1) * o, place.y * o));
            points.Add(face.tl = new Point(place.x * o, (place.y + 1) * o));
            points.Add(face.tr = new Point((place.x + 1) * o, (place.y + 1) * o));
        }

        /// <summary>
        /// Neighbours compute a common corner from the same whole numbers, so its floats are equal
        /// and can serve as a key. The first point made at a place stays and the faces are led to
        /// it, so moving it later moves each cell around it.
        /// </summary>
        void ShareCorners()
        {
            var shared = new Dictionary<Vector2, Point>();
            foreach (var point in points) shared.TryAdd(point.position, point);
            points.RemoveAll(x => shared[x.position] != x);
            foreach (var face in faces)
            {
                face.bl = shared[face.bl!.position];
                face.br = shared[face.br!.position];
                face.tl = shared[face.tl!.position];
                face.tr = shared[face.tr!.position];
            }
        }

        /// <summary>Cells that only touch at a corner part there, so that each is pulled in by itself.</summary>
        void SplitContacts()
        {
            // Looking only upwards meets each touching pair once, from its lower cell.
            foreach (var cell in cells)
            {
                if (TouchesOnly(cell, Side.TopRight))
                {
                    points.Add(cell.face.tr = cell.face.tr!.Clone());
                    Part(cell, Side.TopRight);
                }

                if (TouchesOnly(cell, Side.TopLeft))
                {
                    points.Add(cell.face.tl = cell.face.tl!.Clone());
                    Part(cell, Side.TopLeft);
                }
            }
        }

        /// <summary>
        /// Both cells forget each other, so AddBorders gives each an outer corner at the contact,
        /// and Trim leaves their strips whole there.
        /// </summary>
        void Part(Cell cell, Side side)
        {
            byPlace[cell.coord + side].near.Remove(Utils.MirrorSide(side));
            cell.near.Remove(side);
        }

        void AddBorders(Cell cell)
        {
            foreach (var side in Utils.allSides)
            {
                if (cell.near.Contains(side)) continue;
                // For a slanted side these are the two straight sides next to it: both taken make
                // an inner corner, both empty an outer one.
                var before = cell.near.Contains(Utils.RotateSide(side, -1));
                var after = cell.near.Contains(Utils.RotateSide(side, 1));
                // With one neighbour of the two, the strip simply runs on and there is no corner.
                if (Utils.IsStraight(side) || before == after) borders.Add(new Border(cell, side, !after));
            }
        }

        /// <summary>Where cells only touch at a corner, two inner corners close the notches beside it.</summary>
        void FillContacts()
        {
            foreach (var cell in cells)
            {
                var face = cell.face;
                if (TouchesOnly(cell, Side.TopRight))
                {
                    AddNotch(cell, Side.Right, new Face(face.sortID) { tl = face.tr }, Side.TopLeft);
                    AddNotch(cell, Side.Top, new Face(face.sortID) { br = face.tr }, Side.BottomRight);
                }

                if (TouchesOnly(cell, Side.TopLeft))
                {
                    AddNotch(cell, Side.Left, new Face(face.sortID) { tr = face.tl }, Side.TopRight);
                    AddNotch(cell, Side.Top, new Face(face.sortID) { bl = face.tl }, Side.BottomLeft);
                }
            }
        }

        /// <summary>
        /// The cell stands for the empty place, and its face holds just the one point that
        /// AddCorners asks for. The quad lies outwards from there: for cells (0, 0) and (1, 1), the
        /// notch made at (1, 0) fills space in (0, 1).
        /// </summary>
        void AddNotch(Cell cell, Side to, Face face, Side corner) =>
            borders.Add(new Border(new Cell(cell.coord + to, face), corner, false));

        /// <summary>Each point once for each side, however many pieces end there.</summary>
        void PullIn()
        {
            // Points count by reference. With offset 1 and offsetRight 0.1, a point shared by two
            // stacked right edges moves left by 0.1, not 0.2; an outer corner moves once for each
            // of its two sides.
            var moved = new HashSet<Point>();
            foreach (var side in Straight)
            {
                var inset = -owner.offset * side switch
                {
                    Side.Right => owner.offsetRight,
                    Side.Top => owner.offsetTop,
                    Side.Left => owner.offsetLeft,
                    _ => owner.offsetBottom,
                };
                moved.Clear();
                foreach (var border in borders)
                {
                    if (border.side != side) continue;
                    var (a, b) = border.cell.face.GetBorder(side);
                    moved.Add(a);
                    moved.Add(b);
                }

                foreach (var point in moved) point.position += new Vector2(Utils.X(side), Utils.Y(side)) * inset;
            }
        }

        static bool TouchesOnly(Cell cell, Side corner) => cell.near.Contains(corner) &&
            !cell.near.Contains(Utils.Horizontal(corner)) && !cell.near.Contains(Utils.Vertical(corner));
    }
}
