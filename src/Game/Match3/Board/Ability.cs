using Core.InputModule.Handlers;

namespace Match3Engine;

/// <summary>
/// Lies on top of a cell or chip for a while, adds locks and sees events before it; what it doesn't take goes on.
/// Its own locks come from the template and stay as they are.
/// </summary>
public abstract class Ability : Behaviour, IAbility
{
    [Authored] internal bool _lockSwap;
    [Authored] internal bool _lockDestroy;
    [Authored] internal bool _lockGravity;
    [Authored] internal bool _lockMatch;
    [Authored] internal bool _lockReplace;
    [Authored] internal bool _lockMatchNear;

    internal AbilityRoot? _root;
    int layer = Constants.DEFAULT_RENDER_LAYER_ORDER;

    /// <summary>It goes by itself, and no hit changes that.</summary>
    internal virtual bool IsGoing => false;

    public int X => _root!.X;

    public int Y => _root!.Y;

    public bool LockSwap { get => _lockSwap; set { } }

    public bool LockDestroy { get => _lockDestroy; set { } }

    public bool LockGravity { get => _lockGravity; set { } }

    public bool LockMatch { get => _lockMatch; set { } }

    public bool LockReplace { get => _lockReplace; set { } }

    public bool LockMatchNear { get => _lockMatchNear; set { } }

    public AbilityRoot? GetRoot() => _root;

    public void SetRoot(AbilityRoot? root) => _root = root;

    public virtual void OnFocused() { }

    public virtual void OnUnfocused() { }

    public virtual int GetLayer() => layer;

    public virtual void SetLayer(int layer) => this.layer = layer;

    public virtual bool OnMatch() => false;

    public virtual bool OnExplode() => false;

    public virtual bool OnMatchNear(int nearId) => false;

    public virtual bool OnPressDown(IHandlerVisitor visitor) => false;

    public virtual bool OnPressUp(IHandlerVisitor visitor) => false;

    public virtual bool OnClick(IHandlerVisitor visitor) => false;

    public virtual bool OnSwap(IHandlerVisitor visitor, Side swapSide) => false;

    public virtual bool OnMove(IHandlerVisitor visitor, Vector3 position) => false;
}
