using Match3Engine;
using Match3Level;

namespace Brisvale.Game;

/// <summary>Things that lie under the grass of several cells.</summary>
public sealed partial class CreatorSlot
{
    /// <summary>In the file, the shapes that can be drawn begin with this one.</summary>
    const int FirstShape = 2;

    public HiddenFragment? HiddenObject => board.fieldData.hiddenFragments.Find(hidden =>
        hidden.type > 0 && FieldAssistant.ShapeOf(hidden.type) is var shape &&
        x >= hidden.x && x < hidden.x + shape.Width && y >= hidden.y && y < hidden.y + shape.Height);

    /// <summary>This cell is its lower left one.</summary>
    /// <param name="type">0, 2 and 4 lie, from small to large; 1, 3 and 5 stand.</param>
    public void AddHiddenObject(int type)
    {
        if (type < 0) return;
        var (_, width, height) = FieldAssistant.ShapeOf(type + FirstShape);
        List<CreatorSlot?> covered = [];
        for (var i = 0; i < width * height; i++) covered.Add(board.GetSlot(x + i % width, y + i / width));

        if (covered.Exists(slot => slot is not { Data.exists: true })) Refuse("Can't place hiddenObject");
        else if (covered.Exists(slot => slot!.HiddenObject is not null)) Refuse("Has hidden object in slots");
        else board.fieldData.hiddenFragments.Add(new HiddenFragment { x = x, y = y, type = type + FirstShape, debrisID = Match3Engine.TreasureMap.MapGoal });
    }

    public void RemoveHiddenObject()
    {
        if (HiddenObject is { } hidden) board.fieldData.hiddenFragments.Remove(hidden);
    }
}
