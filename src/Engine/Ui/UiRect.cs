namespace Brisvale.Engine;

/// <summary>
/// The place of an interface object: a rectangle held by anchors in the rectangle of its parent. Anchors are shares of the
/// parent's size; lengths are canvas units.
/// </summary>
public class UiRect : Transform
{
    // What draws and lays out this rectangle, set by the components themselves.
    internal Graphic? graphic;
    internal RectMask? mask;
    internal UiGroup? group;
    internal Canvas? canvas;
    internal LayoutGroup? layout;
    internal LayoutItem? item;

    [Authored] Vector2 anchorMin = new(0.5f);
    [Authored] Vector2 anchorMax = new(0.5f);
    [Authored] Vector2 pivot = new(0.5f);
    [Authored] Vector2 anchoredPosition;

    // What the rectangle is larger than the room between its anchors.
    [Authored] Vector2 extra = new(100);
    [Authored] float depth;

    Rect rect;
    bool resized = true;

    /// <summary>An interface object; its rectangle has 100 x 100 units in the middle of the parent.</summary>
    public static UiRect Make(string name, Transform? parent = null)
    {
        var rect = new UiRect();
        Life.Begin(SceneObject.Asleep(name, rect, parent));
        return rect;
    }

    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Set(ref anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Set(ref anchorMax, value);
    }

    /// <summary>The point that turns and sizes leave in place, as a share of the rectangle.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => Set(ref pivot, value);
    }

    /// <summary>Of the pivot, measured from the anchor point.</summary>
    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set
        {
            if (anchoredPosition == value) return;
            anchoredPosition = value;
            MarkMoved();
        }
    }

    public Vector2 Size
    {
        get => Rect.Size;
        set => Set(ref extra, value - ParentRect.Size * (anchorMax - anchorMin));
    }

    /// <summary>The lower left corner, measured from its anchor. It stays when the parent changes size.</summary>
    public Vector2 LowerLeft
    {
        get => anchoredPosition - extra * pivot;
        set => SetCorners(value, UpperRight);
    }

    /// <summary>The upper right corner, measured from its anchor.</summary>
    public Vector2 UpperRight
    {
        get => anchoredPosition + extra * (Vector2.One - pivot);
        set => SetCorners(LowerLeft, value);
    }

    /// <summary>Measured from the pivot.</summary>
    public Rect Rect
    {
        get
        {
            if (!resized) return rect;
            var size = ParentRect.Size * (anchorMax - anchorMin) + extra;
            rect = new Rect(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
            resized = false;
            return rect;
        }
    }

    /// <summary>The middle of the rectangle in the world.</summary>
    public Vector3 Center => ToWorld(new Vector3(Rect.Center, 0));

    public override Vector3 LocalPosition
    {
        get => new(AnchorPoint + anchoredPosition, depth);
        set
        {
            if (LocalPosition == value) return;
            anchoredPosition = value.AsVector2() - AnchorPoint;
            depth = value.Z;
            MarkMoved();
        }
    }

    /// <summary>The corners in the world: bottom left, top left, top right, bottom right.</summary>
    public void Corners(Span<Vector3> four)
    {
        var r = Rect;
        four[0] = ToWorld(new Vector3(r.Min, 0));
        four[1] = ToWorld(new Vector3(r.X, r.YMax, 0));
        four[2] = ToWorld(new Vector3(r.Max, 0));
        four[3] = ToWorld(new Vector3(r.XMax, r.Y, 0));
    }

    /// <summary>What it covers, in the coordinates of another one.</summary>
    public Rect AreaIn(Transform other)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        Corners(corners);
        Vector2 a = other.ToLocal(corners[0]).AsVector2(), b = other.ToLocal(corners[2]).AsVector2();
        return Rect.Between(Vector2.Min(a, b), Vector2.Max(a, b));
    }

    /// <summary>A point of the screen in its own coordinates, measured from the pivot.</summary>
    public Vector2 PointAt(Vector2 screen) =>
        host.FindUp<Canvas>() is { } canvas ? ToLocal(canvas.ToWorld(screen)).AsVector2() : screen;

    /// <summary>Moves it into its parent, with so much room to the edges.</summary>
    public void KeepInParent(float margin)
    {
        var (area, room) = (Rect.MovedBy(LocalPosition.AsVector2()), ParentRect);
        AnchoredPosition += Vector2.Min(Vector2.Max(Vector2.Zero, room.Min + new Vector2(margin) - area.Min), room.Max - new Vector2(margin) - area.Max);
    }

    /// <summary>Exchanges x and y of everything that places it.</summary>
    public void FlipAxes()
    {
        anchorMin = Flipped(anchorMin);
        anchorMax = Flipped(anchorMax);
        pivot = Flipped(pivot);
        anchoredPosition = Flipped(anchoredPosition);
        extra = Flipped(extra);
        MarkResized();
    }

    /// <summary>
    /// Places it as templates write it; what is none stays as it is. A side between two different anchors follows
    /// <paramref name="margins"/>, any other one <paramref name="pos"/> and <paramref name="size"/>.
    /// </summary>
    /// <param name="at">One of nine points ("top-left" … "center" … "bottom-right"), for anchors and pivot, or "fill".</param>
    /// <param name="pos">The anchored position.</param>
    /// <param name="size">Width and height.</param>
    /// <param name="margins">Left, bottom, right, top.</param>
    /// <param name="anchors">Smallest x and y, largest x and y.</param>
    /// <param name="pivot">A share of the rectangle.</param>
    public void Place(string? at, Vector2? pos = null, Vector2? size = null, Vector4? margins = null, Vector4? anchors = null, Vector2? pivot = null)
    {
        if (at == "fill") Anchor(Vector2.Zero, Vector2.One, new Vector2(0.5f));
        else if (at is not null && Points.TryGetValue(at, out var point)) Anchor(point, point, point);
        else if (at is not null) throw new FormatException($"\"{at}\" is no point of a rectangle");

        if (anchors is { } a) Anchor(new Vector2(a.X, a.Y), new Vector2(a.Z, a.W), this.pivot);
        if (pivot is { } p) Anchor(anchorMin, anchorMax, p);
        if (margins is { } m)
        {
            if (anchorMin == anchorMax) throw new FormatException("margins need anchors that differ, set before them");
            if (IsBetween(0)) PlaceBetween(0, m.X, -m.Z);
            if (IsBetween(1)) PlaceBetween(1, m.Y, -m.W);
        }

        for (var axis = 0; axis < 2; axis++)
        {
            if (IsBetween(axis)) continue;
            if (pos is { } x) anchoredPosition[axis] = x[axis];
            if (size is { } s) extra[axis] = s[axis];
        }

        MarkResized();
    }

    internal override bool SetAuthored(string name, string value)
    {
        switch (name)
        {
            case "at": Place(value); return true;
            case "pos": Place(null, pos: Values.Read<Vector2>(value)); return true;
            case "size": Place(null, size: Values.Read<Vector2>(value)); return true;
            case "margins": Place(null, margins: Values.Read<Vector4>(value)); return true;
            case "anchors": Place(null, anchors: Values.Read<Vector4>(value)); return true;
            case "pivot": Place(null, pivot: Values.Read<Vector2>(value)); return true;
            default: return base.SetAuthored(name, value);
        }
    }

    static readonly Dictionary<string, Vector2> Points = new()
    {
        ["top-left"] = new(0, 1),
        ["top"] = new(0.5f, 1),
        ["top-right"] = new(1, 1),
        ["left"] = new(0, 0.5f),
        ["center"] = new(0.5f, 0.5f),
        ["right"] = new(1, 0.5f),
        ["bottom-left"] = new(0, 0),
        ["bottom"] = new(0.5f, 0),
        ["bottom-right"] = new(1, 0),
    };

    Rect ParentRect => Parent is UiRect parent ? parent.Rect : default;

    Vector2 AnchorPoint
    {
        get
        {
            if (Parent is not UiRect parent) return Vector2.Zero;
            var r = parent.Rect;
            return r.Min + r.Size * (anchorMin + (anchorMax - anchorMin) * pivot);
        }
    }

    /// <summary>From 0 at the lower left to 1 at the upper right corner, of a point in its own coordinates.</summary>
    internal bool Covers(Vector3 world, out Vector2 local)
    {
        local = ToLocal(world).AsVector2();
        return Rect.Contains(local);
    }

    internal override void OnTreeChanged()
    {
        MarkResized();
        MarkLayout();
    }

    internal override void OnSwitched() => MarkLayout();

    /// <summary>Its own layout and the one that places it have to run again.</summary>
    internal void MarkLayout()
    {
        if (layout is not null) layout.MarkChanged();
        if (Parent is UiRect { layout: { } outer }) outer.MarkChanged();
    }

    void MarkResized()
    {
        MarkMoved();
        if (resized) return;
        resized = true;
        if (graphic is not null) graphic.MarkChanged();
        MarkLayout();
        foreach (var child in children)
            if (child is UiRect rect && rect.anchorMin != rect.anchorMax)
                rect.MarkResized();
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        MarkResized();
    }

    void SetCorners(Vector2 lowerLeft, Vector2 upperRight)
    {
        anchoredPosition = lowerLeft + (upperRight - lowerLeft) * pivot;
        extra = upperRight - lowerLeft;
        MarkResized();
    }

    bool IsBetween(int axis) => anchorMin[axis] != anchorMax[axis];

    /// <summary>Sides that were held by margins keep them; those that newly are have none.</summary>
    void Anchor(Vector2 min, Vector2 max, Vector2 newPivot)
    {
        Vector2 low = LowerLeft, high = UpperRight;
        for (var axis = 0; axis < 2; axis++)
        {
            var was = IsBetween(axis);
            (anchorMin[axis], anchorMax[axis], pivot[axis]) = (min[axis], max[axis], newPivot[axis]);
            if (IsBetween(axis)) PlaceBetween(axis, was ? low[axis] : 0, was ? high[axis] : 0);
        }
    }

    void PlaceBetween(int axis, float low, float high)
    {
        extra[axis] = high - low;
        anchoredPosition[axis] = low + extra[axis] * pivot[axis];
    }

    static Vector2 Flipped(Vector2 v) => new(v.Y, v.X);
}
