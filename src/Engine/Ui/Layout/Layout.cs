namespace Brisvale.Engine;

public static class Layout
{
    /// <summary>Runs the layouts of this rectangle and all below it at once, in place of later in the frame.</summary>
    public static void Now(UiRect rect)
    {
        if (rect.layout is { } own) LayoutQueue.Run(own);
        foreach (var child in rect.children)
            if (child is UiRect inner)
                Now(inner);
    }
}
