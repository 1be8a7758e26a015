namespace Brisvale.Engine;

/// <summary>Turns what the mouse did in a frame into events of the objects under it.</summary>
sealed class PointerDispatch(UiSystem ui)
{
    const float DragAfter = 10;

    // PERF: finding what lies under the pointer is the dearest thing in a quiet frame. While it rests, things seldom move under it.
    const int FramesBetweenLooks = 6;

    readonly PointerEvent e = new();
    readonly List<Graphic> under = [];
    SceneObject? hovered;
    SceneObject? pressed;
    SceneObject? clickable;
    SceneObject? dragged;
    SceneObject? dragTaker;
    Vector2 last;
    bool held;

    public void Run(InputFrame input)
    {
        var rests = input.Position == last && !held && !input.Down && input.Wheel == 0;
        if (rests && (Clock.Frame % FramesBetweenLooks != 0 || !App.Current.Watched)) return;
        e.Position = input.Position;
        var hit = Hit(input.Position);
        Hover(hit);
        // A release and the next press may lie between two frames, and so may a whole click.
        if (held && input.Down) Release(hit);
        if (input.Down) Press(hit);
        if (held) Move();
        if (held && !input.Held) Release(hit);
        if (input.Wheel != 0) Turn(hit, input.Wheel);
        last = input.Position;
    }

    SceneObject? Hit(Vector2 point)
    {
        under.Clear();
        ui.HitsAt(point, under, first: true);
        if (under.Count > 0) return Answering(under[0].Host);
        return ui.AreaAt(point)?.Host;
    }

    /// <summary>The object itself, or what lies around the groups above it that are off.</summary>
    static SceneObject? Answering(SceneObject hit)
    {
        SceneObject? answering = hit;
        for (var t = hit.Transform; t is not null; t = t.Parent)
            if (t is UiRect { group: { Interactable: false } })
                answering = t.Parent?.host;
        return answering;
    }

    void Hover(SceneObject? hit)
    {
        var now = PointerCalls.Taker(hit, PointerCall.Enter | PointerCall.Exit);
        if (now == hovered) return;
        var before = hovered;
        hovered = now;
        PointerCalls.Send(before, PointerCall.Exit, e);
        PointerCalls.Send(now, PointerCall.Enter, e);
    }

    void Press(SceneObject? hit)
    {
        held = true;
        e.PressedAt = last = e.Position;
        (e.Delta, e.Dragging) = (Vector2.Zero, false);
        clickable = PointerCalls.Taker(hit, PointerCall.Click);
        pressed = PointerCalls.Taker(hit, PointerCall.Down) ?? clickable;
        dragTaker = PointerCalls.Taker(hit, PointerCall.BeginDrag | PointerCall.Drag);
        dragged = null;
        // Not on an empty place of a window: it may just have opened under the second half of a double click.
        if ((pressed is not null || hit is null) && ui.Writer is { } writer && writer.Host != pressed) writer.Selected = false;
        PointerCalls.Send(pressed, PointerCall.Down, e);
    }

    void Move()
    {
        e.Delta = e.Position - last;
        if (!e.Dragging && Vector2.Distance(e.Position, e.PressedAt) > DragAfter) BeginDrag();
        if (dragged != null && e.Delta != Vector2.Zero) PointerCalls.Send(dragged, PointerCall.Drag, e);
    }

    void BeginDrag()
    {
        e.Dragging = true;
        dragged = dragTaker;
        if (dragged == null) return;
        if (dragged != pressed)
        {
            PointerCalls.Send(pressed, PointerCall.Up, e);
            pressed = clickable = null;
        }

        PointerCalls.Send(dragged, PointerCall.BeginDrag, e);
    }

    void Release(SceneObject? hit)
    {
        held = false;
        PointerCalls.Send(pressed, PointerCall.Up, e);
        if (clickable != null && clickable == PointerCalls.Taker(hit, PointerCall.Click)) PointerCalls.Send(clickable, PointerCall.Click, e);
        PointerCalls.Send(dragged, PointerCall.EndDrag, e);
        pressed = clickable = dragged = dragTaker = null;
        e.Dragging = false;
    }

    void Turn(SceneObject? hit, float wheel)
    {
        e.Wheel = wheel;
        PointerCalls.Send(PointerCalls.Taker(hit, PointerCall.Wheel), PointerCall.Wheel, e);
    }
}
