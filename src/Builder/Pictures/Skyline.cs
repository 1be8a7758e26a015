namespace Brisvale.Builder;

/// <summary>Finds places for rectangles in a page: each goes where its upper edge stays highest up on what already lies there.</summary>
sealed class Skyline(int width, int height)
{
    // From left to right: where a step begins, and how far down the page is taken there.
    readonly List<(int X, int Y)> steps = [(0, 0)];

    /// <summary>How many rows of the page are in use.</summary>
    public int Used { get; private set; }

    public (int X, int Y)? Place(int w, int h)
    {
        int best = -1, bestY = int.MaxValue;
        for (var i = 0; i < steps.Count && steps[i].X + w <= width; i++)
        {
            var y = Top(i, w);
            if (y + h <= height && y < bestY) (best, bestY) = (i, y);
        }
        if (best < 0) return null;

        var x = steps[best].X;
        Cover(best, w, bestY + h);
        Used = Math.Max(Used, bestY + h);
        return (x, bestY);
    }

    int Top(int first, int w)
    {
        int end = steps[first].X + w, y = 0;
        for (var i = first; i < steps.Count && steps[i].X < end; i++) y = Math.Max(y, steps[i].Y);
        return y;
    }

    void Cover(int first, int w, int newY)
    {
        int x = steps[first].X, end = x + w, last = first;
        while (last + 1 < steps.Count && steps[last + 1].X < end) last++;
        var restY = steps[last].Y;
        var rest = end < (last + 1 < steps.Count ? steps[last + 1].X : width);

        steps.RemoveRange(first, last - first + 1);
        steps.Insert(first, (x, newY));
        if (rest) steps.Insert(first + 1, (end, restY));
    }
}
