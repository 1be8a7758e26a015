using System.Runtime.InteropServices;

namespace Brisvale.Engine;

/// <summary>One line of a text: its letters, its width without spaces at the end, and the size of its largest letter, all at size 1.</summary>
readonly record struct TextLine(int Start, int End, float Width, float Scale);

/// <summary>Breaks letters into lines. It needs measures only, so it gives the same without a window.</summary>
sealed class TextLayout
{
    readonly List<Letter> letters = [];
    readonly List<TextLine> lines = [];

    public List<Letter> List => letters;

    public Span<Letter> Letters => CollectionsMarshal.AsSpan(letters);

    public List<TextLine> Lines => lines;

    /// <summary>Of the widest line, at size 1.</summary>
    public float Width { get; private set; }

    /// <summary>A word was too long for a line.</summary>
    public bool BrokeWord { get; private set; }

    /// <param name="width">Room for a line at size 1.</param>
    public void Break(float width)
    {
        lines.Clear();
        Width = 0;
        BrokeWord = false;
        var all = Letters;
        var start = 0;
        while (start < all.Length)
        {
            var end = FindEnd(all, start, width);
            Add(all, start, end);
            start = end;
        }

        // An empty line at the end counts, too.
        if (all.Length == 0 || all[^1].EndsLine) lines.Add(new TextLine(all.Length, all.Length, 0, 1));
    }

    /// <summary>Makes the broken lines about as long as each other, so that no word is left alone on the last one.</summary>
    public void Balance()
    {
        var count = lines.Count;
        while (count > 1)
        {
            var width = Width;
            Break(width - 0.01f);
            if (lines.Count == count && !BrokeWord) continue;
            Break(width);
            return;
        }
    }

    /// <summary>From the top of the first line to the bottom of the last one, at size 1.</summary>
    public float Height(Font font, float spacing)
    {
        float height = 0;
        foreach (var line in lines) height += line.Scale * font.LineHeight * (height > 0 ? spacing : 1);
        return height;
    }

    /// <summary>From the top of the first line's capitals to the bottom of the last line, at size 1: what has to be inside a rectangle.</summary>
    public float Ink(Font font, float spacing) => Height(font, spacing) - lines[0].Scale * (font.LineHeight - font.CapHeight - font.Descent);

    int FindEnd(Span<Letter> all, int start, float width)
    {
        float x = 0;
        var afterSpace = -1;
        for (var i = start; i < all.Length; i++)
        {
            if (all[i].EndsLine) return i + 1;
            // Rounding must not break a text that was measured before.
            if (!all[i].IsSpace && x + all[i].Advance > width + 0.001f && i > start)
            {
                if (afterSpace > start) return afterSpace;
                BrokeWord = true;
                return i;
            }

            x += all[i].Advance;
            if (all[i].IsSpace || all[i].Code == '-') afterSpace = i + 1;
        }

        return all.Length;
    }

    void Add(Span<Letter> all, int start, int end)
    {
        float x = 0, width = 0, scale = 0;
        for (var i = start; i < end; i++)
        {
            all[i].X = x;
            x += all[i].Advance;
            if (all[i].EndsLine) continue;
            scale = MathF.Max(scale, all[i].Scale);
            if (!all[i].IsSpace) width = x;
        }

        lines.Add(new TextLine(start, end, width, scale > 0 ? scale : 1));
        Width = MathF.Max(Width, width);
    }
}
