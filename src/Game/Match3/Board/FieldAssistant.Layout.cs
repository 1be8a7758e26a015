/*
 * Builds pieces from the level data and records them in the field's maps, such as wallsV, wallsH,
 * transporters and tmaps; the slots have to exist first. Treasure maps and gnomes share ShapeOf
 * for their measures and Lay for their place. Walls and conveyors take two passes: the pieces are
 * all made first and initialised only when the set is complete. Between the two, LinkRings ties
 * the sorted conveyor pieces together.
 */
namespace Match3Engine;

/// <summary>Lays out what spans several cells: treasure maps, walls and conveyor rings.</summary>
public partial class FieldAssistant
{
    protected virtual void GenerateTreasureMaps()
    {
        var count = 0;
        foreach (var fragment in fieldData.hiddenFragments)
        {
            if (fragment.type <= 0 || GetSlot(fragment.x, fragment.y) is not { } anchor) continue;
            var shape = ShapeOf(fragment.type);
            if (!IsWhole(fragment.x, fragment.y, shape.Width, shape.Height))
            {
                Skip(fragment.x, fragment.y, "a treasure map over a missing cell");
                continue;
            }

            var map = ContentAssistant.main.GetItem<TreasureMap>("TreasureMap");
            map.Name = $"TreasureMap_{fragment.type}";
            // Only maps that are really laid use up a number, so the ids run from 0 without gaps.
            map.id = count++;
            Lay(map, fragment.x, fragment.y, fragment.type);
            if (fragment.type == 1) map.debrisID = fragment.debrisID;
            map.slot = anchor;
            map.Initialize();
            Cover(map);
        }
    }

    /// <summary>A wall counts from either side; there are none around the board.</summary>
    protected virtual void GenerateWalls()
    {
        var walls = new List<Wall>();
        for (var x = 0; x < field.width - 1; x++)
            for (var y = 0; y < field.height; y++)
            {
                var cell = Cell(x, y);
                // The wall between (x, y) and its right neighbour is kept under (x, y), even if
                // only the neighbour asks for it. The last column has no such neighbour and is
                // left out.
                field.wallsV[x, y] = (cell.exists || cell.isWater) && (cell.wallRight || Cell(x + 1, y).wallLeft);
                if (field.wallsV[x, y]) walls.Add(MakeWall(x, y, false));
            }

        for (var x = 0; x < field.width; x++)
            for (var y = 0; y < field.height - 1; y++)
            {
                var cell = Cell(x, y);
                field.wallsH[x, y] = (cell.exists || cell.isWater) && (cell.wallUpper || Cell(x, y + 1).wallDown);
                if (field.wallsH[x, y]) walls.Add(MakeWall(x, y, true));
            }

        // By now both wall maps are complete, whichever wall comes first.
        foreach (var wall in walls) wall.Initialize();
    }

    /// <summary>Each ring leads from its last cell back to the first.</summary>
    protected virtual void GenerateTransporters()
    {
        var parts = new List<(int Ring, int Step, Slot Slot)>();
        foreach (var (x, y, cell) in Cells())
        {
            if (cell.transporter_idx <= 0 || GetSlot(x, y) is not { } slot) continue;
            field.transporters[x, y] = cell.transporter_idx;
            parts.Add((cell.transporter_idx, cell.transporter_step, slot));
        }

        // LinkRings takes neighbours in the list for one ring, so the pieces of a ring must stand
        // together and in step order. Equal steps in one ring would have no fixed order, as
        // List.Sort isn't stable.
        parts.Sort((a, b) => a.Ring != b.Ring ? a.Ring.CompareTo(b.Ring) : a.Step.CompareTo(b.Step));
        foreach (var (ring, _, slot) in parts)
        {
            var piece = ContentAssistant.main.GetItem<Transporter>(Constants.TRANSPORTER);
            piece.TransportId = ring;
            piece.slot = slot;
            piece.Transform.SetParent(slot.Transform, keepWorld: false);
            slot.SetTransporter(piece);
            allTransporters.Add(piece);
        }

        LinkRings();
        // Next and Prev are set on all pieces before the first Initialize, and initWaterBack waits
        // until the last one is initialised.
        foreach (var piece in allTransporters) piece.Initialize();
        foreach (var piece in allTransporters) piece.initWaterBack();
    }

    /// <summary>Hides a gnome under a rectangle of cells, from its bottom left one; before the level starts.</summary>
    /// <param name="x">Column.</param>
    /// <param name="y">Row.</param>
    /// <param name="type">Its shape, as of a treasure map.</param>
    public Gnome GetNewGnome(int x, int y, int type)
    {
        var gnome = ContentAssistant.main.GetItem<Gnome>(Constants.GNOME);
        // The bottom left cell must exist, since Lay hangs the gnome on its slot.
        Lay(gnome, x, y, type);
        gnome.Initialize();
        return gnome;
    }

    public static (int Size, int Width, int Height) ShapeOf(int type)
    {
        // Type 1 is a square with size 0. Otherwise even types lie and odd ones stand: type 4 has
        // size 2 and is 4 wide and 2 high, type 5 has size 2 and is 2 wide and 4 high.
        if (type == 1) return (0, 2, 2);
        var size = type / 2;
        return type % 2 == 0 ? (size, size * 2, size) : (size, size, size * 2);
    }

    bool IsWhole(int x, int y, int width, int height)
    {
        for (var cx = x; cx < x + width; cx++)
            for (var cy = y; cy < y + height; cy++)
                if (GetSlot(cx, cy) is null)
                    return false;
        return true;
    }

    void Lay(HiddenItem item, int x, int y, int type)
    {
        var (size, width, height) = ShapeOf(type);
        (item.type, item.size) = (type, size);
        (item.startX, item.startY, item.endX, item.endY) = (x, y, x + width - 1, y + height - 1);
        item.Transform.SetParent(GetSlot(x, y)!.Transform, keepWorld: false);
        // The middle of the rectangle, measured from its bottom left cell: 4 by 2 gives (1.5,
        // 0.5).
        item.Transform.LocalPosition = new Vector3((width - 1) / 2f, (height - 1) / 2f, 0);
        if (type % 2 == 0) item.Transform.LocalAngles = new Vector3(0, 0, 90);
    }

    void Cover(TreasureMap map)
    {
        for (var x = map.startX; x <= map.endX; x++)
            for (var y = map.startY; y <= map.endY; y++)
            {
                GetSlot(x, y)!.SetTreasureMap(map);
                field.tmaps[x, y] = 1;
            }
    }

    Wall MakeWall(int x, int y, bool h)
    {
        // Half a step puts the wall on the border of two cells, and keepWorld holds it there when
        // it moves under the slot.
        var wall = ContentAssistant.main.GetItem<Wall>(Constants.WALL, h ? PlaceOf(x, y + 0.5f) : PlaceOf(x + 0.5f, y));
        if (h) wall.Transform.LocalAngles = new Vector3(0, 0, -90);
        wall.Name = $"{(h ? "WallH" : "WallV")}_{x}x{y}";
        wall.Transform.SetParent(GetSlot(x, y)!.Transform, keepWorld: true);
        wall.x = x;
        wall.y = y;
        wall.h = h;
        return wall;
    }

    void LinkRings()
    {
        for (var first = 0; first < allTransporters.Count;)
        {
            var end = first + 1;
            while (end < allTransporters.Count && allTransporters[end].TransportId == allTransporters[first].TransportId) end++;
            // One piece of each ring is Main, the one with the lowest step. With pieces 0 to 2 in
            // a ring, 2 leads on to 0 and 0 back to 2; a single piece points to itself both ways.
            allTransporters[first].Main = true;
            for (var i = first; i < end; i++)
            {
                allTransporters[i].Next = allTransporters[i + 1 < end ? i + 1 : first];
                allTransporters[i].Prev = allTransporters[i > first ? i - 1 : end - 1];
            }

            first = end;
        }
    }
}
