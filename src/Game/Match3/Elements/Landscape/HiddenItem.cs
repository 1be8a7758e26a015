namespace Match3Engine;

/// <summary>Lies under the grass of a rectangle of cells, and is found when none of it is left.</summary>
public abstract class HiddenItem : Collectible
{
    // Set by the template.
    public Sprite[] sprites = [];

    /// <summary>Counts those of a level from 0.</summary>
    internal int id;

    // The cells that it covers, corners included.
    internal int startX;
    internal int startY;
    internal int endX;
    internal int endY;

    internal int size;
    internal int type;

    /// <summary>Of the board that it was made for; none where it is only shown.</summary>
    Field? field;

    /// <summary>How large it sets off for the goals.</summary>
    internal abstract float UpScale { get; }

    public override Chip? GetChip() => null;

    public bool CellInObject(int x, int y) => x >= startX && x <= endX && y >= startY && y <= endY;

    /// <summary>The cells that hide it.</summary>
    public List<Slot> GetGrass() => FieldAssistant.main.allSlots.FindAll(cell => CellInObject(cell.x, cell.y) && cell.GetGrass() != null);

    /// <summary>Breaks what lies over it.</summary>
    public void Crush()
    {
        Unmark();
        for (var x = startX; x <= endX; x++)
            for (var y = startY; y <= endY; y++)
                FieldAssistant.main.GetSlot(x, y)?.ProcessExplode();
    }

    /// <summary>Shows a picture as large as so many cells allow.</summary>
    protected void Show(Sprite? picture, int width, int height)
    {
        if (Host.Find<SpriteView>(inactive: true) is not { } view || picture is null) return;
        view.Sprite = picture;
        var extent = picture.Size / picture.PixelsPerUnit;
        view.Transform.LocalScale = new Vector3(0.9f * MathF.Min(width / extent.X, height / extent.Y));
    }

    protected override void OnCreate()
    {
        field = FieldAssistant.main.field;
        FieldAssistant.main.CacheItem(this);
    }

    protected override void OnDestroy()
    {
        FieldAssistant.main.RemoveCachedItem(this);
        Unmark();
    }

    void Unmark()
    {
        for (var x = startX; x <= endX; x++)
            for (var y = startY; y <= endY; y++)
                if (field != null && field.IsInside(x, y))
                    field.tmaps[x, y] = 0;
    }
}
