using Core.InputModule;

namespace Match3Engine;

/// <summary>
/// One cell of the board, with what lies on it. Every hit and every touch enters here, and this decides
/// which of its layers takes it.
/// </summary>
public sealed partial class Slot : AbilityRoot, IInputHandler
{
    // Set by the template.

    /// <summary>Falling chips pass through without stopping here.</summary>
    [Authored] bool _passable;

    [Authored] bool _locked;
    [Authored] bool _gravity = true;

    /// <summary>Two pictures in turn, like a chessboard; else the picture shows which neighbours are missing.</summary>
    public bool simpleBack;

    public Sprite? typeAsprite;
    public Sprite? typeBsprite;

    /// <summary>By the place of the missing neighbours in <see cref="Utils.SimpleSideMask"/>.</summary>
    public Sprite[] sprites = [];

    /// <summary>Lies over a selected cell; its object is inactive otherwise.</summary>
    public SpriteView? slotIllumination;

    // What happens in play.

    internal int x;
    internal int y;
    internal SlotForChip? slotForChip;
    internal SlotGravity? slotGravity;
    internal SlotGenerator? slotGenerator;

    /// <summary>The neighbours by side, as far as no wall stands between.</summary>
    readonly Slot?[] near = new Slot?[9];

    readonly bool[] walls = new bool[5];
    readonly Counter reservations = new();
    readonly Counter aims = new();
    bool initialized;
    SpriteView? _sr;
    Grass? _grass;
    TreasureMap? _treasureMap;
    Block? _block;
    Water? _water;
    Obstacle? _obstacle;
    Collector? _collector;
    Lock? _lock;
    Portal? _portal;
    Transporter? _transporter;

    public override int X => x;

    public override int Y => y;

    public bool passable
    {
        get => _passable;
        set => Change(ref _passable, value);
    }

    /// <summary>Something stands here for good: gravity doesn't move its chip, and nothing here is swapped or replaced.</summary>
    public bool locked
    {
        get => _locked;
        set => Change(ref _locked, value);
    }

    /// <summary>Chips may fall or slide in.</summary>
    public bool gravity
    {
        get => _gravity;
        set => Change(ref _gravity, value);
    }

    /// <summary>Somebody has reserved it.</summary>
    public bool waitChip => reservations > 0;

    /// <summary>No chip falls, slides or is swapped out of it or into it, and none goes through a portal.</summary>
    internal bool IsHeld => waitChip || IsAimedAt;

    /// <summary>Something is going to hit what lies here, or has just done so.</summary>
    internal bool IsAimedAt => aims > 0;

    /// <summary>A chip that falls, slides or comes out of a portal may enter now.</summary>
    internal bool IsOpen => _gravity && IsFree && !IsHeld;

    internal Slot? topSlot => near[(int)Side.Top];

    internal Slot? bottomSlot => near[(int)Side.Bottom];

    internal Slot? leftSlot => near[(int)Side.Left];

    internal Slot? rightSlot => near[(int)Side.Right];

    internal Slot? topLeftSlot => near[(int)Side.TopLeft];

    internal Slot? topRightSlot => near[(int)Side.TopRight];

    internal Slot? bottomLeftSlot => near[(int)Side.BottomLeft];

    internal Slot? bottomRightSlot => near[(int)Side.BottomRight];

    internal bool topWall => walls[(int)Side.Top];

    internal bool bottomWall => walls[(int)Side.Bottom];

    internal bool leftWall => walls[(int)Side.Left];

    internal bool rightWall => walls[(int)Side.Right];

    /// <summary>New chips are born here.</summary>
    internal bool HasGenerator => slotGenerator != null;

    /// <summary>It holds no chip.</summary>
    internal bool IsFree => slotForChip == null || slotForChip.chip == null;

    /// <summary>Fruit that nothing covers, and no portal or the like around it.</summary>
    internal bool IsPlain => GetChip() is { chipType: Chip.GEM_CHIP_TYPE, _abilities.Length: 0 } && _abilities.Length == 0 && GetBlocksOnSlot() == 0 &&
        _portal == null && _transporter == null;

    /// <summary>The cell beside on the grid, walls or not.</summary>
    public Slot? this[Side side] => FieldAssistant.main.GetNearSlot(x, y, side);

    /// <summary>The cell beside, unless a wall stands between.</summary>
    public Slot? GetNearSlot(Side side) => near[(int)side];

    public void SetNearSlot(Side side, Slot? slot) => near[(int)side] = slot;

    public bool GetWall(Side side) => (int)side < walls.Length && walls[(int)side];

    /// <summary>Links the neighbours, when all cells exist. Walls come later.</summary>
    public void Initialize()
    {
        if (initialized) return;
        initialized = true;
        foreach (var side in Utils.allSides) near[(int)side] = this[side];
        Array.Clear(walls);
        ShowBack();
    }

    public void ReInitialize()
    {
        initialized = false;
        Initialize();
    }

    /// <summary>Cuts the links that lead through the wall, in both directions; two walls in a corner also cut the diagonal.</summary>
    public void SetWall(Side side)
    {
        if (side is Side.Top or Side.Bottom or Side.Right or Side.Left) walls[(int)side] = true;
        foreach (var straight in Utils.straightSides)
            if (walls[(int)straight])
                Cut(straight);
        foreach (var slanted in Utils.slantedSides)
            if (walls[(int)Utils.SideHorizontal(slanted)] && walls[(int)Utils.SideVertical(slanted)])
                Cut(slanted);
        OnGravityChanged();
    }

    public Chip? GetChip() => slotForChip.OrNull()?.GetChip();

    /// <summary>Puts a chip into the cell, or none.</summary>
    public void SetChip(Chip? chip)
    {
        if (slotForChip == null)
        {
            Log.Error($"I cant have a chip!!! P.S. My name is {Name}", this);
            return;
        }

        slotForChip.SetChip(chip);
    }

    /// <summary>Puts a chip in the place of the one here. That one vanishes, unless its own end has begun.</summary>
    public void Replace(Chip chip)
    {
        if (GetChip() is { destroing: false } old) old.HideChip();
        SetChip(chip);
    }

    /// <summary>
    /// Until the hold is given back, at the latest with its owner, no other chip comes in, and the one here doesn't fall, isn't
    /// swapped and isn't replaced. It can still be hit.
    /// </summary>
    public Hold Reserve(Component owner)
    {
        var hold = reservations.Take(owner);
        OnGravityChanged();
        return hold;
    }

    /// <summary>Something is going to hit what lies here. For an <see cref="Explosions.Aim"/> only.</summary>
    internal Hold KeepStill(Component owner) => aims.Take(owner);

    /// <summary>The chip is locked against falling.</summary>
    public bool GetChipGravity() => GetChip() is { } chip && chip.LockGravity;

    public Shell? GetShell() => GetChip() is { } chip ? Present(chip.shell) : null;

    public ColoredItem? GetColoredItem() => GetChip() as ColoredItem;

    public Grass? GetGrass() => Present(_grass);

    public void SetGrass(Grass? grass) => _grass = grass;

    public TreasureMap? GetTreasureMap() => Present(_treasureMap);

    public void SetTreasureMap(TreasureMap? map) => _treasureMap = map;

    public Water? GetWater() => Present(_water);

    public void SetWater(Water? water) => _water = water;

    public Collector? GetCollector() => Present(_collector);

    public void SetCollector(Collector? collector) => _collector = collector;

    public Transporter? GetTransporter() => Present(_transporter);

    public void SetTransporter(Transporter? transporter) => _transporter = transporter;

    public Block? GetBlock() => Present(_block);

    public void SetBlock(Block? block)
    {
        _block = block;
        OnGravityChanged();
    }

    public Obstacle? GetObstacle() => Present(_obstacle);

    public void SetObstacle(Obstacle? obstacle)
    {
        _obstacle = obstacle;
        OnGravityChanged();
    }

    public void RemoveObstacle()
    {
        if (_obstacle == null) return;
        _obstacle.RemoveObstacle();
        SetObstacle(null);
    }

    public Lock? GetLock() => Present(_lock);

    public void SetLock(Lock? chipLock)
    {
        _lock = chipLock;
        OnGravityChanged();
    }

    public Portal? GetPortal() => Present(_portal);

    public void SetPortal(Portal? portal)
    {
        _portal = portal;
        OnGravityChanged();
    }

    /// <summary>Layers that lie over, around and under the chip.</summary>
    public int GetBlocksOnSlot()
    {
        var layers = GetBlocksExceptGrassOnSlot();
        if (_grass != null) layers += _grass.level;
        if (GetChip() is { } chip && chip.GetAbility<IceChestnutAbility>() != null) layers++;
        return layers;
    }

    public int GetBlocksExceptGrassOnSlot()
    {
        var layers = 0;
        if (GetShell() is { } shell) layers += shell.power;
        if (_lock != null) layers += _lock.power;
        if (_block != null) layers += _block.level;
        if (GetChip() is { } chip && chip.GetAbility<HoneyAbility>() != null) layers++;
        return layers;
    }

    public override AbilityRoot GetRoot() => throw new NotSupportedException("A cell has no root.");

    public override void SetRoot(AbilityRoot? root) => throw new NotSupportedException("A cell has no root.");

    public override int GetLayer() => Constants.DEFAULT_RENDER_LAYER_ORDER;

    public override void SetLayer(int layer) => throw new NotSupportedException("A cell has no drawing order of its own.");

    /// <summary>Its chip, or one that was waiting to get here, may move now.</summary>
    internal void WakeGravity()
    {
        slotGravity.OrNull()?.Wake();
        slotGenerator.OrNull()?.Wake();
    }

    internal override void OnGravityChanged()
    {
        var board = FieldAssistant.main;
        board.WakeAround(x, y);
        // What lies under a portal waits for what may come out of it.
        if (_portal != null && _portal.Connected != null) board.WakeAround(_portal.Connected.slot.x, _portal.Connected.slot.y);
    }

    protected override void OnCreate()
    {
        slotForChip = Host.Get<SlotForChip>();
        slotGravity = Host.Get<SlotGravity>();
        slotGenerator = Host.Get<SlotGenerator>();
        _sr = Host.Get<SpriteView>();
        reservations.Freed = aims.Freed = OnGravityChanged;
    }

    protected override void OnDestroy() => FieldAssistant.main.allSlots.Remove(this);

    /// <summary>What was destroyed counts as none, also for ?. and patterns.</summary>
    static T? Present<T>(T? x) where T : EngineObject => x == null ? null : x;

    void Change(ref bool flag, bool value)
    {
        if (flag == value) return;
        flag = value;
        OnGravityChanged();
    }

    void Cut(Side side)
    {
        if (near[(int)side] is { } other) other.near[(int)Utils.MirrorSide(side)] = null;
        near[(int)side] = null;
    }

    void ShowBack()
    {
        if (_sr == null) return;
        if (simpleBack)
        {
            _sr.Sprite = x % 2 == y % 2 ? typeAsprite : typeBsprite;
            return;
        }

        var missing = (leftSlot is null ? 1 : 0) + (topSlot is null ? 2 : 0) + (rightSlot is null ? 4 : 0) +
            (bottomSlot is null ? 8 : 0);
        var position = Array.IndexOf(Utils.SimpleSideMask, missing);
        if (position >= 0 && position < sprites.Length) _sr.Sprite = sprites[position];
    }
}
