namespace Match3Engine;

/// <summary>
/// Covers a cell and its chip, and goes layer by layer. Nothing falls into the cell meanwhile; a chip below
/// is hidden, and comes back as it was.
/// </summary>
public class Block : Immovable, IGoalSource
{
    protected const int Points = 20;
    protected const int PopupColor = 3;

    // Set by the template.

    /// <summary>Layers left.</summary>
    public int level = 1;

    /// <summary>Only a match of this colour beside it counts; −1 is any.</summary>
    public int color = -1;

    /// <summary>One for each number of layers.</summary>
    public Sprite[] sprites = [];

    /// <summary>Tints by colour.</summary>
    public Rgba[] colors = [];

    internal Slot slot = null!;

    /// <summary>The step in which it was made or hit last.</summary>
    int eventCountBorn;

    bool _defSlotGravity;
    Chip? hidden;
    ChipLocks chipLocks;

    protected SpriteView? Picture { get; private set; }

    protected ClipPlayer? Clips { get; private set; }

    public virtual int Gives(int goal) => 0;

    public override Chip? GetChip() => slot.GetChip();

    public override void Initialize()
    {
        Attach();
        if (slot.GetChip() is { } chip) Hide(chip);
        if (Picture != null) Picture.Order = 51 - slot.y;
        if (color >= 0 && color < colors.Length && Picture != null) Picture.Color = colors[color];
        ShowLayers(sprites);
    }

    /// <summary>A match in the covered cell; true when it goes no further.</summary>
    public virtual bool ProcessMatchIn() => true;

    /// <summary>A blast or a booster, which goes no further; false when it had no effect.</summary>
    public bool ProcessExplodeIn() => TryCrush();

    /// <summary>A match beside the covered cell.</summary>
    public virtual bool ProcessMatchNear(int nearId)
    {
        if (color != -1 && color != nearId) return false;
        TryCrush();
        return true;
    }

    /// <summary>Takes one hit; false when it can't now.</summary>
    public virtual bool TryCrush()
    {
        if (!CountHit()) return false;
        SessionAssistant.main.Pool.Show(Constants.BLOCK_CRUSH_EFFECT, Transform.Position);
        AudioAssistant.Shot(Constants.BLOCK_CRUSH_SOUND);
        RemoveLayer();
        if (level > 0)
        {
            Play("BoxJump");
            ShowLayers(sprites);
            return true;
        }

        Score();
        Free();
        Tell.Goal(this, (int)Constants.ChipType.Block);
        Destroy(Host);
        return true;
    }

    protected override void OnCreate()
    {
        Picture = Host.Find<SpriteView>(inactive: true);
        Clips = Host.Get<ClipPlayer>();
        FieldAssistant.main.CacheItem(this);
    }

    protected override void OnDestroy()
    {
        FieldAssistant.main.RemoveCachedItem(this);
        // One that only flies to a goal has no cell.
        slot.OrNull()?.OnGravityChanged();
    }

    /// <summary>Closes the cell for falling chips.</summary>
    protected void Attach()
    {
        eventCountBorn = SessionAssistant.EventCount;
        _defSlotGravity = slot.gravity;
        slot.gravity = false;
    }

    /// <summary>Whatever one step does to it is one hit; none in the step that made it.</summary>
    protected bool CountHit()
    {
        if (eventCountBorn == SessionAssistant.EventCount) return false;
        eventCountBorn = SessionAssistant.EventCount;
        return true;
    }

    protected void RemoveLayer()
    {
        level--;
        FieldAssistant.main.field.blocks[slot.x, slot.y] = level;
    }

    protected void ShowLayers(Sprite[] layers)
    {
        var shown = Math.Min(level, layers.Length);
        if (shown > 0 && Picture != null) Picture.Sprite = layers[shown - 1];
    }

    /// <summary>Ends with that clip; without it, a frame later.</summary>
    protected ClipRun Play(string clip) => Clips == null ? default : Clips.Play(clip);

    protected void Score() => Tell.Points(slot.Transform.Position, PopupColor, Points);

    /// <summary>Gives the cell and its chip back as they were.</summary>
    protected void Free()
    {
        slot.gravity = _defSlotGravity;
        if (hidden == null) return;
        chipLocks.GiveBack(hidden);
        hidden.artRoot!.SetActive(true);
    }

    void Hide(Chip chip)
    {
        (hidden, chipLocks) = (chip, ChipLocks.Of(chip));
        chip.LockSwap = chip.LockMatch = chip.LockGravity = chip.LockReplace = true;
        chip.artRoot!.SetActive(false);
    }
}
