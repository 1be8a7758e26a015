namespace Match3Engine.FUE;

/// <summary>The cells of a step: x from the left, y from the bottom, both from 0.</summary>
public sealed class FUESlotStepData : FUEWithAdditionalItemsStepData
{
    /// <summary>What is dragged, tapped or struck.</summary>
    public Vector2 centerSlot;

    /// <summary>Where it is dragged to.</summary>
    public Vector2 nearSlot;

    /// <summary>Only these answer to the player.</summary>
    public List<Vector2> availSlots = [];

    /// <summary>These lie in the hole too: the rest of the match, and what it is made for.</summary>
    public List<Vector2> shownSlots = [];

    /// <summary>The smallest block of cells that has them all and the baskets below them, counted from the centre cell.</summary>
    public Rect Block()
    {
        Vector2 min = centerSlot, max = centerSlot;
        foreach (var cell in (Vector2[])[.. availSlots, .. shownSlots])
        {
            var hasBasket = SceneSlot.At(cell).Slot is { } slot && slot.GetCollector() is not null;
            (min, max) = (Vector2.Min(min, hasBasket ? cell - Vector2.UnitY : cell), Vector2.Max(max, cell));
        }

        return new Rect(min.X - centerSlot.X, min.Y - centerSlot.Y, max.X - min.X + 1, max.Y - min.Y + 1);
    }
}
