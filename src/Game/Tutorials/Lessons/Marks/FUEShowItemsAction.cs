/*
 * Looks up board positions through its data, shows the text and marks each position with a pointer
 * until a click. PlayAction must fill the positions first: ShowAdditionalItems adds one pointer
 * for each entry, and PlaceItem later reads the entry by index. Derived types supply the search
 * through GetActionData.
 */
using Brisvale.Game;

namespace Match3Engine.FUE;

/// <summary>Marks everything of one kind on the board, and says what it is.</summary>
public abstract class FUEShowItemsAction : FUEAction
{
    public FUEWaitUntilClickCondition condition = new();

    List<Vector2> positions = [];

    FUESearchStepData Search => (FUESearchStepData)GetActionData()!;

    public override FUECondition GetActionFinishCondition() => condition;

    public override Steps PlayAction()
    {
        positions = Search.GetPositions();
        var sum = Vector2.Zero;
        foreach (var position in positions) sum += position;
        // The text gets the mean place: (1, 1) and (3, 5) give (2, 3). With nothing found, the
        // divisor 1 avoids a division by zero.
        ShowPopup(0, LevelWindows.FromBoard(new Vector3(sum / Math.Max(1, positions.Count), 0)));
        ShowAdditionalItems();
        yield break;
    }

    protected override void ShowAdditionalItems()
    {
        // Only the first template is used; without one, the text stands alone.
        if (Search.additionalItems is not [var template, ..]) return;
        for (var i = 0; i < positions.Count; i++) AddItem(template).rectTransform.Pivot = Search.arrowPivot;
    }

    /// <summary>
    /// The index must lie within positions, so that list may not shrink while pointers stand.
    /// </summary>
    protected override void PlaceItem(AdditionalItem item, int index, float scale) =>
        item.Place(LevelWindows.FromBoard(new Vector3(positions[index], 0)), Search.arrowRotation.Z, scale);
}

/// <summary>The kinds differ only in what they look for.</summary>
public abstract class FUEShowItemsAction<TData> : FUEShowItemsAction where TData : FUESearchStepData, new()
{
    public TData data = new();

    /// <summary>
    /// The constraint on TData is what makes the cast in Search succeed.
    /// </summary>
    public override FUEBaseStepData GetActionData() => data;
}

public sealed class FUEShowItemsBerriesBushesAction : FUEShowItemsAction<FUESearchBushesStepData>;

public sealed class FUEShowItemsChipsAction : FUEShowItemsAction<FUESearchByChipStepData>;

public sealed class FUEShowItemsImmovableAction : FUEShowItemsAction<FUESearchItemsImmovableStepData>;

public sealed class FUEShowItemsLawnmoversAction : FUEShowItemsAction<FUESearchLawnmoverStepData>;

public sealed class FUEShowItemsPortalsAction : FUEShowItemsAction<FUESearchPortalsStepData>;

public sealed class FUEShowItemsShellAction : FUEShowItemsAction<FUESearchShellStepData>;

public sealed class FUEShowItemsStoneAction : FUEShowItemsAction<FUESearchStonesStepData>;

public sealed class FUEShowItemsWallsAction : FUEShowItemsAction<FUESearchWallsStepData>;
