namespace Brisvale.Game;

/// <summary>
/// Of the thousands of pictures that never move, it keeps only those switched on that are in view or close to it. The others
/// cost nothing in a frame. All rectangles are those of <see cref="TownSpace.ToPicture"/>.
/// </summary>
sealed class NearViews
{
    /// <summary>World units that the view may move before they are chosen again.</summary>
    const float Margin = 1;

    readonly List<(View View, Rect Extent)> all = [];
    Rect? chosenFor;

    public void Add(View view, Rect extent)
    {
        view.Enabled = false;
        all.Add((view, extent));
        chosenFor = null;
    }

    /// <summary>Those right below that object stay on from now on, so that they can move or go.</summary>
    public void Release(Transform parent)
    {
        foreach (var (view, _) in all)
            if (view.Transform.Parent == parent)
                view.Enabled = true;
        all.RemoveAll(x => x.View.Transform.Parent == parent);
    }

    public void Look(Rect seen)
    {
        if (chosenFor is { } old && Vector2.Distance(old.Min, seen.Min) < Margin && Vector2.Distance(old.Max, seen.Max) < Margin) return;
        chosenFor = seen;
        var near = Rect.Between(seen.Min - new Vector2(Margin), seen.Max + new Vector2(Margin));
        foreach (var (view, extent) in all) view.Enabled = extent.Meets(near);
    }
}
