/*
 * Keeps the enabled views and cameras and paints them in order. Draw serves the cameras with a
 * target of their own first, then those on the screen, then the canvases over all. Each pass sets
 * the painter's projection, collects its views with Take, and lets PaintTaken rank, sort and paint
 * them. The passes share the arrays items and places, so one has to end before the next collects.
 * A view's listed is its index in the list of all views, and whatever moves a view there has to
 * keep it right.
 */
namespace Brisvale.Engine;

/// <summary>All enabled views and cameras; draws the frame.</summary>
sealed class Views(App app) : Module
{
    struct Item
    {
        public long Rank, Age;
        public float Distance;
        public View View;

        public readonly bool IsBefore(in Item other)
        {
            if (Rank != other.Rank) return Rank < other.Rank;
            // The farther one goes first, so that nearer ones are painted over it.
            if (Distance != other.Distance) return Distance > other.Distance;
            return Age < other.Age;
        }
    }

    readonly Painter painter = new(app.Platform.Graphics);
    public readonly List<HitArea> HitAreas = [];
    public Touches Touches => touches ??= new Touches(HitAreas);

    Touches? touches;

    /// <summary>
    /// Add keeps them sorted from the lowest to the topmost.
    /// </summary>
    readonly List<Camera> cameras = [];
    // Nearly in drawing order, since each frame leaves its own order behind.
    readonly List<View> all = [];
    readonly List<Canvas> canvases = [];
    Item[] items = new Item[256];
    // Where in the list each item was found, from the first to the last.
    int[] places = new int[256];

    public Painter Painter => painter;

    public Camera? MainCamera
    {
        get
        {
            Scene newest = app.SceneList.Newest;
            // Only the age counts here: the lowest order field wins, whatever the camera's Order
            // property says.
            Camera? first = null;
            foreach (Camera camera in cameras)
                if (ReferenceEquals(camera.host.Scene, newest) && !camera.IsDoomed && (first is null || camera.order < first.order))
                    first = camera;
            return first;
        }
    }

    /// <summary>The nearest area under the pointer, of the topmost camera that takes it and finds one.</summary>
    public HitArea? AreaAt(Vector2 screen)
    {
        // From the top down; a camera that finds nothing lets the next one below try.
        for (var i = cameras.Count - 1; i >= 0; i--)
            if (cameras[i].TakesPointer && !cameras[i].IsDoomed && Hits.Along(cameras[i], screen) is { } area)
                return area;
        return null;
    }

    public void Add(View view)
    {
        view.listed = all.Count;
        all.Add(view);
        if (view is Canvas canvas) canvases.Add(canvas);
    }

    public void Remove(View view)
    {
        // The last view fills the gap, so nothing else has to shift. That disturbs the drawing
        // order a little, which the next Sort mends.
        var last = all.Count - 1;
        Put(all[last], view.listed);
        all.RemoveAt(last);
        // Has to follow Put, which sets it once more when the view is itself the last.
        view.listed = -1;
        if (view is Canvas canvas) canvases.Remove(canvas);
    }

    void Put(View view, int place)
    {
        all[place] = view;
        view.listed = place;
    }

    public void Add(Camera camera)
    {
        // Sinks only below cameras that belong above it, so among full equals the newcomer ends on
        // top.
        var place = cameras.Count;
        while (place > 0 && IsBelow(camera, cameras[place - 1])) place--;
        cameras.Insert(place, camera);
    }

    public void Remove(Camera camera) => cameras.Remove(camera);

    static bool IsBelow(Camera a, Camera b) => a.Order != b.Order ? a.Order < b.Order : a.order < b.order;

    public override Phase[] Phases => [Phase.Draw];

    public override void Run(Phase phase)
    {
        if (!app.Platform.IsQuiet) Draw();
    }

    public void Draw()
    {
        if (app.Ui.Backdrops is [var seen, ..]) seen.Take();
        // Before the screen, so that views showing these targets there get this frame's picture.
        // Reading Id creates the target if it has no memory yet.
        foreach (Camera camera in cameras)
            if (camera.Target is { } target && !camera.IsDoomed)
                DrawAlone(camera, target.Id);

        // The lowest camera on the screen decides; black remains only when there is none. The
        // backgrounds of higher cameras go unused, since they paint over the same picture.
        Rgba? background = Rgba.Black;
        foreach (Camera camera in cameras)
        {
            if (camera.Target is not null || camera.IsDoomed) continue;
            background = camera.Background;
            break;
        }

        // One Begin and End around all screen cameras, so that each paints on top of what the
        // lower ones left.
        painter.Begin(0, app.Platform.Graphics.Screen, background);
        foreach (Camera camera in cameras)
            if (camera.Target is null && !camera.IsDoomed)
                Paint(camera);
        PaintOverAll();
        painter.End();
    }

    /// <summary>What the cameras show on the screen, without the interface over it.</summary>
    public void DrawScenes(RenderTarget to)
    {
        painter.Begin(to.Id, new Vector2(to.Width, to.Height), Rgba.Black);
        foreach (Camera camera in cameras)
            if (camera.Target is null && !camera.IsDoomed)
                Paint(camera);
        painter.End();
    }

    void DrawAlone(Camera camera, int target)
    {
        painter.Begin(target, camera.Pixels, camera.Background);
        Paint(camera);
        painter.End();
    }

    public Texture Shoot(Camera camera)
    {
        IGraphics graphics = app.Platform.Graphics;
        Vector2 size = camera.Pixels;
        var target = graphics.AddTarget((int)size.X, (int)size.Y);
        DrawAlone(camera, target);
        // The pixels have to be read before the target is freed. The new texture keeps them until
        // its first upload.
        var pixels = graphics.Read(target);
        graphics.Free(target);
        return new Texture((int)size.X, (int)size.Y, pixels);
    }

    public bool IsInPicture(View view)
    {
        Box box = view.Bounds;
        foreach (Camera camera in cameras)
        {
            if (camera.IsDoomed || !view.IsSeenBy(camera)) continue;
            Matrix4x4 way = camera.Projection;
            Vector3 a = Vector3.Transform(box.Min, way), b = Vector3.Transform(box.Max, way);
            // With the two above, these are the four corners of a flat box.
            Vector3 c = Vector3.Transform(new Vector3(box.Min.X, box.Max.Y, box.Min.Z), way);
            Vector3 d = Vector3.Transform(new Vector3(box.Max.X, box.Min.Y, box.Max.Z), way);
            if (!Painter.IsOutside(a.AsVector2(), b.AsVector2(), c.AsVector2(), d.AsVector2())) return true;
        }
        return false;
    }

    void Paint(Camera camera)
    {
        // Has to come before PaintTaken, because Rank measures distances with the painter's
        // projection.
        painter.Look(camera.Projection);
        var count = 0;
        for (var i = 0; i < all.Count; i++)
            if (!all[i].IsDoomed && all[i].IsSeenBy(camera))
                Take(all[i], count++);
        PaintTaken(count);
    }

    void PaintOverAll()
    {
        Vector2 screen = app.Platform.Graphics.Screen;
        // The screen is ten units high, −5 to 5 becoming −1 to 1, and as wide as its shape allows:
        // 1920 x 1080 gives a factor of 0.1125 across, so about 8.9 units to each side.
        painter.Look(Matrix4x4.CreateScale(screen.Y / screen.X / 5, 1 / 5f, 1));
        var count = 0;
        foreach (Canvas canvas in canvases)
            if (canvas.IsOverAll && !canvas.IsDoomed)
                Take(canvas, count++);
        PaintTaken(count);
    }

    void Take(View view, int count)
    {
        // Both arrays grow together, from 256 to 512 and so on, and keep their size for later
        // passes.
        if (count == items.Length)
        {
            Array.Resize(ref items, count * 2);
            Array.Resize(ref places, count * 2);
        }
        places[count] = view.listed;
        // The other fields still hold values of an earlier pass until Rank fills them.
        items[count].View = view;
    }

    void PaintTaken(int count)
    {
        Rank(count);
        Sort(count);
        for (var i = 0; i < count; i++) items[i].View.Paint(painter);
    }

    // PERF: a short loop of its own. What a frame reads has left the processor's cache since the last one, and it fetches
    // several objects at a time only while little is done with each.
    void Rank(int count)
    {
        ref readonly Matrix4x4 way = ref painter.Projection;
        foreach (ref Item item in items.AsSpan(0, count))
        {
            ref readonly Matrix4x4 world = ref item.View.Transform.World;
            // The depth alone of the object's position after the projection, without working out
            // the rest of the product.
            item.Distance = world.M41 * way.M13 + world.M42 * way.M23 + world.M43 * way.M33 + way.M43;
            item.Rank = item.View.Rank;
            item.Age = item.View.order;
        }
    }

    // PERF: the list comes nearly sorted, so this looks at each item once or twice. Only a new scene makes it work.
    void Sort(int count)
    {
        var changed = false;
        for (var i = 1; i < count; i++)
        {
            // Everything before i is sorted already, so an item not before its neighbour can stay.
            if (!items[i].IsBefore(items[i - 1])) continue;
            changed = true;
            // Taken out first, since the loop moves larger items up over its place.
            Item item = items[i];
            var to = i;
            for (; to > 0 && item.IsBefore(items[to - 1]); to--) items[to] = items[to - 1];
            items[to] = item;
        }
        if (changed) Remember(count);
    }

    /// <summary>Leaves the sorted views in the places where they were found.</summary>
    void Remember(int count)
    {
        // The same views only trade the places they held, so views outside this pass stay put.
        // Found at 2, 5 and 7 as A, B, C and sorted to C, A, B, they end as C at 2, A at 5 and B
        // at 7.
        for (var i = 0; i < count; i++) Put(items[i].View, places[i]);
    }
}
