namespace Match3Engine;

/// <summary>
/// Earth that fills a cell in place of a chip. A match beside it or a blast takes the stones from it, then breaks it;
/// diamonds or a bomb may lie inside.
/// </summary>
public sealed class Ground : Collectible
{
    const string CrushSound = "GroundCrush";

    // Set by the template.

    public BorderedTile border;

    /// <summary>Shows what lies inside.</summary>
    public SpriteView midSr;

    /// <summary>Shows the stones on it.</summary>
    public SpriteView topSr;

    /// <summary>Sparkles over diamonds.</summary>
    public Particles _DiamondBreathParticles;

    // By their number; bombs by their power.
    public Sprite[] stoneSprites = [];
    public Sprite[] diamondSprites = [];
    public Sprite[] bombSprites = [];

    internal int LockPower;
    internal int Diamonds;

    /// <summary>Above 0, a bomb of this radius plus one lies inside.</summary>
    internal int Bombs = -1;

    internal Chip chip = null!;

    public override int Gives(int goal) => goal == cId ? Diamonds : 0;

    public override Chip GetChip() => chip;

    /// <summary>By the text of a cell in a level file.</summary>
    public static int DiamondsIn(string? ground) => ground is null ? 0 : ground.Contains("DOUBLE_DIAMONDS") ? 2 : ground.Contains("DIAMONDS") ? 1 : 0;

    /// <summary>When all earth lies on the board, so that the edges fit.</summary>
    public void Initialize() => UpdateBorder();

    public void SetStoneLockPower(int power)
    {
        LockPower = Math.Max(0, power);
        Show(topSr, stoneSprites, LockPower);
    }

    public void SetDiamonds(int count)
    {
        Diamonds = Math.Max(0, count);
        Show(midSr, diamondSprites, Diamonds);
        if (Diamonds > 0) _DiamondBreathParticles.Play();
    }

    public void SetBombs(int bombPower)
    {
        Bombs = Math.Max(0, bombPower);
        Show(midSr, bombSprites, Bombs);
    }

    public void UpdateBorder()
    {
        if (chip.parentSlot != null) border.Rejoin(chip.X, chip.Y, (x, y) => At(x, y) is not null);
    }

    /// <summary>The earth round that cell gets the edges that fit now.</summary>
    public static void UpdateNearGround(Slot groundSlot)
    {
        foreach (var (dx, dy) in Utils.DirMap.Values) At(groundSlot.x + dx, groundSlot.y + dy)?.UpdateBorder();
    }

    /// <summary>A conveyor has carried some, and parted or joined it.</summary>
    public static void UpdateAllGround()
    {
        foreach (var ground in FieldAssistant.main.ForceCachedItemsList(typeof(Ground))) ((Ground)ground).UpdateBorder();
    }

    /// <summary>Answers the message that destroys the chip.</summary>
    public Steps DestroyChipFunction()
    {
        if (LockPower > 0)
        {
            SetStoneLockPower(LockPower - 1);
            chip.destroing = false;
            AudioAssistant.Shot(CrushSound);
            ContentAssistant.main.GetItem(LockPower == 0 ? "GroundCrushStone1" : "GroundCrushStone2", Transform.Position);
            yield break;
        }

        using var busy = SessionAssistant.main.matching.Take(this);
        chip.matching = true;
        var slot = chip.parentSlot!.slot;
        _DiamondBreathParticles.Stop();
        if (Diamonds > 0 && Tell.Goal(this, cId, Constants.GROUND_Diamond)) yield return Wait.Seconds(0.1f);
        var end = chip.PlayDestroyClip();
        AudioAssistant.Shot(CrushSound);
        SetDiamonds(0);
        if (Bombs > 0) FieldAssistant.main.GetNewBombByRadius(slot.x, slot.y, slot.Transform.Position, Bombs - 1, 0, 0);
        yield return end;
        ContentAssistant.main.GetItem("GroundCrush", Transform.Position);
        yield return Wait.Seconds(0.2f);
        chip.ParentRemove();
        UpdateNearGround(slot);
        Destroy(Host);
    }

    protected override void OnCreate()
    {
        chip = Host.Get<Chip>()!;
        chip.friable = true;
        chip.LockSwap = chip.LockMatch = chip.LockReplace = true;
        cId = chip.id;
        FieldAssistant.main.CacheItem(this);
    }

    protected override void OnDestroy() => FieldAssistant.main.RemoveCachedItem(this);

    static Ground? At(int x, int y) => FieldAssistant.main.GetChip(x, y) is { } chip ? chip.Host.Get<Ground>() : null;

    static void Show(SpriteView view, Sprite[] sprites, int number) =>
        view.Sprite = number > 0 ? sprites[Math.Min(number, sprites.Length) - 1] : null;
}
