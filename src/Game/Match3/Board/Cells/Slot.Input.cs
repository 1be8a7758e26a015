/*
 * Passes pointer input on a cell to a visitor, as a call that names the thing touched. Press,
 * release and move go straight to the inherited handlers, while click and swap first check what
 * covers the chip. When no covering layer takes them, the inherited OnClick and OnSwap are called,
 * and the DoClick and DoSwap overrides here pick the chip or the bare cell.
 */
using Core.InputModule.Handlers;

namespace Match3Engine;

public sealed partial class Slot
{
    public void OnPointerDown(IHandlerVisitor visitor) => OnPressDown(visitor);

    public void OnPointerUp(IHandlerVisitor visitor) => OnPressUp(visitor);

    public void OnPointerMove(IHandlerVisitor visitor, Vector3 position) => OnMove(visitor, position);

    public void OnPointerClick(IHandlerVisitor visitor)
    {
        if (GetShell() is { } shell) visitor.OnClick(shell);
        if (_lock != null) visitor.OnClick(_lock);
        else if (_block != null) ClickBlock(visitor, _block);
        else if (_water != null) visitor.OnClick(_water);
        else OnClick(visitor);
    }

    public void OnPointerSwap(IHandlerVisitor visitor, Side swapSide)
    {
        // The first match wins: with both a lock and a block here, only the lock gets the swap.
        if (GetShell() is { } shell) visitor.OnSwap(shell, swapSide);
        else if (_lock != null) visitor.OnSwap(_lock, swapSide);
        else if (_block != null) SwapBlock(visitor, _block, swapSide);
        else OnSwap(visitor, swapSide);
    }

    protected override bool DoClick(IHandlerVisitor visitor)
    {
        // GetChip gives null for a cell without a holder too, so such a cell reports itself.
        if (GetChip() is { } chip) chip.OnClick(visitor);
        else visitor.OnClick(this);
        return true;
    }

    protected override bool DoSwap(IHandlerVisitor visitor, Side swapSide)
    {
        if (GetChip() is { } chip) chip.OnSwap(visitor, swapSide);
        else visitor.OnSwap(this, swapSide);
        return true;
    }

    static void ClickBlock(IHandlerVisitor visitor, Block block)
    {
        // The compiler picks the visitor's overload by static type, so each case must narrow the
        // block first; a kind without a case arrives as a plain Block.
        switch (block)
        {
            case Stone stone: visitor.OnClick(stone); break;
            case ColorBottle bottle: visitor.OnClick(bottle); break;
            case Flowerbed flowerbed: visitor.OnClick(flowerbed); break;
            case Lawnmower lawnmower: visitor.OnClick(lawnmower); break;
            case Nugget nugget: visitor.OnClick(nugget); break;
            default: visitor.OnClick(block); break;
        }
    }

    static void SwapBlock(IHandlerVisitor visitor, Block block, Side swapSide)
    {
        switch (block)
        {
            case Stone stone: visitor.OnSwap(stone, swapSide); break;
            case ColorBottle bottle: visitor.OnSwap(bottle, swapSide); break;
            case Flowerbed flowerbed: visitor.OnSwap(flowerbed, swapSide); break;
            case Lawnmower lawnmower: visitor.OnSwap(lawnmower, swapSide); break;
            case Nugget nugget: visitor.OnSwap(nugget, swapSide); break;
            case MultiBlock multiBlock: visitor.OnSwap(multiBlock, swapSide); break;
            default: visitor.OnSwap(block, swapSide); break;
        }
    }
}
