namespace Brisvale.Game;

/// <summary>Digits for the mouse, below the field that they are for. A click beside it closes it.</summary>
public sealed class NumberPad : TallowSingleton<NumberPad>
{
    /// <summary>World units between field and pad.</summary>
    const float Gap = 0.25f;

    // Set by the template.
    public UiRect panel;

    readonly List<Graphic> hits = [];
    TextField target = null!;

    /// <summary>The first digit takes the place of the old number.</summary>
    bool replaces;

    long openedInFrame;

    public void Open(NumberField field)
    {
        (target, replaces, openedInFrame) = (field.input, true, Clock.Frame);
        var place = ((UiRect)field.Transform).Center;
        // Away from the nearer edge of the picture.
        panel.Pivot = new Vector2(0.2f, place.Y > 0 ? 1 : 0);
        panel.Position = place + Vector3.UnitY * (place.Y > 0 ? -Gap : Gap);
        panel.Host.SetActive(true);
    }

    public void Close() => panel.Host.SetActive(false);

    public void Type(int digit)
    {
        target.Text = $"{(replaces ? "" : target.Text)}{digit}";
        replaces = false;
    }

    public void Erase() => target.Text = "";

    protected override void OnTick()
    {
        // A quick click begins and ends in one frame.
        if (!Pointer.Down || !panel.Host.Active || Clock.Frame == openedInFrame) return;
        hits.Clear();
        Ui.HitsAt(Pointer.Position, hits);
        if (!hits.Exists(x => x.Transform == panel)) Close();
    }
}
