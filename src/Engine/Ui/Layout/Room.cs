namespace Brisvale.Engine;

/// <summary>How much room something needs along one axis.</summary>
readonly record struct Room(float Min, float Preferred, float Flexible)
{
    /// <summary>Of a laid-out object: its own wishes first, then its layout's, then its picture's or text's, then its size.</summary>
    public static Room Of(UiRect rect, int axis)
    {
        float min = -1, preferred = -1, flexible = -1;
        if (rect.item is { } item) (min, preferred, flexible) = (item.Min[axis], item.Preferred[axis], item.Flexible[axis]);
        if (rect.layout is { } layout)
        {
            var inner = layout.Need(axis);
            if (min < 0) min = inner.Min;
            if (preferred < 0) preferred = inner.Preferred;
            if (flexible < 0) flexible = inner.Flexible;
        }

        if (preferred < 0 && rect.graphic is { } graphic) preferred = graphic.NaturalSize[axis];
        if (preferred < 0 && flexible <= 0)
        {
            preferred = rect.Rect.Size[axis];
            if (min < 0) min = preferred;
        }

        min = MathF.Max(0, min);
        return new Room(min, MathF.Max(min, preferred), MathF.Max(0, flexible));
    }
}
