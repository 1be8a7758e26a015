/*
 * Teaches the swap of a rainbow with a neighbour. PlayAction waits through AwaitChip until
 * centerSlot holds a rainbow, picks a partner with FindPartner, and then opens just those two
 * cells to the player. Without a partner the step is marked moot and shows nothing.
 */
using Brisvale.Game;

namespace Match3Engine.FUE;

/// <summary>Waits for the rainbow from the bottle, and has the player swap it with a fruit beside it.</summary>
public sealed class FUEUseEnergyAction : FUEPowerupAction
{
    static readonly Side[] Sides = [Side.Top, Side.Bottom, Side.Left, Side.Right];

    public FUESimpleWithAdditionalItemsStepData data = new();
    public FUEWaitUntilMoveCondition condition = new();

    public override TutorialInput? Expected => centerSlot.DragTo(nearSlot);

    public override FUECondition GetActionFinishCondition() => condition;

    public override FUEBaseStepData GetActionData() => data;

    public override Steps PlayAction()
    {
        yield return Lesson.Run(AwaitChip(GetRainbowPowerup));
        var center = centerSlot.Slot!;
        nearSlot = new SceneSlot(FindPartner(center));
        if (nearSlot.Slot is not { } near)
        {
            IsMoot = true;
            yield break;
        }

        int dx = near.x - center.x, dy = near.y - center.y;
        // Counted from the rainbow's cell: a partner to the left (dx -1, dy 0) gives a block at
        // -1, 0 that is 2 wide and 1 high. The copy is needed because HoleAround may hand out the
        // lesson's own mask, which setting mirrorY would otherwise change for good.
        var hole = data.HoleAround(new Rect(Math.Min(dx, 0), Math.Min(dy, 0), 1 + Math.Abs(dx), 1 + Math.Abs(dy))).Copy();
        // A hole of the lesson's own is drawn for a partner above.
        hole.mirrorY = data.maskProperties is not null && dy < 0;
        var middle = FieldAssistant.Height / 2f;
        // With 9 rows the middle is 4.5: rows 4 and 5 take text place 2, higher rows 1, lower rows
        // 0. With 8 rows no row is half a cell off, so place 2 is not used.
        Show(hole, () => centerSlot.WindowPosition, textPlace: MathF.Abs(center.y - middle) == 0.5f ? 2 : center.y >= middle ? 1 : 0);
        centerSlot.SetCollider(true);
        nearSlot.SetCollider(true);
        AllowSwaps((a, b) => centerSlot.Holds(a) && nearSlot.Holds(b) || centerSlot.Holds(b) && nearSlot.Holds(a));
    }

    protected override void PlaceItem(AdditionalItem item, int index, float scale) =>
        item.Place((centerSlot.WindowPosition + nearSlot.WindowPosition) / 2, centerSlot.AngleTo(nearSlot), scale);

    static Chip? GetRainbowPowerup() => Find<Rainbow>(static _ => true);

    /// <summary>Rather one that the level asks for.</summary>
    static Slot? FindPartner(Slot center)
    {
        Slot? partner = null;
        foreach (var side in Sides)
        {
            if (center[side] is not { } near || !SessionAssistant.CanMakeSwap(center.x, center.y, near.x, near.y) || !Rainbow.GoesOffWith(near.GetChip()!)) continue;
            // A partner that counts towards the goals wins at once; otherwise the first usable
            // side in the order of Sides is kept.
            if (SessionAssistant.logic!.CollectionItem(near.GetChip()!.id)) return near;
            if (partner == null) partner = near;
        }

        return partner;
    }
}
