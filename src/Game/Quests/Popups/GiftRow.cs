using Gifts;

namespace Brisvale.Game;

/// <summary>Gifts side by side, with a sign between each two.</summary>
static class GiftRow
{
    /// <summary>What the row held before goes. Gives the gifts' views, none for a gift without one.</summary>
    public static List<UIBaseGift?> Fill(Transform row, SceneObject plus, List<GiftNode> gifts)
    {
        UtilityTools.ClearChild(row);
        var views = new List<UIBaseGift?>();
        foreach (var gift in gifts)
        {
            if (views.Count > 0) EngineObject.Clone(plus, row).SetActive(true);
            views.Add(UIBaseGift.Make(gift, row));
            LockedNote.AddTo(views[^1], onPaper: true);
        }

        return views;
    }
}
