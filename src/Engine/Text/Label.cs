namespace Brisvale.Engine;

/// <summary>
/// A text. Its font material gives outline and drop: "_OutlineWidth" (how far it reaches out, as a share of the text's size),
/// "_OutlineColor" and "_Drop" (how much lower the outline is drawn once more).
/// </summary>
public class Label : Graphic
{
    /// <summary>Sizes tried between the smallest and the largest one.</summary>
    const int Tries = 6;

    static readonly LetterReader Reader = new();

    readonly TextLayout layout = new();
    [Authored] string text = "";
    [Authored] bool rich = true;
    [Authored] Font? font;
    [Authored] Material? fontMaterial;
    [Authored] float size = 32;
    [Authored] float sizeMin;
    [Authored] float sizeMax;
    [Authored] FontStyle style;
    [Authored] Gradient? gradient;
    [Authored] Align align = Align.Center;
    [Authored] bool wrap;
    [Authored] bool oneLine;
    [Authored] float lineSpacing = 1;

    bool read;
    int materialVersion;

    public string Text
    {
        get => text;
        set => Set(ref text, value ?? "", measures: true);
    }

    /// <summary>Whether tags style the text; else they show as they are.</summary>
    public bool Rich
    {
        get => rich;
        set => Set(ref rich, value, measures: true);
    }

    public Font Font
    {
        get => font!;
        set => Set(ref font, value, measures: true);
    }

    /// <summary>Fits every font, so it stays when the font changes.</summary>
    public Material? FontMaterial
    {
        get => fontMaterial;
        set => Set(ref fontMaterial, value, measures: false);
    }

    public float Size
    {
        get => size;
        set => Set(ref size, value, measures: true);
    }

    /// <summary>With one set, a text too large for its rectangle shrinks down to it.</summary>
    public float SizeMin
    {
        get => sizeMin;
        set => Set(ref sizeMin, value, measures: true);
    }

    /// <summary>The size from which a text shrinks; 0 takes <see cref="Size"/>.</summary>
    public float SizeMax
    {
        get => sizeMax;
        set => Set(ref sizeMax, value, measures: true);
    }

    public FontStyle Style
    {
        get => style;
        set => Set(ref style, value, measures: true);
    }

    /// <summary>From the top of a line to its base.</summary>
    public Gradient? Gradient
    {
        get => gradient;
        set => Set(ref gradient, value, measures: false);
    }

    public Align Align
    {
        get => align;
        set => Set(ref align, value, measures: false);
    }

    /// <summary>Breaks lines that are longer than the rectangle is wide.</summary>
    public bool Wrap
    {
        get => wrap;
        set => Set(ref wrap, value, measures: true);
    }

    /// <summary>Whatever its text holds: line ends are spaces, and what has no room in the rectangle ends in dots. For names that players give.</summary>
    public bool OneLine
    {
        get => oneLine;
        set => Set(ref oneLine, value, measures: true);
    }

    /// <summary>Times the font's own distance of lines.</summary>
    public float LineSpacing
    {
        get => lineSpacing;
        set => Set(ref lineSpacing, value, measures: true);
    }

    /// <summary>Of the text on lines of its own length.</summary>
    public float PreferredWidth
    {
        get
        {
            if (!Read()) return 0;
            layout.Break(float.PositiveInfinity);
            return layout.Width * Largest;
        }
    }

    /// <summary>Of the text in a rectangle as wide as it is now.</summary>
    public float PreferredHeight
    {
        get
        {
            if (!Read()) return 0;
            layout.Break(wrap ? UiRect.Rect.Width / Largest : float.PositiveInfinity);
            return layout.Height(font!, lineSpacing) * Largest;
        }
    }

    /// <summary>The size that the text has now, shrunk or not.</summary>
    public float ShownSize { get; private set; }

    /// <summary>Whether the text has room, shrunk as far as it may be, without a word being broken.</summary>
    public bool FitsItsRect => text == "" || oneLine || !Read() || Fits(UiRect.Rect.Size, FindSize(UiRect.Rect.Size));

    public override Vector2 NaturalSize => new(PreferredWidth, PreferredHeight);

    internal override Rgba Tint => Rgba.White.WithAlpha(Color.A);

    float Largest => sizeMin > 0 && sizeMax > 0 ? sizeMax : size;

    protected internal override void Shape(Mesh mesh)
    {
        materialVersion = fontMaterial == null ? 0 : fontMaterial.Version;
        if (!Read()) return;
        var area = UiRect.Rect;
        ShownSize = FindSize(area.Size);
        layout.Break(wrap ? area.Width / ShownSize : float.PositiveInfinity);
        // A longer paragraph at the left would only get narrower.
        if (wrap && (align.X() == 0.5f || layout.Lines.Count == 2)) layout.Balance();
        // Half a unit, as for the size.
        if (oneLine && layout.Width * ShownSize > area.Width + 0.5f) Cut(area.Width / ShownSize);
        new TextShape(mesh, this, layout, area, ShownSize).Write();
    }

    /// <summary>Whether its font has the letter, or one of the others that would stand in.</summary>
    internal bool HasLetter(char letter) => Font.Find(letter, out _) || App.Current.Assets.FontWith(letter) is not null;

    /// <summary>Where the letter that begins at this place of the text stands, from the pivot.</summary>
    internal float PlaceOf(int index)
    {
        _ = Mesh;
        if (layout.Lines.Count == 0) return TextShape.LineStart(this, UiRect.Rect, 0, ShownSize);
        var line = layout.Lines[0];
        var start = TextShape.LineStart(this, UiRect.Rect, line.Width, ShownSize);
        foreach (var letter in layout.Letters)
            if (letter.Index >= index)
                return start + letter.X * ShownSize;
        return layout.Letters.Length == 0 ? start : start + (layout.Letters[^1].X + layout.Letters[^1].Advance) * ShownSize;
    }

    private protected override void FollowLook()
    {
        if (fontMaterial != null && fontMaterial.Version != materialVersion) MarkChanged();
    }

    private protected override void OnRecolored() => MarkChanged();

    bool Read()
    {
        if (font == null) return false;
        if (read) return true;
        Reader.Read(oneLine ? text.ReplaceLineEndings(" ") : text, rich, font, style, Largest, layout.List);
        return read = true;
    }

    /// <param name="width">Room at size 1.</param>
    void Cut(float width)
    {
        const string Dots = "...";
        if (font!.Find('.', out var dot)) width -= dot.Advance * Dots.Length;
        var letters = layout.Letters;
        var end = 0;
        while (letters[end].X + letters[end].Advance <= width) end++;
        Reader.Read(text.ReplaceLineEndings(" ")[..letters[end].Index].TrimEnd() + Dots, rich, font, style, Largest, layout.List);
        layout.Break(float.PositiveInfinity);
        // Whoever measures the text next means all of it.
        read = false;
    }

    float FindSize(Vector2 room)
    {
        var largest = Largest;
        if (sizeMin <= 0 || sizeMin >= largest || Fits(room, largest)) return largest;
        float low = sizeMin, high = largest;
        for (var i = 0; i < Tries; i++)
        {
            var middle = (low + high) / 2;
            if (Fits(room, middle)) low = middle;
            else high = middle;
        }

        return low;
    }

    bool Fits(Vector2 room, float at)
    {
        layout.Break(wrap ? room.X / at : float.PositiveInfinity);
        // Half a unit: a size that was measured fits into what was measured.
        return !layout.BrokeWord && layout.Width * at <= room.X + 0.5f && layout.Ink(font!, lineSpacing) * at <= room.Y + 0.5f;
    }

    void Set<T>(ref T field, T value, bool measures)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkChanged();
        if (!measures) return;
        read = false;
        if (Transform is UiRect rect) rect.MarkLayout();
    }
}
