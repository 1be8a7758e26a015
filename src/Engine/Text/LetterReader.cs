/*
 * Walks a text from left to right and fills the caller's list with letters, measured at size 1.
 * Read resets the state, Take lets tags change it, and Make and MakePicture stamp it on each
 * letter through Styled; Kern corrects the advances once all neighbours are known. As the state
 * lives in fields, a reader serves one text at a time.
 */
using System.Text;

namespace Brisvale.Engine;

/// <summary>Turns a text with its tags into letters of a font; what that one lacks comes from the other fonts.</summary>
sealed class LetterReader
{
    /// <summary>A letter that no font has: a box as wide as this.</summary>
    const float BoxWidth = 0.6f;

    /// <summary>
    /// Shared by all readers, so that a missing letter is logged once and not at each new reading.
    /// </summary>
    static readonly HashSet<int> Missed = [];

    readonly Stack<Rgba?> colors = new();
    readonly Stack<float> sizes = new();
    /// <summary>
    /// Open levels, not a flag: the inner of two nested ends leaves the text bold. The style of the
    /// whole text counts as one.
    /// </summary>
    int bold;
    int italic;

    public void Read(string text, bool rich, Font font, FontStyle style, float size, List<Letter> into)
    {
        into.Clear();
        colors.Clear();
        sizes.Clear();
        bold = (style & FontStyle.Bold) != 0 ? 1 : 0;
        italic = (style & FontStyle.Italic) != 0 ? 1 : 0;
        for (var i = 0; i < text.Length;)
        {
            var tag = rich ? Tag.Read(text, i) : default;
            if (tag.Kind != TagKind.None)
            {
                Take(tag, size, font, i, into);
                i += tag.Length;
                continue;
            }

            // Half a surrogate pair decodes to U+FFFD with length 1, so the loop still moves on.
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out var length);
            if (!IsSilent(rune.Value)) into.Add(Make(rune.Value, font, i));
            i += length;
        }

        Kern(into);
    }

    void Take(Tag tag, float size, Font font, int index, List<Letter> into)
    {
        switch (tag.Kind)
        {
            case TagKind.Color when tag.Ends: colors.TryPop(out _); break;
            // A tag without a colour repeats the current one, so that its end has an entry of its
            // own to pop.
            case TagKind.Color: colors.Push(tag.Color ?? (colors.TryPeek(out var now) ? now : null)); break;
            case TagKind.Size when tag.Ends: sizes.TryPop(out _); break;
            // Kept as a share of the text's size: 48 in a text of 32 pushes 1.5, which shrinks
            // along with the rest.
            case TagKind.Size: sizes.Push(tag.Size / size); break;
            case TagKind.Bold: bold = Math.Max(0, bold + (tag.Ends ? -1 : 1)); break;
            case TagKind.Italic: italic = Math.Max(0, italic + (tag.Ends ? -1 : 1)); break;
            case TagKind.Line when !tag.Ends: into.Add(Make('\n', font, index)); break;
            case TagKind.Sprite when !tag.Ends: into.Add(MakePicture(tag.Name.ToString(), font, index)); break;
        }
    }

    Letter Make(int code, Font font, int index)
    {
        var letter = Styled(code, font, index);
        if (code == '\n') return letter;
        if (code == '\t') code = ' ';
        if (font.Find(code, out letter.Glyph))
        {
            letter.Advance = letter.Glyph.Advance * letter.Scale;
        }
        else if (App.Current.Assets.FontWith(code) is { } fallback)
        {
            // Passes the letter's own code, as a tab was looked up as a space but must stay a tab.
            return Make(letter.Code, fallback, index);
        }
        else
        {
            if (Missed.Add(code)) Log.Warning($"no font has the letter U+{code:X4}");
            letter.Advance = BoxWidth * letter.Scale;
        }

        return letter;
    }

    Letter MakePicture(string name, Font font, int index)
    {
        var letter = Styled(0, font, index);
        if (Assets.Load<Sprite>(name) is { } picture) Show(ref letter, picture);
        else letter.Advance = BoxWidth * letter.Scale;
        return letter;
    }

    Letter Styled(int code, Font font, int index) => new()
    {
        Code = code,
        Index = index,
        Font = font,
        Scale = sizes.TryPeek(out var scale) ? scale : 1,
        Color = colors.TryPeek(out var color) ? color : null,
        Style = (bold > 0 ? FontStyle.Bold : 0) | (italic > 0 ? FontStyle.Italic : 0),
    };

    /// <summary>A picture in a text is as high as a line.</summary>
    static void Show(ref Letter letter, Sprite picture)
    {
        letter.Picture = picture;
        // Keeps the proportions: 64 by 32 at a line height of 1.2 is 2.4 wide. The 1 guards
        // against a height of zero.
        letter.Advance = picture.Size.X / MathF.Max(1, picture.Size.Y) * letter.Font.LineHeight * letter.Scale;
    }

    static void Kern(List<Letter> letters)
    {
        // Letters are structs, so the advance is changed in place through the span; the list must
        // not grow meanwhile.
        var all = System.Runtime.InteropServices.CollectionsMarshal.AsSpan(letters);
        for (var i = 1; i < all.Length; i++)
        {
            ref var before = ref all[i - 1];
            if (before.Picture is null && all[i].Picture is null && ReferenceEquals(before.Font, all[i].Font))
                before.Advance += before.Font.Kerning(before.Code, all[i].Code) * before.Scale;
        }
    }

    /// <summary>Letters that only steer others.</summary>
    static bool IsSilent(int code) => code is '\r' or Markup.Guard or 0x200B or 0x200C or 0x200D or 0x200E or 0x200F or 0xFEFF or 0xFE0F;
}
