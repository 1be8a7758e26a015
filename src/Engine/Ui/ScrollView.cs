namespace Brisvale.Engine;

/// <summary>Moves a content that is larger than the window around it, by dragging and with the wheel.</summary>
public class ScrollView : Behaviour
{
    const float WheelStep = 120;

    /// <summary>How much of its speed the content keeps in a second after it was let go.</summary>
    const float Glide = 0.135f;

    const float SlowestGlide = 20;
    const float ReturnTime = 0.1f;

    /// <summary>Units that nobody misses at the end of a list.</summary>
    const float Slack = 1;

    /// <summary>Told after every move: <see cref="Horizontal"/> and <see cref="Vertical"/>.</summary>
    public readonly Signal<Vector2> onChange = new();

    // They show only while there is more than fits.
    public ScrollBar? horizontalBar;
    public ScrollBar? verticalBar;

    /// <summary>Its parent is the window through which it is seen.</summary>
    [Authored] UiRect content;

    Vector2 speed;
    Vector2 grabbed;
    bool dragged;

    /// <summary>Sizes of the content and of its window when the bars were last set.</summary>
    (Vector2, Vector2) known;

    public bool MovesHorizontally { get; set; }

    public bool MovesVertically { get; set; } = true;

    /// <summary>Lets the content be pulled beyond its ends, from where it comes back.</summary>
    public bool Elastic { get; set; } = true;

    public UiRect Content
    {
        get => content;
        set
        {
            content = value;
            Stop();
        }
    }

    /// <summary>0 shows the left end, 1 the right one.</summary>
    public float Horizontal
    {
        get => Place(0);
        set => Show(0, value);
    }

    /// <summary>1 shows the top, 0 the bottom.</summary>
    public float Vertical
    {
        get => Place(1);
        set => Show(1, value);
    }

    /// <summary>Ends a glide.</summary>
    public void Stop()
    {
        speed = Vector2.Zero;
        Rest(true);
    }

    protected internal override void OnPointerDown(PointerEvent e) => Stop();

    protected internal override void OnBeginDrag(PointerEvent e)
    {
        if (content == null) return;
        dragged = true;
        speed = Vector2.Zero;
        grabbed = content.AnchoredPosition - Window.PointAt(e.PressedAt);
        Rest(false);
    }

    protected internal override void OnDrag(PointerEvent e)
    {
        if (!dragged || content == null) return;
        var before = content.AnchoredPosition;
        var to = Window.PointAt(e.Position) + grabbed;
        if (!MovesHorizontally) to.X = before.X;
        if (!MovesVertically) to.Y = before.Y;
        var over = Beyond(to - before);
        to += over;
        if (Elastic) to -= Stretched(over);
        Move(to);
        if (Clock.RealDelta > 0) speed = Vector2.Lerp(speed, (to - before) / Clock.RealDelta, 0.5f);
    }

    protected internal override void OnEndDrag(PointerEvent e) => dragged = false;

    protected internal override void OnWheel(PointerEvent e)
    {
        if (content == null) return;
        Stop();
        // Towards the player it goes on: down, or to the right.
        var step = MovesVertically ? new Vector2(0, -e.Wheel * WheelStep) : new Vector2(e.Wheel * WheelStep, 0);
        Move(content.AnchoredPosition + step + Beyond(step));
    }

    internal override void OnSwitched(bool on)
    {
        dragged = false;
        Stop();
        var views = App.Current.Ui.ScrollViews;
        if (!on) views.Remove(this);
        if (!on) return;
        views.Add(this);
        known = default;
        if (verticalBar != null) verticalBar.onChange.Add(OnVerticalBar, this);
        if (horizontalBar != null) horizontalBar.onChange.Add(OnHorizontalBar, this);
    }

    /// <summary>After the layouts: rows may have come or gone.</summary>
    internal void Follow()
    {
        if (content == null) return;
        var now = (content.Rect.Size, Window.Rect.Size);
        if (now == known) return;
        known = now;
        ShowBars();
        if (!dragged && Beyond(Vector2.Zero) != Vector2.Zero) Rest(false);
    }

    /// <summary>Glides on after a drag, and comes back from beyond the ends.</summary>
    internal override void OnAdvance()
    {
        if (dragged) return;
        if (content == null)
        {
            Rest(true);
            return;
        }

        var dt = Clock.RealDelta;
        var over = Beyond(Vector2.Zero);
        var to = content.AnchoredPosition;
        for (var axis = 0; axis < 2; axis++)
        {
            if (over[axis] != 0 && Elastic)
            {
                var v = speed[axis];
                to[axis] = Num.Damp(to[axis], to[axis] + over[axis], ref v, ReturnTime, dt);
                speed[axis] = v;
                if (MathF.Abs(over[axis]) < 0.5f) (to[axis], speed[axis]) = (content.AnchoredPosition[axis] + over[axis], 0);
            }
            else
            {
                speed[axis] *= MathF.Pow(Glide, dt);
                if (MathF.Abs(speed[axis]) < SlowestGlide) speed[axis] = 0;
                to[axis] += speed[axis] * dt;
            }
        }

        if (!Elastic) to += Beyond(to - content.AnchoredPosition);
        Move(to);
        if (speed == Vector2.Zero && Beyond(Vector2.Zero) == Vector2.Zero) Rest(true);
    }

    UiRect Window => (UiRect)content.Parent!;

    void OnVerticalBar(float value) => Vertical = value;

    void OnHorizontalBar(float value) => Horizontal = value;

    void Move(Vector2 to)
    {
        if (to == content.AnchoredPosition) return;
        content.AnchoredPosition = to;
        ShowBars();
        onChange.Raise(new Vector2(Place(0), Place(1)));
    }

    void ShowBars()
    {
        ShowBar(verticalBar, 1);
        ShowBar(horizontalBar, 0);
    }

    void ShowBar(ScrollBar? bar, int axis)
    {
        if (bar == null) return;
        float length = Inside.Size[axis], seen = Window.Rect.Size[axis];
        bar.Host.SetActive(length > seen + Slack);
        bar.Share = length > 0 ? seen / length : 1;
        bar.Value = Place(axis);
    }

    /// <summary>The content's rectangle as the window sees it.</summary>
    Rect Inside
    {
        get
        {
            var r = content.Rect;
            var scale = content.LocalScale.AsVector2();
            var min = content.LocalPosition.AsVector2() + r.Min * scale;
            return new Rect(min.X, min.Y, r.Width * scale.X, r.Height * scale.Y);
        }
    }

    float Place(int axis)
    {
        if (content == null) return axis;
        App.Current.Ui.Layouts.Run();
        Rect inside = Inside, window = Window.Rect;
        var hidden = inside.Size[axis] - window.Size[axis];
        return hidden > 0.01f ? Num.Clamp((window.Min[axis] - inside.Min[axis]) / hidden, 0, 1) : axis;
    }

    void Show(int axis, float value)
    {
        if (content == null) return;
        // A list that was filled just now has its length only after its layout.
        App.Current.Ui.Layouts.Run();
        Rect inside = Inside, window = Window.Rect;
        var hidden = inside.Size[axis] - window.Size[axis];
        if (hidden <= 0) value = axis;
        var to = content.AnchoredPosition;
        to[axis] += window.Min[axis] - value * hidden - inside.Min[axis];
        speed[axis] = 0;
        Move(to);
    }

    /// <summary>What brings the content back inside its ends, after it has moved by so much.</summary>
    Vector2 Beyond(Vector2 moved)
    {
        Rect inside = Inside, window = Window.Rect;
        var back = Vector2.Zero;
        for (var axis = 0; axis < 2; axis++)
        {
            if (!(axis == 0 ? MovesHorizontally : MovesVertically)) continue;
            float min = inside.Min[axis] + moved[axis], max = inside.Max[axis] + moved[axis];
            if (max - min <= window.Size[axis]) back[axis] = axis == 0 ? window.X - min : window.YMax - max;
            else if (min > window.Min[axis]) back[axis] = window.Min[axis] - min;
            else if (max < window.Max[axis]) back[axis] = window.Max[axis] - max;
        }

        return back;
    }

    /// <summary>Pulled further out, the content follows less and less.</summary>
    Vector2 Stretched(Vector2 over)
    {
        var size = Window.Rect.Size;
        for (var axis = 0; axis < 2; axis++)
            if (size[axis] > 0)
                over[axis] = MathF.CopySign((1 - 1 / (MathF.Abs(over[axis]) * 0.55f / size[axis] + 1)) * size[axis], over[axis]);
        return over;
    }
}
