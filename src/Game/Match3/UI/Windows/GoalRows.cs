using Match3Engine;

namespace Brisvale.Game;

/// <summary>The goals of a level in a window, one copy of a template for each.</summary>
static class GoalRows
{
    public static UICollectTaskInfo Add(Transform container, UICollectTaskInfo template, int id)
    {
        var row = EngineObject.Clone(template, container);
        row.SetIcon(id);
        return row;
    }
}
