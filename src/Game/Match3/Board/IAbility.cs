using Core.InputModule.Handlers;

namespace Match3Engine;

/// <summary>
/// What cells and chips have in common with the abilities stacked on them.
/// An event operation answers true when the event goes no further.
/// </summary>
public interface IAbility
{
    int X { get; }

    int Y { get; }

    bool LockSwap { get; set; }

    bool LockDestroy { get; set; }

    bool LockGravity { get; set; }

    bool LockMatch { get; set; }

    bool LockReplace { get; set; }

    /// <summary>A match of this object doesn't reach its neighbours.</summary>
    bool LockMatchNear { get; set; }

    bool OnMatch();

    bool OnExplode();

    /// <param name="nearId">The id of the chip matched beside this object.</param>
    bool OnMatchNear(int nearId);

    bool OnPressDown(IHandlerVisitor visitor);

    bool OnPressUp(IHandlerVisitor visitor);

    bool OnClick(IHandlerVisitor visitor);

    bool OnSwap(IHandlerVisitor visitor, Side swapSide);

    bool OnMove(IHandlerVisitor visitor, Vector3 position);

    /// <summary>It became the top of its stack.</summary>
    void OnFocused();

    void OnUnfocused();

    AbilityRoot? GetRoot();

    void SetRoot(AbilityRoot? root);

    /// <summary>The drawing order of its pictures.</summary>
    int GetLayer();

    void SetLayer(int layer);
}
