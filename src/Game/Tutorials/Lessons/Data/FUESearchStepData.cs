/*
 * Collects the places of like things on the board, so that a step can mark them all. Nearly all
 * subclasses only give a test for a cell, which Cells runs over the slots; immovable items are
 * instead searched for as objects. The board is read afresh at each call, so a list goes stale
 * once the board changes.
 */
namespace Match3Engine.FUE;

/// <summary>Finds everything of one kind on the board, to be marked.</summary>
public abstract class FUESearchStepData : FUEWithAdditionalItemsStepData
{
    // Of each mark.
    public Vector2 arrowPivot = new(0.5f);
    public Vector3 arrowRotation;

    /// <summary>On the board, as it lies now.</summary>
    public abstract List<Vector2> GetPositions();

    /// <summary>
    /// Gives world positions of the cells, not columns and rows as in FUESlotStepData.
    /// </summary>
    protected static List<Vector2> Cells(Predicate<Slot> fits) => FieldAssistant.main.allSlots.FindAll(fits).ConvertAll(x => x.Transform.Position.AsVector2());
}

public sealed class FUESearchBushesStepData : FUESearchStepData
{
    public override List<Vector2> GetPositions() => Cells(x => x.GetBlock() is Nugget);
}

public sealed class FUESearchLawnmoverStepData : FUESearchStepData
{
    public override List<Vector2> GetPositions() => Cells(x => x.GetBlock() is Lawnmower);
}

public sealed class FUESearchStonesStepData : FUESearchStepData
{
    public override List<Vector2> GetPositions() => Cells(x => x.GetBlock() is Stone);
}

public sealed class FUESearchPortalsStepData : FUESearchStepData
{
    public bool isInput;

    /// <summary>
    /// A cell without a portal gives null, which equals neither true nor false, so it is left out
    /// even when outputs are sought.
    /// </summary>
    public override List<Vector2> GetPositions() => Cells(x => x.GetPortal()?.isInput == isInput);
}

public sealed class FUESearchShellStepData : FUESearchStepData
{
    public int power;

    /// <summary>
    /// A cell without a shell gives null and doesn't match, even for a power of 0.
    /// </summary>
    public override List<Vector2> GetPositions() => Cells(x => x.GetShell()?.power == power);
}

/// <summary>Cells with exactly these walls.</summary>
public sealed class FUESearchWallsStepData : FUESearchStepData
{
    public bool rightWall;
    public bool leftWall;
    public bool topWall;
    public bool bottomWall;

    /// <summary>
    /// All four sides must agree, so a cell with an additional wall is left out, and with all four
    /// false the cells without walls are found.
    /// </summary>
    public override List<Vector2> GetPositions() => Cells(x =>
        x.GetWall(Side.Right) == rightWall && x.GetWall(Side.Left) == leftWall && x.GetWall(Side.Top) == topWall && x.GetWall(Side.Bottom) == bottomWall);
}

public sealed class FUESearchByChipStepData : FUESearchStepData
{
    public int idChip;

    public override List<Vector2> GetPositions() => Cells(x => x.GetChip()?.id == idChip);
}

public sealed class FUESearchItemsImmovableStepData : FUESearchStepData
{
    public int immovableId;

    /// <summary>
    /// Items at exactly the same position yield one entry, so that marks don't pile up on one spot.
    /// </summary>
    public override List<Vector2> GetPositions()
    {
        var (items, positions) = (new List<Immovable>(), new List<Vector2>());
        App.FindAll(items);
        foreach (var item in items)
            if (item.id == immovableId && item.Transform.Position.AsVector2() is var position && !positions.Contains(position))
                positions.Add(position);
        return positions;
    }
}
