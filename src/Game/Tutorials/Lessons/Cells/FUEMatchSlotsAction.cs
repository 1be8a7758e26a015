using Brisvale.Game;

namespace Match3Engine.FUE;

/// <summary>The player makes the swap that is shown, and no other move.</summary>
public class FUEMatchSlotsAction : FUEBaseSlotAction
{
    public FUEWaitUntilMoveCondition condition = new();

    /// <summary>The level gives no hints of its own meanwhile.</summary>
    public static bool showingMatch { get; private set; }

    public override TutorialInput? Expected => centerSlot.DragTo(nearSlot);

    public override FUECondition GetActionFinishCondition() => condition;

    public override void Release()
    {
        showingMatch = Bomb.LockDoubleTapForBomb = false;
        base.Release();
    }

    /// <summary>A shuffle or a blast may have spoilt the swap, and the player would be stuck on it.</summary>
    protected override bool Prepare()
    {
        showingMatch = Bomb.LockDoubleTapForBomb = true;
        AllowSwaps((a, b) => IsAvailable(a) && IsAvailable(b));
        return IsMove(data.centerSlot, data.nearSlot);
    }

    /// <summary>Whether swapping these two cells counts as a move, as the board lies now.</summary>
    public static bool IsMove(Vector2 from, Vector2 to)
    {
        if (Vector2.Distance(from, to) != 1 || SceneSlot.At(from).Slot is not { } a || SceneSlot.At(to).Slot is not { } b) return false;
        if (!SessionAssistant.CanMakeSwap(a.x, a.y, b.x, b.y)) return false;
        if (a.GetChip()!.powerup is Chip.PowerupType.Bomb or Chip.PowerupType.Rainbow) return true;
        return MakesLine(a, b) || MakesLine(b, a);
    }

    protected override void PlaceItem(AdditionalItem item, int index, float scale)
    {
        item.Place((centerSlot.WindowPosition + nearSlot.WindowPosition) / 2, centerSlot.AngleTo(nearSlot), scale);
        if (index < data.additionalItemsOffset.Count) item.rectTransform.AnchoredPosition += data.additionalItemsOffset[index];
    }

    /// <summary>By the kinds alone, so that it also answers for a board that was just built.</summary>
    static bool MakesLine(Slot from, Slot to)
    {
        bool IsAlike(Slot? slot) => slot != null && slot != from && slot.GetChip()?.id == from.GetChip()!.id;

        int Count(int dx, int dy)
        {
            var count = 0;
            while (IsAlike(FieldAssistant.main.GetSlot(to.x + dx * (count + 1), to.y + dy * (count + 1)))) count++;
            return count;
        }

        return Count(1, 0) + Count(-1, 0) >= 2 || Count(0, 1) + Count(0, -1) >= 2;
    }
}
