using Brivik.GameCore;

namespace Match3Engine;

/// <summary>The board of the running level: finds its cells and pieces, builds it and makes whatever lies on it.</summary>
public partial class FieldAssistant : Behaviour
{
    public static FieldAssistant main = null!;

    // Set by the scene.

    /// <summary>Distance between neighbouring cells in world units.</summary>
    public float slotOffset = 0.7f;

    internal Field field = null!;

    /// <summary>Positions of all cells, shared with the renderer of the board's background.</summary>
    internal readonly List<int2> slotList = [];

    /// <summary>Holds every cell of the board.</summary>
    internal SceneObject? slotFolder;

    // The pieces of the board, in the order in which they were made.

    internal readonly List<Chip> allChips = [];
    internal readonly List<Slot> allSlots = [];
    internal readonly List<Water> allWaters = [];
    internal readonly List<Ground> allGrounds = [];
    internal readonly List<Transporter> allTransporters = [];
    internal readonly List<SlotForChip> allSlotsForChip = [];
    internal readonly List<SlotGravity> allSlotGravities = [];
    internal readonly List<SlotGenerator> allSlotGenerators = [];

    readonly Dictionary<Type, List<Behaviour>> allOther = [];

    /// <summary>By position; none where there is no cell.</summary>
    Slot?[,] slots = new Slot?[0, 0];

    public static int Width => main.field is null ? 0 : main.field.width;

    public static int Height => main.field is null ? 0 : main.field.height;

    public Slot? GetSlot(int x, int y) => field.GetSlot(x, y) ? slots[x, y] : null;

    /// <summary>The cell there, when chips are born in it.</summary>
    public Slot? GetGSlot(int x, int y) => field.GetGSlot(x, y) ? slots[x, y] : null;

    /// <summary>The cell beside, walls or not.</summary>
    public Slot? GetNearSlot(int x, int y, Side side) => GetSlot(x + Utils.SideOffsetX(side), y + Utils.SideOffsetY(side));

    /// <summary>The next cell in that direction, over all holes; none at the edge of the board.</summary>
    public Slot? GetNextSlot(Slot from, Side side)
    {
        int dx = Utils.SideOffsetX(side), dy = Utils.SideOffsetY(side);
        for (int x = from.x + dx, y = from.y + dy; field.IsInside(x, y); x += dx, y += dy)
            if (GetSlot(x, y) is { } slot)
                return slot;
        return null;
    }

    public Chip? GetChip(int x, int y) => GetSlot(x, y) is { } slot ? slot.GetChip() : null;

    public TreasureMap? GetTreasureMap(int x, int y) => GetSlot(x, y) is { } slot ? slot.GetTreasureMap() : null;

    public Block? GetBlock(int x, int y) => GetSlot(x, y) is { } slot ? slot.GetBlock() : null;

    public Grass? GetGrass(int x, int y) => GetSlot(x, y) is { } slot ? slot.GetGrass() : null;

    public bool GetWater(int x, int y) => field.GetWater(x, y);

    public int GetTransporters(int x, int y) => field.GetTransporters(x, y);

    /// <summary>Lists a board piece under its own class; a subclass isn't found under its base.</summary>
    public void CacheItem(Behaviour item) => ForceCachedItemsList(item.GetType()).Add(item);

    public void RemoveCachedItem(Behaviour item)
    {
        if (allOther.TryGetValue(item.GetType(), out var list)) list.RemoveSame(item);
    }

    /// <summary>The living list of that class; none when there never was such a piece.</summary>
    public List<Behaviour>? GetCachedItems(Type type) => allOther.GetValueOrDefault(type);

    public bool HasCachedItems(Type type) => GetCachedItemsCount(type) > 0;

    public int GetCachedItemsCount(Type type) => allOther.TryGetValue(type, out var list) ? list.Count : 0;

    public List<Behaviour> ForceCachedItemsList(Type type)
    {
        if (!allOther.TryGetValue(type, out var list)) allOther[type] = list = [];
        return list;
    }

    protected override void OnCreate() => main = this;
}
