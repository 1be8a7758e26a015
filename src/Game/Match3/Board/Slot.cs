/*
 * Holds a cell's place on the board, its flags for falling and swapping, and references to what is
 * attached to it. Pointer calls arrive through IInputHandler and go on to methods inherited from
 * AbilityRoot, while the Do overrides supply the cell's own answers. The setters just store a
 * reference, so whoever attaches an object must also change the flags that go with it.
 */
using Core.InputModule;
using Core.InputModule.Handlers;

namespace Match3Engine;

/// <summary>One cell of the board, with what lies on it.</summary>
public sealed partial class Slot : AbilityRoot, IInputHandler
{
    // Set by the template.

    /// <summary>Falling chips pass through without stopping here.</summary>
    public bool passable;

    /// <summary>Gravity doesn't move its chip, and nothing here is swapped or replaced.</summary>
    public bool locked;

    /// <summary>Chips may fall or slide in.</summary>
    public bool gravity = true;

    /// <summary>Reserved for a chip on its way.</summary>
    public bool waitChip;

    // What happens in play.

    internal int x;
    /// <summary>
    /// Grows upward; Block draws by 51 - y, so row 0 gets 51 and row 7 gets 44.
    /// </summary>
    internal int y;
    internal SlotForChip? slotForChip;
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

    /// <summary>
    /// Null has two meanings: the cell has no place for a chip, or the place is empty.
    /// </summary>
    public Chip? GetChip() => slotForChip == null ? null : slotForChip.chip;

    public Grass? GetGrass() => _grass;

    public void SetGrass(Grass? grass) => _grass = grass;

    public TreasureMap? GetTreasureMap() => _treasureMap;

    public void SetTreasureMap(TreasureMap? map) => _treasureMap = map;

    public Block? GetBlock() => _block;

    /// <summary>
    /// Doesn't close the cell to falling chips: Block.Attach turns gravity off, and Free restores
    /// the earlier value.
    /// </summary>
    public void SetBlock(Block? block) => _block = block;

    public Water? GetWater() => _water;

    public void SetWater(Water? water) => _water = water;

    public Obstacle? GetObstacle() => _obstacle;

    public void SetObstacle(Obstacle? obstacle) => _obstacle = obstacle;

    public Collector? GetCollector() => _collector;

    public void SetCollector(Collector? collector) => _collector = collector;

    public Lock? GetLock() => _lock;

    /// <summary>
    /// Leaves the locked flag as it was; the two are separate.
    /// </summary>
    public void SetLock(Lock? chipLock) => _lock = chipLock;

    public Portal? GetPortal() => _portal;

    public void SetPortal(Portal? portal) => _portal = portal;

    public Transporter? GetTransporter() => _transporter;

    public void SetTransporter(Transporter? transporter) => _transporter = transporter;

    /// <summary>
    /// Throws instead of returning the cell itself, so code that climbs from ability to root must
    /// stop here.
    /// </summary>
    public override AbilityRoot GetRoot() => throw new NotSupportedException("A cell has no root.");

    public override void SetRoot(AbilityRoot? root) => throw new NotSupportedException("A cell has no root.");

    public override int GetLayer() => Constants.DEFAULT_RENDER_LAYER_ORDER;

    public override void SetLayer(int layer) => throw new NotSupportedException("A cell has no drawing order of its own.");

    public void OnPointerDown(IHandlerVisitor visitor) => OnPressDown(visitor);

    public void OnPointerUp(IHandlerVisitor visitor) => OnPressUp(visitor);

    /// <summary>
    /// Goes through the inherited OnClick rather than straight to the visitor, so the base class
    /// has its say in what the mode is told.
    /// </summary>
    public void OnPointerClick(IHandlerVisitor visitor) => OnClick(visitor);

    public void OnPointerSwap(IHandlerVisitor visitor, Side swapSide) => OnSwap(visitor, swapSide);

    public void OnPointerMove(IHandlerVisitor visitor, Vector3 position) => OnMove(visitor, position);

    protected override bool DoMatch() => true;

    protected override bool DoExplode() => false;

    protected override bool DoMatchNear(int nearId) => true;

    protected override bool DoClick(IHandlerVisitor visitor) => true;

    protected override bool DoSwap(IHandlerVisitor visitor, Side swapSide) => true;
}
