/*
 * Places the covers and devices that the level describes, as the last building step. Lawnmowers
 * come from a list of their own and go first; then each cell yields either a device named by its
 * tile, or a box or stone. The numbers in field.blocks decide who gets a cell: 1 or more means
 * taken, and a latecomer is left out. Only the block of several cells ignores them, because its
 * cells were reserved for it before any other cover was placed.
 */
using Match3Level;
using ChipType = Match3Engine.Constants.ChipType;

namespace Match3Engine;

/// <summary>Covers and devices: trucks, drills, bottles, boxes and stones.</summary>
public partial class FieldAssistant
{
    protected virtual void GenerateBlocks()
    {
        // A level without the list has no lawnmowers. IsInside guards the array, since these
        // coordinates come from the list and not from a walk over the cells; a mower whose cell
        // has no slot is dropped without a log entry.
        foreach (var data in fieldData.lawnMowers ?? [])
            if (data is not { color: >= 0 and <= 5, activationCharge: > 0, truckSpd: > 0, destroyExplosionRadius: >= 0 and <= 3 })
                Skip(data.x, data.y, "a lawnmower with wrong values");
            else if (field.IsInside(data.x, data.y) && field.blocks[data.x, data.y] >= 1)
                SkipCovered(data.x, data.y, "GenerateBlocks");
            else if (GetSlot(data.x, data.y) is { } slot)
                PlaceDevice(GetNewLawnmower(data), slot);

        foreach (var (x, y, cell) in Cells())
        {
            // The tile is asked first, so a box or stone described on the same cell as a device is
            // not looked at.
            if (IsDevice(cell)) GenerateDevice(x, y, cell);
            else if (!string.IsNullOrEmpty(cell.box) || !string.IsNullOrEmpty(cell.stone)) GenerateBox(x, y, cell);
        }
    }

    public Lawnmower GetNewLawnmower(LawnMowers data)
    {
        var mower = GetDevice<Lawnmower>(Constants.LAWNMOWER);
        mower.color = data.color;
        mower.targetColor = data.color;
        mower.activateCount = data.activationCharge;
        mower.speed = data.truckSpd;
        mower.destroyExplosionRadius = data.destroyExplosionRadius;
        // The number is cast as it stands, so the level has to use the values of MoveDirection.
        mower.direction = (MoveDirection)data.orientDegrees;
        return mower;
    }

    public BidirectionalDrill GetNewBidirectionalDrill() => GetDevice<BidirectionalDrill>(Constants.BIDIRECTIONAL_DRILL);

    public ColorBottle GetNewColorBottle(CellData data)
    {
        var bottle = GetDevice<ColorBottle>(Constants.COLOR_BOTTLE);
        bottle.Initialize(data);
        return bottle;
    }

    public MultiBlock GetNewmultiSlotBlock(CellData data)
    {
        var block = GetDevice<MultiBlock>(Constants.MULTY_SLOT_BLOCK);
        block.width = data.width;
        block.height = data.height;
        return block;
    }

    /// <summary>A cover that fills its cell, so that "tile" names it in place of a chip.</summary>
    public static bool IsDevice(CellData cell) => (ChipType)cell.tile is ChipType.BidirectionalDrill or ChipType.ColorBottle or ChipType.MultiSlotBlock;

    void GenerateDevice(int x, int y, CellData cell)
    {
        if (GetSlot(x, y) is not { } slot)
        {
            Skip(x, y, "a device on a missing cell");
            return;
        }

        switch ((ChipType)cell.tile)
        {
            case ChipType.BidirectionalDrill or ChipType.ColorBottle when field.blocks[x, y] >= 1:
                SkipCovered(x, y, "GenerateBlocks");
                break;
            case ChipType.BidirectionalDrill:
                PlaceDevice(GetNewBidirectionalDrill(), slot);
                break;
            // Tested before the bottle is made, so a bottle without capacity or without target
            // colours leaves no object behind and the cell stays unclaimed.
            case ChipType.ColorBottle when cell.bottleCapacity < 1 || ColoredItem.ReadColors(cell.bottleTargetColors).Count == 0:
                Skip(x, y, "a bottle that takes nothing");
                break;
            case ChipType.ColorBottle:
                var bottle = GetNewColorBottle(cell);
                // PlaceDevice is not used here: it would call Initialize once more, and this
                // bottle was already initialised with its cell data in GetNewColorBottle.
                PutOn(bottle, slot);
                slot.SetBlock(bottle);
                field.blocks[x, y] = bottle.level;
                slot.gravity = false;
                break;
            case ChipType.MultiSlotBlock:
                // It claims its cells by itself.
                var block = GetNewmultiSlotBlock(cell);
                // No test of field.blocks here: ClaimBigRocks has already written this block's own
                // level there, so the test would make it refuse itself.
                PutOn(block, slot);
                // The described cell is the top left one. Half a cell to the right and half a cell
                // down is the middle of a block of 2 by 2.
                block.Transform.Position += new Vector3(slotOffset / 2, -slotOffset / 2, 0);
                block.level = cell.boxLevel;
                block.Initialize();
                break;
        }
    }

    void GenerateBox(int x, int y, CellData cell)
    {
        if (field.blocks[x, y] >= 1)
        {
            // Only what would really have been placed is worth a log entry: a box of level 0
            // without a stone goes silently.
            if (cell.boxLevel >= 1 || !string.IsNullOrEmpty(cell.stone)) SkipCovered(x, y, "GenerateBlocks");
            return;
        }

        if (cell.boxColor > (int)ChipType.ChipCyan)
        {
            Skip(x, y, $"a box of colour {cell.boxColor}");
            return;
        }

        // A stone has level 2 whatever boxLevel says. If the cell names both a box and a stone,
        // the box is built, but with this level.
        var level = string.IsNullOrEmpty(cell.stone) ? cell.boxLevel : 2;
        field.blocks[x, y] = level;
        if (level <= 0 || !field.slots[x, y]) return;
        Block block;
        Slot slot;
        // One of the two texts is filled, or GenerateBlocks would not have called; so with no box
        // there is a stone to read.
        if (string.IsNullOrEmpty(cell.box))
        {
            var stone = Place<Stone>(Constants.STONE, x, y, out slot);
            if (BombIn(cell.stone!) is { } bomb) stone.bombId = bomb;
            block = stone;
        }
        else
        {
            block = Place<WoodenBox>("Block", x, y, out slot);
        }

        block.color = cell.boxColor;
        PlaceBlock(block, slot, level);
    }

    /// <summary>None leaves what the template has.</summary>
    static int? BombIn(string stone) => stone switch
    {
        "STONE_WITH_FIRECRAKER" => 0,
        "STONE_WITH_BOMB" => 1,
        "STONE_WITH_DYNAMITE" => 2,
        "STONE_WITH_NUKE" => 3,
        "STONE_WITH_LIGHTNING" => 4,
        _ => null,
    };

    static T GetDevice<T>(string template) where T : Block
    {
        var device = ContentAssistant.main.GetItem<T>(template);
        device.Name = template;
        return device;
    }

    static void PutOn(Block block, Slot slot)
    {
        // The position is set after the parent, because keepWorld: false lets the parent move the
        // block. The slot learns of its block only when the caller calls SetBlock.
        block.Transform.SetParent(slot.Transform, keepWorld: false);
        block.Transform.Position = slot.Transform.Position;
        block.slot = slot;
    }

    void PlaceDevice(Block device, Slot slot)
    {
        PutOn(device, slot);
        slot.SetBlock(device);
        // The device's own level is recorded, so a later box on this cell finds it taken as long
        // as that level is at least 1.
        field.blocks[slot.x, slot.y] = device.level;
        device.Initialize();
    }
}
