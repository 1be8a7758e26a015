namespace Brisvale.Game;

/// <summary>A few words at a part of a window: above it or, where there is no room, below. They go by themselves, or with the next press.</summary>
public sealed class PassingNote : Behaviour
{
    const float Seconds = 4;
    const float Margin = 12;

    // Set by the template.
    public Label label;

    UiRect subject;

    public string Text => label.Text;

    /// <param name="subject">What it is about. It follows that, and goes with it.</param>
    /// <param name="text">Short: it stays in one line.</param>
    public static PassingNote Show(Component subject, string text)
    {
        var window = subject.Host.FindUp<UIBaseWindow>()!;
        // Two that lie side by side would cover each other.
        if (window.Host.Find<PassingNote>() is { } last) Destroy(last.Host);
        var note = Templates.Make(nameof(PassingNote), window.Transform).Get<PassingNote>()!;
        note.subject = (UiRect)subject.Transform;
        note.label.Text = text;
        Layout.Now((UiRect)note.Transform);
        note.Follow();
        Destroy(note.Host, Seconds);
        return note;
    }

    protected override void OnLateTick()
    {
        if (subject == null || !subject.Host.ActiveInScene || Pointer.Down) Destroy(Host);
        else Follow();
    }

    void Follow()
    {
        var own = (UiRect)Transform;
        var room = ((UiRect)own.Parent!).Rect;
        var (place, size) = (subject.AreaIn(own.Parent!), own.Rect.Size);
        var reach = size.X / 2 + Margin;
        var at = new Vector2(place.Center.X, place.YMax);
        // At the upper edge are rows of buttons: it points at this one with its end, and lies away from those beside it.
        if (at.Y + size.Y + Margin > room.YMax)
            at = new Vector2(at.X - Math.Sign(at.X - room.Center.X) * (size.X - place.Width) / 2, place.Y - size.Y);
        own.LocalPosition = new Vector3(Math.Clamp(at.X, room.X + reach, room.XMax - reach), at.Y, 0);
    }
}
