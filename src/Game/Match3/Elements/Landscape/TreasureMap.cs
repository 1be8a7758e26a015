using Brisvale.Game;

namespace Match3Engine;

/// <summary>A piece of a map that lies hidden under the grass of several cells.</summary>
public sealed class TreasureMap : Collectible
{
    /// <summary>By half its type.</summary>
    public Sprite[] sprites = [];

    /// <summary>Counts the maps of a level from 0.</summary>
    internal int id;

    /// <summary>The cell at its bottom left corner.</summary>
    internal Slot slot = null!;

    // The cells that it covers, corners included.
    internal int startX;
    internal int startY;
    internal int endX;
    internal int endY;

    internal int size;

    /// <summary>1 shows the picture of its goal.</summary>
    internal int type;

    /// <summary>Under which id the goals know it.</summary>
    internal int debrisID = 38;

    public override Chip? GetChip() => null;

    /// <summary>Shows its piece of the map.</summary>
    public void Initialize()
    {
        if (Host.Find<SpriteView>(inactive: true) is not { } view) return;
        // Its cells, as long as it isn't turned.
        var (width, height) = type == 1 ? (2, 2) : (size, 2 * size);
        if (type != 1) view.Sprite = sprites[Math.Min(type / 2, sprites.Length - 1)];
        else if (ResourceManager.GetTaskSettings() is { } tasks) view.Sprite = tasks.GetIconByID(debrisID);
        if (view.Sprite is not { } picture) return;
        var extent = picture.Size / picture.PixelsPerUnit;
        view.Transform.LocalScale = new Vector3(0.9f * MathF.Min(width / extent.X, height / extent.Y));
    }

    /// <summary>The cells that hide it.</summary>
    public List<Slot> GetGrass()
    {
        var cells = new List<Slot>();
        for (var x = startX; x <= endX; x++)
            for (var y = startY; y <= endY; y++)
                if (FieldAssistant.main.GetSlot(x, y) is { } cell && cell.GetGrass() != null)
                    cells.Add(cell);
        return cells;
    }

    /// <summary>Breaks what lies over it.</summary>
    public void Crush()
    {
        for (var x = startX; x <= endX; x++)
            for (var y = startY; y <= endY; y++)
            {
                FieldAssistant.main.field.tmaps[x, y] = 0;
                FieldAssistant.main.GetSlot(x, y)?.ProcessExplode();
            }
    }

    protected override void OnCreate() => FieldAssistant.main.CacheItem(this);

    protected override void OnDestroy() => FieldAssistant.main.RemoveCachedItem(this);
}
