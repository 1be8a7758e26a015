namespace Brisvale.Engine;

/// <summary>
/// The root of interface objects. With a camera it fills that camera's picture, so that its objects lie among the board's;
/// without one it is drawn over everything, in a space of its own. Below another canvas it only changes the sorting.
/// </summary>
public sealed class Canvas : View
{
    /// <summary>World units from the lower to the upper edge where no camera tells.</summary>
    const float OwnHeight = 10;

    [Authored] Camera? camera;
    Canvas? outer;
    Fitting fitted;

    /// <summary>Size in canvas units that the interface is made for.</summary>
    public Vector2 Design { get; set; } = new(1920, 1080);

    /// <summary>Which side keeps the designed length when the screen has another shape: 0 the width, 1 the height.</summary>
    public float Match { get; set; }

    /// <summary>Canvas units that stay between the lower and the upper edge, however wide the screen is.</summary>
    public float LeastHeight { get; set; }

    public Camera? Camera
    {
        get => outer == null ? camera == null ? null : camera : outer.Camera;
        set
        {
            camera = value;
            if (enabledNow) Fit();
        }
    }

    /// <summary>Pixels of a canvas unit.</summary>
    public float ScaleFactor { get; private set; } = 1;

    internal override bool IsOverAll => Camera is null;

    internal override Rect Area => Transform is UiRect rect ? rect.Rect : default;

    public Vector2 ToScreen(Vector3 world)
    {
        if (Camera is { } seer) return seer.ToScreen(world).AsVector2();
        var screen = App.Current.Platform.Graphics.Screen;
        return world.AsVector2() * (screen.Y / OwnHeight) + screen / 2;
    }

    public Vector3 ToWorld(Vector2 screen)
    {
        if (Camera is { } seer) return seer.ToWorld(new Vector3(screen, -seer.Transform.Position.Z));
        var size = App.Current.Platform.Graphics.Screen;
        return new Vector3((screen - size / 2) * (OwnHeight / size.Y), 0);
    }

    /// <summary>Gives the root the size and place of its picture; does nothing while these stay.</summary>
    internal void Fit()
    {
        if (outer != null || Transform is not UiRect root) return;
        var seer = Camera;
        var pixels = seer?.Pixels ?? App.Current.Platform.Graphics.Screen;
        var height = seer is null ? OwnHeight : 2 * seer.Size;
        var middle = seer is null ? Vector2.Zero : seer.Transform.Position.AsVector2();
        // PERF: it is asked in every frame.
        var now = new Fitting(pixels, Design, Match, height, middle);
        if (now == fitted && root.Position.AsVector2() == middle) return;
        fitted = now;

        var ratio = pixels / Design;
        ScaleFactor = MathF.Pow(2, Num.Lerp(MathF.Log2(ratio.X), MathF.Log2(ratio.Y), Match));
        if (LeastHeight > 0) ScaleFactor = MathF.Min(ScaleFactor, pixels.Y / LeastHeight);
        root.Size = pixels / ScaleFactor;
        root.LocalScale = new Vector3(height / root.Size.Y);
        root.Position = new Vector3(middle, root.Position.Z);
    }

    internal override bool IsSeenBy(Camera camera) => ReferenceEquals(camera, Camera);

    internal override void Paint(Painter painter)
    {
        if (Transform is not UiRect root || !root.host.inScene) return;
        var alpha = 1f;
        var cuts = 0;
        for (var t = root.Parent; outer != null && t is not null; t = t.Parent)
        {
            if (t is not UiRect above) continue;
            if (above.group is { } group) alpha *= group.Alpha;
            if (above.mask is not { } mask) continue;
            painter.PushCut(mask.Area);
            cuts++;
        }

        Paint(painter, root, alpha, null);
        while (cuts-- > 0) painter.PopCut();
    }

    /// <summary>Graphics under a point of the screen, topmost first.</summary>
    internal void HitsAt(Vector2 screen, List<Graphic> into, bool first)
    {
        if (Transform is not UiRect root || IsDoomed) return;
        var point = ToWorld(screen);
        for (var t = root.Parent; t is not null; t = t.Parent)
        {
            if (t is not UiRect above) continue;
            if (above.group is { LetsThrough: true }) return;
            if (above.mask is not null && !above.Covers(point, out _)) return;
        }

        HitsAt(root, point, into, first);
    }

    /// <summary>Positive when this one is drawn over the other.</summary>
    internal int CompareHeight(Canvas other)
    {
        Camera? a = Camera, b = other.Camera;
        if (!ReferenceEquals(a, b))
        {
            if (a is null) return 1;
            if (b is null) return -1;
            if (a.Order != b.Order) return a.Order.CompareTo(b.Order);
            return a.order.CompareTo(b.order);
        }

        return Rank != other.Rank ? Rank.CompareTo(other.Rank) : order.CompareTo(other.order);
    }

    internal override void OnSwitched(bool on)
    {
        if (Transform is not UiRect rect)
        {
            if (on) Log.Error($"{Name}: a canvas needs an interface object", this);
            return;
        }

        rect.canvas = on ? this : null;
        if (!on)
        {
            App.Current.Ui.Remove(this);
            return;
        }

        outer = rect.Parent is { } parent ? parent.host.FindUp<Canvas>() : null;
        App.Current.Ui.Add(this);
        fitted = default;
        Fit();
    }

    void Paint(Painter painter, Transform t, float alpha, Rect? cut)
    {
        if (!t.host.activeSelf || t.host.doomed) return;
        if (t.view is { } view && camera is null) view.Paint(painter);
        if (t is UiRect rect)
        {
            if (rect.canvas is { } other && !ReferenceEquals(other, this)) return;
            if (rect.group is { } group) alpha *= group.Alpha;
            if (alpha <= 0) return;
            if (rect.graphic is { } graphic && (cut is not { } seen || IsNear(rect, seen))) graphic.Paint(painter, alpha);
            if (rect.mask is { } mask)
            {
                painter.PushCut(mask.Area);
                foreach (var child in t.children) Paint(painter, child, alpha, mask.Area);
                painter.PopCut();
                return;
            }
        }

        foreach (var child in t.children) Paint(painter, child, alpha, cut);
    }

    /// <summary>Whether it may show inside the cut; a long list has most of its rows outside.</summary>
    static bool IsNear(UiRect rect, Rect cut)
    {
        ref readonly var world = ref rect.World;
        var size = rect.Rect.Size;
        // A turned rectangle and the shadow around it stay inside this circle.
        var reach = (size.Length() + 100) * MathF.Max(MathF.Abs(world.M11) + MathF.Abs(world.M12), MathF.Abs(world.M21) + MathF.Abs(world.M22));
        return world.M41 + reach > cut.X && world.M41 - reach < cut.XMax && world.M42 + reach > cut.Y && world.M42 - reach < cut.YMax;
    }

    void HitsAt(Transform t, Vector3 point, List<Graphic> into, bool first)
    {
        if (!t.host.activeSelf || t.host.doomed) return;
        var rect = t as UiRect;
        if (rect is not null)
        {
            if (rect.canvas is { } other && !ReferenceEquals(other, this)) return;
            if (rect.group is { LetsThrough: true }) return;
        }

        if (rect?.mask is null || rect.Covers(point, out _))
        {
            for (var i = t.children.Count - 1; i >= 0; i--)
            {
                HitsAt(t.children[i], point, into, first);
                if (first && into.Count > 0) return;
            }
        }

        if (rect?.graphic is { TakesPointer: true } graphic && rect.Covers(point, out var local) && graphic.Accepts(local)) into.Add(graphic);
    }

    /// <summary>All that the root's size and place follow from.</summary>
    readonly record struct Fitting(Vector2 Pixels, Vector2 Design, float Match, float Height, Vector2 Middle);
}
