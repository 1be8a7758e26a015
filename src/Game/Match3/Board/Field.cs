namespace Match3Engine;

/// <summary>What lies where on the board, as plain numbers: x counts from the left, y from the bottom.</summary>
public sealed class Field
{
    public readonly int width;
    public readonly int height;

    /// <summary>The cell exists, is water or lets chips through.</summary>
    public readonly bool[,] slots;

    /// <summary>New chips are born here.</summary>
    public readonly bool[,] gSlots;

    /// <summary>Chip ids; −1 where a chip has left, −5 for a cell that is empty at the start.</summary>
    public readonly int[,] chips;

    /// <summary>Layers of the cover on the cell.</summary>
    public readonly int[,] blocks;

    /// <summary>A wall between (x, y) and (x, y + 1).</summary>
    public readonly bool[,] wallsH;

    /// <summary>A wall between (x, y) and (x + 1, y).</summary>
    public readonly bool[,] wallsV;

    public readonly int[,] grasses;

    /// <summary>1 where a hidden treasure map lies.</summary>
    public readonly int[,] tmaps;

    /// <summary>Power of the lock on the chip.</summary>
    public readonly int[,] lockchip;

    public readonly int[,] collectors;

    /// <summary>Number of the conveyor ring.</summary>
    public readonly int[,] transporters;

    /// <summary>Two portals with opposite numbers are a pair.</summary>
    public readonly int[,] portals;

    public readonly int[,] honey;
    public readonly int[,] emotes;
    public readonly bool[,] water;

    /// <summary>Climbers are born here.</summary>
    public readonly bool[,] lizard;

    public Field(int w, int h)
    {
        width = w;
        height = h;
        slots = new bool[w, h];
        gSlots = new bool[w, h];
        chips = new int[w, h];
        blocks = new int[w, h];
        wallsH = new bool[w, h];
        wallsV = new bool[w, h];
        grasses = new int[w, h];
        tmaps = new int[w, h];
        lockchip = new int[w, h];
        collectors = new int[w, h];
        transporters = new int[w, h];
        portals = new int[w, h];
        honey = new int[w, h];
        emotes = new int[w, h];
        water = new bool[w, h];
        lizard = new bool[w, h];
    }

    public bool GetSlot(int x, int y) => IsInside(x, y) && slots[x, y];

    public bool GetGSlot(int x, int y) => IsInside(x, y) && gSlots[x, y];

    public int GetChip(int x, int y) => IsInside(x, y) ? chips[x, y] : -1;

    public bool GetWater(int x, int y) => IsInside(x, y) && water[x, y];

    public int GetTransporters(int x, int y) => IsInside(x, y) ? transporters[x, y] : 0;

    /// <summary>Forgets what lies on one cell, but not the cell itself.</summary>
    public void ClearField(int w, int h)
    {
        gSlots[w, h] = wallsH[w, h] = wallsV[w, h] = water[w, h] = lizard[w, h] = false;
        chips[w, h] = blocks[w, h] = grasses[w, h] = tmaps[w, h] = lockchip[w, h] = collectors[w, h] = 0;
        transporters[w, h] = portals[w, h] = honey[w, h] = emotes[w, h] = 0;
    }

    public bool IsInside(int x, int y) => x >= 0 && y >= 0 && x < width && y < height;
}
