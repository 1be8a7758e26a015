/*
 * Collects marked layouts and runs each tree they belong to from its outermost layout. Add fills
 * one list while Run works through the other, so a layout marked during a round waits for the next
 * one, and what is left after the last round stays queued for the next Run. Within a tree, widths
 * are finished before heights are asked for, because a height may depend on the width given.
 */
namespace Brisvale.Engine;

/// <summary>The layouts that have to run again, each time from the outermost one that they lie in.</summary>
sealed class LayoutQueue
{
    // A layout may change another one's rectangle; two that never agree must not hold up the frame.
    const int MostRounds = 8;

    List<LayoutGroup> marked = [];
    List<LayoutGroup> running = [];
    readonly List<LayoutGroup> roots = [];

    public void Add(LayoutGroup group) => marked.Add(group);

    public void Run()
    {
        for (var round = 0; round < MostRounds && marked.Count > 0; round++)
        {
            (marked, running) = (running, marked);
            roots.Clear();
            foreach (var group in running)
            {
                // Unmarked before any root runs, so a change made by another tree can queue it
                // again.
                group.Unmark();
                if (!group.gone && group.enabledNow && !group.IsDoomed && Outermost(group) is var root && !roots.Contains(root)) roots.Add(root);
            }

            foreach (var root in roots) Run(root);

            running.Clear();
        }
    }

    public static void Run(LayoutGroup root)
    {
        Hold(root, true);
        try
        {
            Ask(root, 0);
            root.Fit(0);
            Apply(root, 0);
            Ask(root, 1);
            root.Fit(1);
            Apply(root, 1);
        }
        catch (Exception e)
        {
            Log.Exception(e, root);
        }

        // Reached after an exception too, since that is caught above; a layout left held would
        // ignore later changes.
        Hold(root, false);
    }

    /// <summary>
    /// Climbs only through direct parents: a rectangle without a layout in between ends it, and the
    /// layouts on either side run as separate trees.
    /// </summary>
    static LayoutGroup Outermost(LayoutGroup group)
    {
        while (group.Transform.Parent is UiRect { layout: { } outer }) group = outer;
        return group;
    }

    static void Hold(LayoutGroup group, bool on)
    {
        group.Running = on;
        foreach (var child in group.Transform.children)
            if (child is UiRect { layout: { } inner })
                Hold(inner, on);
    }

    static void Ask(LayoutGroup group, int axis)
    {
        foreach (var child in group.Transform.children)
            if (child is UiRect { layout: { } inner })
                Ask(inner, axis);
        if (axis == 0) group.InputWidth();
        else group.InputHeight();
    }

    /// <summary>
    /// The parent goes first, as an inner layout divides the size it has just been given.
    /// </summary>
    static void Apply(LayoutGroup group, int axis)
    {
        if (axis == 0) group.ApplyWidth();
        else group.ApplyHeight();
        foreach (var child in group.Transform.children)
            if (child is UiRect { layout: { } inner })
                Apply(inner, axis);
    }
}
