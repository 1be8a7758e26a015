namespace Brisvale.Engine;

/// <summary>One line of text that the player writes. What is typed shows as it stands, never as tags.</summary>
public sealed class TextField : Behaviour
{
    const float RepeatAfter = 0.4f;
    const float RepeatEvery = 0.04f;
    const float MarkOpacity = 0.3f;
    const float DoubleClickSeconds = 0.4f;

    public readonly Signal<string> onChange = new();

    public Label label;

    /// <summary>Shown while the field is empty.</summary>
    public Label? placeholder;

    /// <summary>Stands where the next letter comes, or covers what is marked.</summary>
    public UiRect? caret;

    /// <summary>For a password: it shows dots, and can't be copied.</summary>
    public bool masked;

    /// <summary>The most characters that it takes; 0 is no limit.</summary>
    [Authored] int limit;

    [Authored] string text = "";
    Key repeated;
    double repeatAt;
    double blinkFrom;
    double pressedAt = double.NegativeInfinity;
    int place;
    float caretWidth;
    Motion? nudge;

    /// <summary>The next letter takes the place of the whole text.</summary>
    bool marked;

    /// <summary>The player has written it since the field came up.</summary>
    bool written;

    /// <summary>Asked for each character before it goes in: the text, its place and the character. '\0' drops it.</summary>
    public Func<string, int, char, char>? Filter { get; set; }

    public int Limit
    {
        get => limit;
        set => limit = value;
    }

    /// <summary>A new text from code is told like one from the player.</summary>
    public string Text
    {
        get => text;
        set
        {
            Change(limit > 0 && value.Length > limit ? value[..limit] : value, value.Length);
            written = false;
        }
    }

    /// <summary>Takes the letters typed. The first one replaces what stood there before the player wrote.</summary>
    public bool Selected
    {
        get => ReferenceEquals(App.Current.Input.Writer, this);
        set
        {
            if (Selected == value) return;
            if (value && App.Current.Input.Writer is { } other) other.Selected = false;
            App.Current.Input.Writer = value ? this : null;
            Rest(!value);
            (place, marked) = (text.Length, value && text.Length > 0 && !written);
            Show();
        }
    }

    /// <summary>The next letter replaces what stands there, also where the player is writing.</summary>
    public void Mark()
    {
        Selected = true;
        (place, marked) = (text.Length, text.Length > 0);
        Show();
    }

    protected internal override void OnPointerDown(PointerEvent e)
    {
        var isSecond = Clock.RealNow < pressedAt + DoubleClickSeconds;
        pressedAt = Clock.RealNow;
        if (!Selected || isSecond)
        {
            Mark();
            return;
        }

        marked = false;
        var x = label.UiRect.PointAt(e.Position).X;
        for (place = 0; place < text.Length && (label.PlaceOf(place) + label.PlaceOf(place + 1)) / 2 < x; place++) { }
        Show();
    }

    internal override void OnSwitched(bool on)
    {
        if (!on)
        {
            Selected = marked = written = false;
            return;
        }

        label.Rich = false;
        place = text.Length;
        Rest(!Selected);
        Show();
    }

    /// <summary>Writes what was typed in this frame.</summary>
    internal void Write(PlayerInput input)
    {
        foreach (var key in input.Now.Pressed) Press(key, input);
        Repeat(input);
        foreach (var letter in input.Typed) Insert(letter);
    }

    internal override void OnAdvance()
    {
        if (caret == null || !Selected || caret.Host.Get<Graphic>() is not { } line) return;
        var on = (Clock.RealNow - blinkFrom) % 1 < 0.6;
        line.Color = line.Color.WithAlpha(marked ? MarkOpacity : on ? 1 : 0);
    }

    void Press(Key key, PlayerInput input)
    {
        repeated = key;
        repeatAt = Clock.RealNow + RepeatAfter;
        if (input.IsHeld(Key.Control))
        {
            if (key == Key.V)
                foreach (var letter in Device.Clipboard)
                    Insert(letter);
            if (key == Key.C && !masked) Device.Clipboard = text;
            return;
        }

        Edit(key);
    }

    void Repeat(PlayerInput input)
    {
        if (!input.IsHeld(repeated) || Clock.RealNow < repeatAt) return;
        repeatAt = Clock.RealNow + RepeatEvery;
        Edit(repeated);
    }

    void Edit(Key key)
    {
        switch (key)
        {
            case Key.Backspace or Key.Delete when marked: Change("", 0); break;
            case Key.Backspace when place > 0: Change(text.Remove(place - 1, 1), place - 1); break;
            case Key.Delete when place < text.Length: Change(text.Remove(place, 1), place); break;
            case Key.Left: MoveTo(marked ? 0 : place - 1); break;
            case Key.Right: MoveTo(place + 1); break;
            case Key.Home: MoveTo(0); break;
            case Key.End: MoveTo(text.Length); break;
        }
    }

    void Insert(char letter)
    {
        if (char.IsControl(letter)) return;
        var (kept, at) = marked ? ("", 0) : (text, place);
        // A letter that no font has would show as a box.
        if (!masked && !label.HasLetter(letter) || limit > 0 && kept.Length >= limit) letter = '\0';
        else if (Filter != null) letter = Filter(kept, at, letter);
        if (letter != '\0') Change(kept.Insert(at, letter.ToString()), at + 1);
        else Refuse();
    }

    /// <summary>Tells by a jolt that the letter wasn't taken.</summary>
    void Refuse()
    {
        if (nudge is not { Playing: true }) nudge = Tween.Punch(label.Transform, new Vector3(0.06f), 0.3f, 6, 1);
    }

    void MoveTo(int to)
    {
        place = Math.Clamp(to, 0, text.Length);
        marked = false;
        Show();
    }

    void Change(string to, int placeAfter)
    {
        var changed = to != text;
        written = true;
        text = to;
        MoveTo(placeAfter);
        if (changed) onChange.Raise(to);
    }

    void Show()
    {
        label.Text = masked ? new string('•', text.Length) : text;
        if (placeholder != null) placeholder.Host.SetActive(text.Length == 0);
        if (caret == null) return;
        blinkFrom = Clock.RealNow;
        caret.Host.SetActive(Selected);
        if (!Selected) return;
        if (caretWidth == 0) caretWidth = caret.Size.X;
        var (from, to) = marked ? (label.PlaceOf(0), label.PlaceOf(text.Length)) : (label.PlaceOf(place), label.PlaceOf(place));
        caret.Size = caret.Size with { X = caretWidth + to - from };
        caret.LocalPosition = caret.LocalPosition with { X = (from + to) / 2 };
    }
}
